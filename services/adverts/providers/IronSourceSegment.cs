using System.Globalization;
using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>What the <see cref="IronSourceProvider"/> tells its network about the player.</summary>
public static class IronSourceSegment
{
    public static IReadOnlyList<KeyValuePair<string, string>> Build()
    {
        var segment = new List<KeyValuePair<string, string>>();
        if (Remote("name") is { Length: > 0 } name && Remote("value") is { Length: > 0 } value)
            segment.Add(new(name, value));
        segment.Add(new("CancelPercent", VideoCounts.CancelPercent.ToString(CultureInfo.InvariantCulture)));
        segment.Add(new("RAMMemory", $"{OutsideWorld.Current.Device.MemoryMegabytes}"));
        segment.Add(new("QVSDKVersion", QVSDKVersion.Version.Replace(".", "dot")));
        if (Preferences.GetText(AppsFlyerProvider.AdSourceKey) is { Length: > 0 } source)
            segment.Add(new("AdSource", string.Concat(source.Split('-', '_', ' '))));
        segment.Add(new("FbInstalled", WhitelistMechanism.IsFbInstalled ? "TRUE" : "FALSE"));
        return segment;
    }

    private static string Remote(string part) =>
        FirebaseRemoteConfig.GetValueForKey($"ironsource_segment_custom_property_{part}");
}
