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

    public static ISignal<Action> VideoSuccessEvent => Now.VideoSuccess;
    public static ISignal<Action> VideoCancelEvent => Now.VideoCancel;
    public static ISignal<Action> VideoFailEvent => Now.VideoFail;

    public static ISignal<Action> InterstitialCloseEvent => Now.InterstitialClose;
    public static ISignal<Action> InterstitialFailEvent => Now.InterstitialFail;

    private static AdsConfig Ads =>
        Core.Config.GetDeserializedPropertyTree<TestPluginsConfigNode>(TestPluginsConfigNode.ConfigKey).ads;

    private static VideoConfig Video => Ads.video;

    private static State Now => Stage.Current.Own<State>();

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
        SendEvent(
            string.Create(CultureInfo.InvariantCulture, $"{name} {string.Join(", ", parameters.Select(Describe))}"));

    private static string Describe(KeyValuePair<string, object?> parameter) =>
        string.Create(CultureInfo.InvariantCulture, $"{parameter.Key}={parameter.Value}");

    private static void EndInterstitial()
    {
        Core.Activity.Exit();
        var hearers = Ads.interstitial.isAvailable ? Now.InterstitialClose : Now.InterstitialFail;
        Guard.Each(hearers.Listeners, hearer => hearer());
    }

    private static void EndVideo()
    {
        Core.Activity.Exit();
        var hearers = Video switch
        {
            { isAvailable: false } or { showVideoResult: ActionResultExtended.Fail } => Now.VideoFail,
            { showVideoResult: ActionResultExtended.Cancel } => Now.VideoCancel,
            _ => Now.VideoSuccess,
        };
        Guard.Each(hearers.Listeners, hearer => hearer());
    }

    private sealed class State
    {
        public readonly Signal<Action> VideoSuccess = new(), VideoCancel = new(), VideoFail = new();
        public readonly Signal<Action> InterstitialClose = new(), InterstitialFail = new();
    }
}
