using Wordtug.Services.Consent;

namespace Trelvane.Privacy;

/// <summary>
/// What the privacy popup says. Each text is a translation key, or the text itself where there is none.
/// </summary>
public sealed class PrivacyPolicyViewConfigNode : ConfigNode
{
    public const string ConfigKey = "core.default_pp_screen";

    /// <summary>A button without an address is hidden.</summary>
    public string? termsOfServiceUrl, privacyPolicyUrl;

    public bool pauseMotorWhenDisplayingPopup = true;
    public string popupTitle = "Important Notice";
    public string popupContent = "I confirm I have read and accept the Privacy Policy and Terms of Service.";
    public string privacyPolicyButtonLabel = "Privacy Policy";
    public string termsOfServiceButtonLabel = "Terms of Service";
    public string acknowledgeButtonLabel = "Accept & Continue";

    public override string Key => ConfigKey;

    public static PrivacyPolicyViewConfigNode Read() =>
        Core.Config.GetDeserializedPropertyTree<PrivacyPolicyViewConfigNode>(ConfigKey);

    public PrivacyPopupTexts Translate() => new(
        Translate(popupTitle), Translate(popupContent), Translate(termsOfServiceButtonLabel),
        Translate(privacyPolicyButtonLabel), Translate(acknowledgeButtonLabel), termsOfServiceUrl, privacyPolicyUrl);

    private static string Translate(string text) =>
        Core.Localization is { } localization && localization.TryGetString(text, out var found) ? found : text;
}
