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

    public IMoPubSdk MoPub { get; set; } = new HouseMoPub();

    public IIronSourceSdk IronSource { get; set; } = new HouseIronSource();

    public IHuaweiAds HuaweiAds { get; set; } = new HouseHuaweiAds();

    public IAnalytics Analytics { get; set; } = new LocalAnalytics();

    public ICrashReporting Crashes { get; set; } = new LocalCrashReporting();

    public IRemoteSource Remote { get; set; } = new RemoteFile();

    public IAppsFlyerSdk AppsFlyer { get; set; } = new NoAttribution();

    public ITenjinSdk Tenjin { get; set; } = new NoAttribution();

    public ISocialSdk Social { get; set; } = new NoSocialSdk();

    public IDevice Device { get; set; } = new DesktopDevice();

    public IPushMessages Push { get; set; } = new NoMessages();

    public IInAppMessages InAppMessages { get; set; } = new NoMessages();
}
