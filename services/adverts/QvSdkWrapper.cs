using Pellucor.Quickvale;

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
    private Action<AdvertisementResult>? videoCallback, interstitialCallback;

    public QvSdkWrapper(AdvertFacts facts)
    {
        this.facts = facts;
        pace = new InterstitialPace(facts, GetRemoteParameter);
        QVSDK.VideoSuccessEvent.Listen(() => Answer(AdvertisementResult.Finished));
        QVSDK.VideoCancelEvent.Listen(() => Answer(AdvertisementResult.Canceled));
        QVSDK.VideoFailEvent.Listen(() => Answer(AdvertisementResult.Failed));
        QVSDK.InterstitialCloseEvent.Listen(() => AnswerInterstitial(AdvertisementResult.Finished));
        QVSDK.InterstitialFailEvent.Listen(() => AnswerInterstitial(AdvertisementResult.Failed));
    }

    /// <param name="placement">Where in the game it would be shown.</param>
    /// <param name="forLevelEnd">Only some ends of levels show one.</param>
    /// <param name="callback">Failed when none was shown.</param>
    public void ShowInterstitial(string placement, bool forLevelEnd, Action<AdvertisementResult> callback)
    {
        interstitialCallback = callback;
        var isDue = pace.IsDue(forLevelEnd) && !facts.NoAdsBought();
        if (!isDue || !QVSDK.IsInterstitialReady(placement))
        {
            AnswerInterstitial(AdvertisementResult.Failed);
            return;
        }
        pace.Begin(forLevelEnd);
        QVSDK.ShowInterstitial(placement);
    }

    public bool IsVideoAvailable(string placement) => QVSDK.IsRewardedReady(placement);

    /// <summary>Shows a video for a reward; who has bought off adverts gets the reward at once.</summary>
    public void ShowVideo(string placement, Action<AdvertisementResult> callback)
    {
        videoCallback = callback;
        if (facts.NoAdsBought()) Answer(AdvertisementResult.Finished);
        else QVSDK.ShowRewarded(placement);
    }

    /// <summary>Empty when no server has said anything.</summary>
    public string GetRemoteParameter(string key) => QVSDK.GetRemoteParameter(key);

    public string GetRemoteParameter(string key, string defaultValue) =>
        GetRemoteParameter(key) is { Length: > 0 } value ? value : defaultValue;

    public void TrackEvent(string name) => QVSDK.SendEvent(name);

    public void TrackEvent(string name, IReadOnlyDictionary<string, object?> parameters) =>
        QVSDK.SendEvent(name, parameters);

    private void AnswerInterstitial(AdvertisementResult result)
    {
        if (result == AdvertisementResult.Finished) pace.End();
        var callback = interstitialCallback;
        interstitialCallback = null;
        callback?.Invoke(result);
    }

    private void Answer(AdvertisementResult result)
    {
        if (result == AdvertisementResult.Finished) pace.EndVideo();
        var callback = videoCallback;
        videoCallback = null;
        callback?.Invoke(result);
    }
}
