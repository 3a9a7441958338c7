/*
 * Answers consent questions from the node's privacy section, which Initialize picks up and
 * Deinitialize lets go. Outside that span both ConsentsReady and HasConsent give false.
 */
using Trelvane.Plugins.Privacy;

namespace Trelvane.TestPlugins;

/// <summary>Answers with the consents that the node lists, and asks the player nothing.</summary>
public sealed class Privacy : TestPlugin, IPrivacy
{
    private PrivacyConfig? privacyConfig;

    public event Action<bool>? ConsentForMultiplayerEvent { add { } remove { } }
    public event Action? ConsentsReadyEvent { add { } remove { } }

    public bool ConsentsReady => privacyConfig?.consentsReady ?? false;

    /// <summary>
    /// One granting entry is enough: if a type is listed twice, with false and true, the answer is
    /// true. An unlisted type counts as refused.
    /// </summary>
    public bool HasConsent(ConsentType type) =>
        privacyConfig?.consentsStates.Exists(state => state.consentType == type && state.hasConsent) ?? false;

    public void ShowConsent(ConsentType type) => Log.Info("Test Plugins ShowConsent");

    public override void Initialize()
    {
        base.Initialize();
        privacyConfig = configNode?.privacyConfig;
    }

    public override void Deinitialize() => privacyConfig = null;
}
