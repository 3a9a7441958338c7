using System.Globalization;

namespace Wordtug.Services;

/// <summary>Keeps interstitials apart, in seconds and in level ends. Remote parameters may change how far.</summary>
internal sealed class InterstitialPace(Func<string, string, string> parameterOr)
{
    private double lastTime;
    private int levelEnds, intervalSeconds, intervalLevels;
    private bool restartsAfterVideo;

    /// <summary>The start of the program counts as an interstitial.</summary>
    public bool HasWaitedLongEnough => GameTime.RealNow - lastTime >= intervalSeconds;

    public bool HasEndedEnoughLevels => levelEnds >= intervalLevels;

    /// <summary>A number that cannot be read leaves the one before it.</summary>
    public void ReadParameters()
    {
        intervalSeconds = Number("interstitial_freq_seconds", "30") ?? intervalSeconds;
        intervalLevels = Number("interstitial_freq_levels", "3") ?? intervalLevels;
        restartsAfterVideo = parameterOr("interstitial_freq_video_reset", "TRUE") == "TRUE";
    }

    public void CountLevelEnd() => levelEnds++;

    public void Begin(bool forLevelEnd)
    {
        End();
        if (forLevelEnd) levelEnds = 0;
    }

    public void End() => lastTime = GameTime.RealNow;

    /// <summary>Whoever has just watched a video is spared for a while.</summary>
    public void EndVideo()
    {
        if (restartsAfterVideo) End();
    }

    private int? Number(string key, string usual) =>
        int.TryParse(parameterOr(key, usual), CultureInfo.InvariantCulture, out var number) ? number : null;
}
