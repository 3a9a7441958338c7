using System.Globalization;

namespace Trelvane;

/// <summary>What the build says about itself.</summary>
public static class BuildInfo
{
    public static BuildInfoConfigNode ConfigNode =>
        Core.Config.GetDeserializedPropertyTree<BuildInfoConfigNode>(BuildInfoConfigNode.ConfigKey);

    /// <summary>Product, version, build number and day in one line.</summary>
    public static string InfoString => ConfigNode.infoString;

    public static string? BuildVersion => ConfigNode.version;

    public static int BuildNumber => ConfigNode.build;

    /// <summary>When the build was made; the earliest date when it did not say.</summary>
    public static DateTime BuildDateTime => ConfigNode.DateTime;
}

/// <summary>Written by the build into the packaged configuration.</summary>
public sealed class BuildInfoConfigNode : ConfigNode
{
    public const string ConfigKey = "BuildInfo";

    public string infoString = "N/A";
    public string? version;
    public int build;

    /// <summary>The build's date in the invariant form, month first.</summary>
    public string? dateTimeText;

    public DateTime DateTime =>
        DateTime.TryParse(dateTimeText, CultureInfo.InvariantCulture, out var date) ? date : default;

    public override string Key => ConfigKey;
}
