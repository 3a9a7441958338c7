namespace Trelvane.CrossPromo;

/// <summary>Receives the five messages of the web view, each with the identifier of a banner.</summary>
public sealed class BannerCommunication : FrameBehaviour
{
    public const string ProxyName = "core_CrossPromo_banners";

    private BannerController? controller;

    /// <summary>None while the service does not run.</summary>
    public static BannerCommunication? Current => NativeProxyUtility.GetNativeProxy<BannerCommunication>(ProxyName);

    public void OnBannerShown(string id) => Receive(nameof(OnBannerShown), id)?.OnBannerExecuted(id, success: true);

    public void OnBannerFailedToShow(string id) =>
        Receive(nameof(OnBannerFailedToShow), id)?.OnBannerExecuted(id, success: false);

    public void OnBannerClicked(string id) => Receive(nameof(OnBannerClicked), id)?.OnBannerClicked(id);

    public void OnBannerOverriden(string id) => Receive(nameof(OnBannerOverriden), id)?.OnBannerOverriden(id);

    public void OnBannerUnloaded(string id) => Receive(nameof(OnBannerUnloaded), id)?.OnBannerUnloaded(id);

    internal void Initialize(BannerController bannerController) => controller = bannerController;

    internal void Deinitialize() => controller = null;

    private BannerController? Receive(string message, string id)
    {
        Log.InfoFormat("[CP] Managed - {0} `{1}`", message, id);
        return controller;
    }
}
