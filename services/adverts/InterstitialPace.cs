using System.Globalization;

namespace Wordtug.Services;

/// <summary>
/// Keeps interstitials apart: in seconds, in levels, and away from new players. A server may change how far.
/// </summary>
internal sealed class InterstitialPace(AdvertFacts facts, Func<string, string, string> parameterOr)
{
    private double lastTime;
    private int levelEnds;

    // A new player is left in peace.
    private bool IsActive => IsOn("interstitial_active")
        && facts.LevelsCompleted() >= Number("game_ads_starts_after_level", 3) - 1;

    /// <summary>Each end of a level counts, whether it may show one or not.</summary>
    public bool IsDue(bool forLevelEnd)
    {
        if (forLevelEnd) levelEnds++;
        return IsActive
            && (!forLevelEnd || levelEnds >= Number("interstitial_freq_levels", 3))
            && GameTime.RealNow - lastTime >= Number("interstitial_freq_seconds", 30);
    }

    public void Begin(bool forLevelEnd)
    {
        End();
        if (forLevelEnd) levelEnds = 0;
    }

    public void End() => lastTime = GameTime.RealNow;

    /// <summary>Whoever has just watched a video is spared for a while.</summary>
    public void EndVideo()
    {
        if (IsOn("interstitial_freq_video_reset")) End();
    }

    private bool IsOn(string key) => parameterOr(key, "TRUE") == "TRUE";

    private int Number(string key, int usual) => int.TryParse(
        parameterOr(key, ""), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number : usual;
}
