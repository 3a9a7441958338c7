using Wordtug.Services.Consent;
using Wordtug.Services.Promotion;

namespace Wordtug.Services.Outside;

/// <summary>
/// Everything beyond the game that its services talk to. On a desktop each is a stand-in of our own, which a test may
/// replace before its first use. A stand-in answers queries at once and all else at least a frame later, and none
/// opens a connection by itself.
/// </summary>
public sealed class OutsideWorld
{
    public static OutsideWorld Current => Stage.Current.Own<OutsideWorld>();

    public IAdvertisingIdentifier AdvertisingIdentifier { get; set; } = new NoAdvertisingIdentifier();

    public IPrivacyPopup PrivacyPopup { get; set; } = new PrivacyPopup();

    public IWebViewBanner WebViewBanner { get; set; } = new PictureBanner();

    public OutsideSettings Settings { get => field ??= OutsideSettings.Read(); set; }

    public IBrowser Browser { get; set; } = new SystemBrowser();
}
