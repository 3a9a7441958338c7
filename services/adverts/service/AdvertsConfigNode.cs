using Trelvane.Plugins;
using Trelvane.UI;

namespace Trelvane.Advertisements;

/// <summary>
/// The adverts that the game can ask the plug-ins for. Of two entries with one key, the first counts.
/// </summary>
public sealed class AdvertsConfigNode : ConfigNode
{
    public const string ConfigKey = "advertisements";

    /// <summary>Who owns this item of the store sees no banners and no interstitials; empty for none.</summary>
    public string noAdsStoreItem = "";

    public BannersConfig banners = new();
    public InterstitialsConfig interstitials = new();
    public VideosConfig video = new();

    public override string Key => ConfigKey;
}

/// <summary>Gives the name by which the game asks, and the name by which the plug-in knows the advert.</summary>
public class AdvertConfig
{
    public string key = "", pmVariant = "";
}

public sealed class BannersConfig
{
    public List<BannerConfig> configs = [];
}

public sealed class BannerConfig : AdvertConfig
{
    public BannerPlacement bannerPlacement = BannerPlacement.BottomCenter;
    public List<BannerContext> contexts = [];
}

/// <summary>A state of the game in which an advert may appear.</summary>
public class AdvertContext
{
    /// <summary>The choice of banners does not look at it.</summary>
    public bool isEnabled = true;

    public string stateKey = "";
}

public sealed class BannerContext : AdvertContext
{
    public WindowContext uiWindowContext;
    public List<string> excludedWindows = [], specifiedWindows = [];

    public bool Matches(string state, string? window) => stateKey == state && uiWindowContext switch
    {
        WindowContext.None => true,
        WindowContext.ExcludedWindows => window is null || !excludedWindows.Contains(window),
        WindowContext.SpecifiedWindows => window is not null && specifiedWindows.Contains(window),
        _ => false,
    };
}

/// <summary>Which of a context's two lists of windows counts.</summary>
public enum WindowContext
{
    None = 0,
    ExcludedWindows = 1,
    SpecifiedWindows = 2,
}

public sealed class InterstitialsConfig
{
    public List<InterstitialConfig> configs = [new() { key = "crosspromo", pmVariant = "CROSS_PROMO", interval = 1 }];
}

public sealed class InterstitialConfig : AdvertConfig
{
    /// <summary>Only every so many requests show it; 0 means all.</summary>
    public uint interval;
}

public sealed class VideosConfig
{
    public List<VideoConfig> configs = [];
    public MessageDialogContent failPopup = new(), cancelPopup = new();
}

public sealed class VideoConfig : AdvertConfig
{
    /// <summary>A dialog tells the player why there is no reward.</summary>
    public bool showFailurePopups = true;
}
