namespace Trelvane.TestPlugins;

/// <summary>What the simulated outside world answers.</summary>
public sealed class TestPluginsConfigNode : ConfigNode
{
    public const string ConfigKey = "testPlugins";

    public AdsConfig ads = new();

    public override string Key => ConfigKey;
}

public sealed class AdsConfig
{
    public VideoConfig video = new();
    public InterstitialConfig interstitial = new();
}

public sealed class InterstitialConfig
{
    public bool isAvailable;
}

public sealed class VideoConfig
{
    public bool isAvailable;
    public ActionResultExtended showVideoResult;
}

public enum ActionResultExtended
{
    Success = 0,
    Fail = 1,
    Cancel = 2,
}
