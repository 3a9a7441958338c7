using System.Threading.Tasks;
using Wordtug.Services.Consent;
using Wordtug.Services.Outside;

namespace Trelvane.Privacy;

/// <summary>
/// Shows the privacy popup, and grants every type it was asked about when the popup closes. So configure it only for
/// types that the popup's text names.
/// </summary>
public sealed class PrivacyPolicyView : IConsentView
{
    public const string ProxyObjectName = "core_default_pp_tos_view";

    private bool isOpen;

    public ConsentType SupportedConsentTypes => ConsentType.All & ~ConsentType.AdvertisingIdentifier;

    /// <param name="pausesGame">Game time and sound stand still behind the popup.</param>
    public static void ConfigureTosAndPrivacyPolicyPopup(bool pausesGame) =>
        OutsideWorld.Current.PrivacyPopup.Configure(pausesGame);

    /// <summary>Only shows the popup; <see cref="Show"/> also waits for its end and grants the consent.</summary>
    public static void ShowTosAndPrivacyPolicyPopup(PrivacyPopupTexts texts) =>
        OutsideWorld.Current.PrivacyPopup.Show(texts);

    public async Task<ConsentViewResult> Show(IReadOnlyList<ConsentAnswer> statuses)
    {
        if (isOpen) return new ConsentViewResult("Can't show multiple consent screens at once");
        isOpen = true;
        await ShowPopup(PrivacyPolicyViewConfigNode.Read());
        isOpen = false;
        return new ConsentViewResult([.. statuses.Select(asked => asked with { Status = ConsentStatus.Granted })]);
    }

    private static Task ShowPopup(PrivacyPolicyViewConfigNode node)
    {
        var closing = new TaskCompletionSource();
        NativeProxyUtility.GetOrAddNativeProxy<PrivacyPolicyViewController>(ProxyObjectName).PopupClosed += () =>
        {
            NativeProxyUtility.RemoveNativeProxy<PrivacyPolicyViewController>(ProxyObjectName);
            closing.TrySetResult();
        };
        ConfigureTosAndPrivacyPolicyPopup(node.pauseMotorWhenDisplayingPopup);
        ShowTosAndPrivacyPolicyPopup(node.Translate());
        return closing.Task;
    }
}

/// <summary>Receives the closing message of the privacy popup; it exists only while the popup is open.</summary>
public sealed class PrivacyPolicyViewController : FrameBehaviour
{
    public event Action? PopupClosed;

    public void NativePopupClosed(string message) => PopupClosed?.Invoke();
}
