using System.Globalization;

namespace Wordtug.Services;

/// <summary>Keeps interstitials apart, in seconds and in level ends. Remote parameters may change how far.</summary>
internal sealed class InterstitialPace(Func<string, string, string> parameterOr)
{
    private double lastInterstitialTime;
    private int interstitialLevelEndTries, interstitialInterval, interstitialLevelInterval;
    private bool resetInterstitialIntervalAfterVideo;

    /// <summary>The start of the program counts as an interstitial.</summary>
    public bool HasWaitedLongEnough => GameTime.UnhurriedNow - lastInterstitialTime >= interstitialInterval;

    public bool HasEndedEnoughLevels => interstitialLevelEndTries >= interstitialLevelInterval;

    /// <summary>A number that cannot be read leaves the one before it.</summary>
    public void UpdateInterstitialParameters()
    {
        interstitialInterval = Number("interstitial_freq_seconds", "30") ?? interstitialInterval;
        interstitialLevelInterval = Number("interstitial_freq_levels", "3") ?? interstitialLevelInterval;
        resetInterstitialIntervalAfterVideo = parameterOr("interstitial_freq_video_reset", "TRUE") == "TRUE";
    }

    public void CountLevelEnd() => interstitialLevelEndTries++;

    public void Begin(bool forLevelEnd)
    {
        End();
        if (forLevelEnd) interstitialLevelEndTries = 0;
    }

    public void End() => lastInterstitialTime = GameTime.UnhurriedNow;

    /// <summary>Whoever has just watched a video is spared for a while.</summary>
    public void EndVideo()
    {
        if (resetInterstitialIntervalAfterVideo) End();
    }

    private int? Number(string key, string usual) =>
        int.TryParse(parameterOr(key, usual), CultureInfo.InvariantCulture, out var number) ? number : null;
}
