namespace Trelvane.CrossPromo;

/// <summary>Where the creatives that promote other apps come from, and how the two ad units use them.</summary>
public sealed class CrossPromoConfigNode : ConfigNode
{
    public const string ConfigNodeKey = "CrossPromo";

    /// <summary>The full name of the class that delivers the creatives.</summary>
    public string? waterfallsSource;

    public EmbeddedSquareAdUnitConfiguration embeddedSquareConfiguration = new();
    public BannerAdUnitConfiguration bannerConfiguration = new();

    /// <summary>Nothing reads it on a desktop.</summary>
    public string iosSchemaTranslationUrl = "";

    public int maximumConcurrentDownloads = 3;

    public override string Key => ConfigNodeKey;

    public static CrossPromoConfigNode Read() =>
        Core.Config.GetDeserializedPropertyTree<CrossPromoConfigNode>(ConfigNodeKey);
}

public class AdUnitConfiguration
{
    /// <summary>The placement of a caller who names none.</summary>
    public string defaultPlacementIdentifier = "default";
}

public sealed class BannerAdUnitConfiguration : AdUnitConfiguration;

public sealed class EmbeddedSquareAdUnitConfiguration : AdUnitConfiguration
{
    public EmbeddedSquareBehaviourOnClick behaviourOnClick = EmbeddedSquareBehaviourOnClick.ShowNextVideo;
}

public enum EmbeddedSquareBehaviourOnClick
{
    DoNothing = 0,
    ShowNextVideo = 1,
    Hide = 2,
}
