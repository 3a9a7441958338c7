namespace Trelvane.CrossPromo;

/// <summary>Makes banners, and passes the messages of the web view on to them until it has unloaded them.</summary>
internal sealed class BannerController(CrossPromoService service) : AdUnitController(service, "Banner", needsPage: true)
{
    private readonly Dictionary<string, Banner> banners = [];

    public override void Initialize() =>
        NativeProxyUtility.GetOrAddNativeProxy<BannerCommunication>(BannerCommunication.ProxyName).Initialize(this);

    public override void Deinitialize()
    {
        base.Deinitialize();
        BannerCommunication.Current?.Deinitialize();
        NativeProxyUtility.RemoveNativeProxy<BannerCommunication>(BannerCommunication.ProxyName);
    }

    public void OnBannerExecuted(string identifier, bool success) =>
        banners.GetValueOrDefault(identifier)?.OnBannerExecuted(success);

    public void OnBannerClicked(string identifier) => banners.GetValueOrDefault(identifier)?.Click();

    public void OnBannerOverriden(string identifier)
    {
        Log.Warning("You've shown another banner w/o properly destroying previous banner.");
        banners.GetValueOrDefault(identifier)?.MarkDestroyed();
    }

    public void OnBannerUnloaded(string identifier) => banners.Remove(identifier);

    protected override IAd CreateAd(WaterfallElement element, DisplayedAdInfo info)
    {
        var identifier = Guid.NewGuid().ToString();
        return banners[identifier] =
            new Banner(Service, identifier, element.localHostAssetUrl, element.localContentAssetUrl, info);
    }
}
