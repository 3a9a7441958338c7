namespace Trelvane.TestPlugins;

/// <summary>How the simulated adverts end.</summary>
public sealed class AdsConfig
{
    public BannerConfig banner = new();
    public InterstitialConfig interstitial = new();
    public InteractiveIconsConfig interactiveIcons = new();
    public VideoConfig video = new();
}

public sealed class BannerConfig
{
    public ActionResult showBannerResult;
}

public sealed class InterstitialConfig
{
    public ActionResult showInterstitialResult;
    public bool isMoreGamesAvailable = true;
}

public sealed class InteractiveIconsConfig
{
    public bool isAvailable = true;
}

public sealed class VideoConfig
{
    public bool isAvailable;
    public ActionResultExtended showVideoResult;

    /// <summary>
    /// A video that is to succeed is played on the advert panel, and pays only when watched to its end.
    /// </summary>
    public bool showsPanel;
}
