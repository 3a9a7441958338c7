using Trelvane;
using Trelvane.Privacy;
using Wordtug.Services.Outside;

namespace Wordtug.Services.Consent;

/// <summary>Shows the privacy popup as a panel of our own on the top layer.</summary>
internal sealed class PrivacyPopup : IPrivacyPopup
{
    private bool pausesGame;

    public void Configure(bool pausesGame) => this.pausesGame = pausesGame;

    public void Show(PrivacyPopupTexts texts) =>
        TopLayer.Open<PrivacyPanel>(PrivacyPanel.Blueprint).Ask(texts, pausesGame, ReportAccepted);

    private static void ReportAccepted() => NativeProxyUtility
        .GetNativeProxy<PrivacyPolicyViewController>(PrivacyPolicyView.ProxyObjectName)?.NativePopupClosed("");
}
