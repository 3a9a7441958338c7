/*
 * Reports adverts through FirebaseBinding, each as a named event with the advert's kind and
 * placement. Displays other than banners are also counted in Preferences, so the count carries
 * over from run to run, and certain totals send an event of their own.
 */
using System.Numerics;
using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>Turns what videos and interstitials do into analytics events. Banners are not reported.</summary>
public sealed class AnalyticsTracker
{
    private const string DisplayCountKey = "qv_displayed_ads_count";
    private const float TabletInches = 7;

    private static readonly int[] trackedNumbers = [5, 10, 25, 50, 75, 100, 200];

    public bool IsLimitedAdTracking => false;

    /// <summary>
    /// Pixels divided by dots per inch give inches, and Length is the diagonal: 1200 x 1920 at 240
    /// dots is 5 x 8 inches, about 9.4, so a tablet. An unknown or zero density counts as no
    /// tablet.
    /// </summary>
    private static bool IsTablet => OutsideWorld.Current.Device.DotsPerInch is { X: > 0, Y: > 0 } dots
        && (new Vector2(Screen.Width, Screen.Height) / dots).Length() >= TabletInches;

    public void TrackDisplay(AdType type, string placement)
    {
        if (type == AdType.banner) return;
        Send("ad", type, placement);
        if (type == AdType.rewarded) Send("ad_video", null, placement);
        var count = Preferences.GetInt(DisplayCountKey) + 1;
        Preferences.Set(DisplayCountKey, count);
        // The match is exact, so "ads_10" goes out at the tenth display and not at the eleventh.
        if (trackedNumbers.Contains(count)) FirebaseBinding.LogEvent($"ads_{count}");
    }

    public void TrackFill(AdType type) => Send("ad_fill", type, null);

    public void TrackAdFail(AdType type, string placement) => Send("ad_fail", type, placement);

    public void TrackNoTablet()
    {
        if (!IsTablet) FirebaseBinding.LogEventOnce("no_tablet");
    }

    // A parameter without a value is left out on the way.
    private static void Send(string name, AdType? type, string? placement)
    {
        if (type == AdType.banner) return;
        FirebaseBinding.LogEvent(
            name, new Dictionary<string, object?> { ["ad_type"] = type?.ToString(), ["ad_location"] = placement });
    }
}
