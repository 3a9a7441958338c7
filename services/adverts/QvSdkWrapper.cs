using System.Globalization;
using Pellucor.Quickvale;
using Trelvane;
using Wordtug.Services.Outside;

namespace Wordtug.Services;

/// <summary>Asks for adverts and answers each question once; knows the parameters that a server may change.</summary>
public sealed class QvSdkWrapper
{
    public enum AdvertisementResult
    {
        Finished = 0,
        Failed = 1,
        Canceled = 2,
    }

    private readonly AdvertFacts facts;
    private readonly InterstitialPace pace;
    private readonly Endings untilDeinitialized = new(), untilVideoEnds = new();
    private Action<AdvertisementResult>? videoCallback, interstitialCallback;
    private Action? videoEarned;
    private int cachedCurrentLevel;

    public QvSdkWrapper(AdvertFacts facts)
    {
        this.facts = facts;
        pace = new InterstitialPace(GetRemoteParameter);
    }

    /// <summary>An advert has ended or was refused; not after a video that was watched to its end.</summary>
    public event Action? EnableAllTouches;

    public event Action? RemoteConfigUpdated;

    /// <summary>Starts the SDK.</summary>
    /// <param name="currentLevel">How many levels the player has completed.</param>
    public void Initialize(int currentLevel)
    {
        Listen(QVSDK.VideoCancelEvent, () => AnswerVideo(AdvertisementResult.Canceled));
        Listen(QVSDK.VideoFailEvent, () => AnswerVideo(AdvertisementResult.Failed));
        Listen(QVSDK.VideoWatchedEvent, EarnVideo);
        Listen(QVSDK.VideoSuccessEvent, () => AnswerVideo(AdvertisementResult.Finished));
        Listen(QVSDK.InterstitialFailEvent, () => AnswerInterstitial(AdvertisementResult.Failed));
        Listen(QVSDK.InterstitialCloseEvent, () => AnswerInterstitial(AdvertisementResult.Finished));
        Listen(FirebaseRemoteConfig.FirebaseRemoteConfigFetchedSuccessfulEvent, FollowRemoteConfig);
        QVSDK.StartQVSDK();
        SetCurrentLevel(currentLevel);
        pace.UpdateInterstitialParameters();

        void Listen(ISignal<Action> signal, Action listener) => untilDeinitialized.Add(signal.Listen(listener));
    }

    public void Deinitialize()
    {
        untilDeinitialized.EndAll();
        untilVideoEnds.EndAll();
    }

    /// <param name="currentLevel">How many levels the player has completed.</param>
    public void SetCurrentLevel(int currentLevel)
    {
        cachedCurrentLevel = currentLevel;
        HandleBanner();
    }

    /// <summary>A new player is left in peace.</summary>
    public bool IsAdsActive()
    {
        var text = GetRemoteParameter("game_ads_starts_after_level", "3");
        return !int.TryParse(text, CultureInfo.InvariantCulture, out var level) || cachedCurrentLevel + 1 >= level;
    }

    /// <summary>Shows or hides the banner; call it again when the player may have bought off adverts.</summary>
    public void HandleBanner()
    {
        if (Allows("banners_active")) QVSDK.ShowBanner();
        else QVSDK.HideBanner();
    }

    /// <param name="placement">Where in the game it would be shown.</param>
    /// <param name="forLevelEnd">Only some ends of levels show one, but each counts.</param>
    /// <param name="callback">Failed, inside this call, when none is due. None leaves the one that waits.</param>
    public void ShowInterstitial(string placement, bool forLevelEnd, Action<AdvertisementResult>? callback)
    {
        if (forLevelEnd) pace.CountLevelEnd();
        interstitialCallback = callback ?? interstitialCallback;
        var isAllowed = Allows("interstitial_active") && facts.IsTutorialFinished()
            && (!forLevelEnd || pace.HasEndedEnoughLevels);
        // Asked before the clock, because the question begins a load for the next time.
        if (isAllowed && QVSDK.IsInterstitialReady(placement) && pace.HasWaitedLongEnough)
        {
            pace.Begin(forLevelEnd);
            QVSDK.ShowInterstitial(placement);
        }
        else
        {
            AnswerInterstitial(AdvertisementResult.Failed);
        }
    }

    public bool IsVideoAvailable(string placement) => QVSDK.IsRewardedReady(placement);

    /// <summary>Shows a video for a reward; who has bought off adverts gets the reward at once.</summary>
    /// <param name="callback">None leaves the one that waits.</param>
    /// <param name="earned">
    /// The player has earned the reward. It comes before the callback, while the video may still be open, for what
    /// must be saved at once.
    /// </param>
    public void ShowVideo(string placement, Action<AdvertisementResult>? callback, Action? earned = null)
    {
        if (callback is not null) (videoCallback, videoEarned) = (callback, earned);
        if (facts.NoAdsBought())
        {
            AnswerVideo(AdvertisementResult.Finished);
            return;
        }
        // The answer comes a second after the panel has closed. A second request meanwhile would cost the reward.
        var activity = Core.Activity;
        activity.Enter();
        untilVideoEnds.Add(() => activity.Exit());
        QVSDK.ShowRewarded(placement);
    }

    /// <summary>Empty when no server has said anything.</summary>
    public string GetRemoteParameter(string key) => QVSDK.GetRemoteParameter(key);

    public string GetRemoteParameter(string key, string defaultValue) =>
        GetRemoteParameter(key) is { Length: > 0 } value ? value : defaultValue;

    public void TrackEvent(string name) => QVSDK.SendEvent(name);

    public void TrackEvent(string name, IReadOnlyDictionary<string, object?> parameters) =>
        QVSDK.SendEvent(name, parameters);

    /// <summary>Opens the game's page in the store, where there is one.</summary>
    public void DisplayAppReviewPage() =>
        AddressOpener.Open($"{AddressOpener.StoreDetails}?id={OutsideWorld.Current.Settings.ApplicationId}");

    private bool Allows(string remoteSwitch) =>
        GetRemoteParameter(remoteSwitch, "TRUE") == "TRUE" && IsAdsActive() && !facts.NoAdsBought();

    private void FollowRemoteConfig()
    {
        RemoteConfigUpdated?.Invoke();
        HandleBanner();
        pace.UpdateInterstitialParameters();
    }

    private void AnswerInterstitial(AdvertisementResult result)
    {
        EnableAllTouches?.Invoke();
        if (result == AdvertisementResult.Finished) pace.End();
        Answer(ref interstitialCallback, result);
    }

    private void AnswerVideo(AdvertisementResult result)
    {
        untilVideoEnds.EndAll();
        if (result == AdvertisementResult.Finished)
        {
            EarnVideo();
            pace.EndVideo();
        }
        else EnableAllTouches?.Invoke();
        videoEarned = null;
        Answer(ref videoCallback, result);
    }

    private void EarnVideo()
    {
        var earned = videoEarned;
        videoEarned = null;
        earned?.Invoke();
    }

    // Cleared first: the callback may ask for the next advert.
    private static void Answer(ref Action<AdvertisementResult>? pending, AdvertisementResult result)
    {
        var callback = pending;
        pending = null;
        callback?.Invoke(result);
    }
}
