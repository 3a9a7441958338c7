using System.Globalization;
using Trelvane;
using Trelvane.TestPlugins;

namespace Pellucor.Quickvale;

/// <summary>
/// Where the game asks for adverts. Nothing is shown yet: a video and an interstitial end after a moment, as the
/// simulated world says.
/// </summary>
public static class QVSDK
{
    private const float VideoSeconds = 0.3f;

    public static event Action? VideoSuccessEvent;
    public static event Action? VideoCancelEvent;
    public static event Action? VideoFailEvent;

    public static event Action? InterstitialCloseEvent;
    public static event Action? InterstitialFailEvent;

    private static AdsConfig Ads =>
        Core.Config.GetDeserializedPropertyTree<TestPluginsConfigNode>(TestPluginsConfigNode.ConfigKey).ads;

    private static VideoConfig Video => Ads.video;

    /// <summary>Begins a run of the program, in which nobody listens yet.</summary>
    public static void StartQVSDK() => VideoSuccessEvent = VideoCancelEvent = VideoFailEvent
        = InterstitialCloseEvent = InterstitialFailEvent = null;

    /// <param name="placement">Where in the game it would be shown.</param>
    public static bool IsInterstitialReady(string placement) => Ads.interstitial.isAvailable;

    /// <summary>Covers the game for a moment. One of the two events follows.</summary>
    /// <param name="placement">Where in the game it is shown.</param>
    public static void ShowInterstitial(string placement)
    {
        Core.Activity.Enter();
        Core.FrameBehaviourHost.InvokeAfterRealtime(EndInterstitial, VideoSeconds);
    }

    /// <param name="placement">Where in the game the video would be shown.</param>
    public static bool IsRewardedReady(string placement) => Video.isAvailable;

    /// <summary>Shows a video, during which the player can do nothing else. One of the three events follows.</summary>
    /// <param name="placement">Where in the game it is shown.</param>
    public static void ShowRewarded(string placement)
    {
        Core.Activity.Enter();
        Core.FrameBehaviourHost.InvokeAfterRealtime(EndVideo, VideoSeconds);
    }

    public static string GetRemoteParameter(string key) => Core.Plugins?.Config.GetParameter(key, "") ?? "";

    public static void SendEvent(string name) => Core.Plugins?.Tracking.LogEvent(name);

    public static void SendEvent(string name, IReadOnlyDictionary<string, object?> parameters) =>
        SendEvent(string.Create(CultureInfo.InvariantCulture, $"{name} {string.Join(", ", parameters.Select(Describe))}"));

    private static string Describe(KeyValuePair<string, object?> parameter) =>
        string.Create(CultureInfo.InvariantCulture, $"{parameter.Key}={parameter.Value}");

    private static void EndInterstitial()
    {
        Core.Activity.Exit();
        Guard.Each(Ads.interstitial.isAvailable ? InterstitialCloseEvent : InterstitialFailEvent, hearer => hearer());
    }

    private static void EndVideo()
    {
        Core.Activity.Exit();
        var hearers = Video switch
        {
            { isAvailable: false } or { showVideoResult: ActionResultExtended.Fail } => VideoFailEvent,
            { showVideoResult: ActionResultExtended.Cancel } => VideoCancelEvent,
            _ => VideoSuccessEvent,
        };
        Guard.Each(hearers, hearer => hearer());
    }
}
