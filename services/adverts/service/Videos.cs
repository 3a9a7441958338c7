using Trelvane.Plugins;
using Trelvane.UI;

namespace Trelvane.Advertisements;

/// <summary>Shows the plug-in's rewarded videos by key, behind the activity cover.</summary>
public sealed class Videos : IVideos
{
    private readonly Endings untilStopped = new();
    private bool isInitialized;
    private VideosConfig? config;

    // The activity cover is held exactly while there is one.
    private Request? currentVideo;

    public event Action<string>? PlaybackWillStart;
    public event Action<string>? PlaybackFinished;
    public event Action<string>? PlaybackFailed;
    public event Action<string>? PlaybackCancelled;
    public event Action<string, bool>? AvailabilityChanged;

    private static IVideo Plugin => AdvertsService.Plugin.Video;

    /// <summary>Reads the remote parameter "TYPE_PARAMETER"; an empty one counts as missing.</summary>
    public static string GetItemConfigParameter(string videoType, string parameterName, string defaultValue) =>
        Core.Plugins?.Config.GetParameter($"{videoType}_{parameterName}".ToUpperInvariant(),
            "") is { Length: > 0 } value
            ? value
            : defaultValue;

    public void Show(string videoAdKey, string videoAdPlacement, Action<string, VideoPlaybackResult>? callback = null,
        Action? earned = null)
    {
        Log.InfoFormat("Videos.Show key: {0}, placement: {1}", videoAdKey, videoAdPlacement);
        PlaybackWillStart?.Invoke(videoAdKey);
        if (Find(videoAdKey, errorPrefix: "") is not { } entry)
        {
            Answer(videoAdKey, callback, VideoPlaybackResult.Failed);
            return;
        }
        var replaced = currentVideo;
        currentVideo = new Request(entry, callback, earned);
        if (replaced is null) AdvertsService.ShowActivity();
        Plugin.Show(entry.pmVariant, videoAdPlacement);
        if (replaced is not null) Answer(replaced.Entry.key, replaced.currentCallback, VideoPlaybackResult.Failed);
    }

    public void Cache(string videoAdKey)
    {
        Log.InfoFormat("Videos.Cache {0}", videoAdKey);
        if (Find(videoAdKey, errorPrefix: "Cannot cache. ") is { } entry) Plugin.Cache(entry.pmVariant);
    }

    public bool IsAvailable(string videoAdKey)
    {
        if (Find(videoAdKey) is { } entry) return Plugin.IsAvailable(entry.pmVariant);
        Log.ErrorFormat("Videos of type '{0}' is not defined in Adverts Config", videoAdKey);
        return false;
    }

    public void Initialize(VideosConfig videosConfig)
    {
        if (isInitialized) return;
        (config, isInitialized) = (videosConfig, true);
        var plugin = Plugin;
        plugin.Watched += Earn;
        plugin.ShowingSuccess += Succeed;
        plugin.ShowingFail += Fail;
        plugin.ShowingCancel += Cancel;
        plugin.AvailabilityChange += ReportAvailability;
        untilStopped.Add(() =>
        {
            plugin.Watched -= Earn;
            plugin.ShowingSuccess -= Succeed;
            plugin.ShowingFail -= Fail;
            plugin.ShowingCancel -= Cancel;
            plugin.AvailabilityChange -= ReportAvailability;
        });
    }

    public void Deinitialize()
    {
        untilStopped.EndAll();
        isInitialized = false;
    }

    private VideoConfig? Find(string key) => config?.configs.Find(entry => entry.key == key);

    private VideoConfig? Find(string key, string errorPrefix)
    {
        if (Find(key) is { } entry) return entry;
        if (config is null) Log.ErrorFormat("{0}Videos config is null", errorPrefix);
        else Log.ErrorFormat("{0}Videos '{1}' is not defined in Adverts Config", errorPrefix, key);
        return null;
    }

    private void Earn(string variant)
    {
        if (currentVideo is not { Earned: { } earned } video) return;
        currentVideo = video with { Earned = null };
        Guard.Each(earned, static listener => listener());
    }

    private void Succeed(string variant)
    {
        Earn(variant);   // not every video tells it before
        End("VideoShowingSuccess", VideoPlaybackResult.Finished, popup: null);
    }

    private void Fail(string variant) => End("VideoShowingFail", VideoPlaybackResult.Failed, config?.failPopup);

    private void Cancel(string variant) => End("VideoShowingCancel", VideoPlaybackResult.Canceled, config?.cancelPopup);

    // The caller hears last, because it may ask for the next video at once.
    private void End(string report, VideoPlaybackResult result, MessageDialogContent? popup)
    {
        Log.InfoFormat("{0} of key:'{1}'", report, currentVideo?.Entry.key ?? "null");
        if (currentVideo is not { } ended) return;
        currentVideo = null;
        AdvertsService.HideActivity();
        if (popup is not null && ended.Entry.showFailurePopups) Core.UI?.GetWindow<IMessageDialogWindow>()?.Show(popup);
        Answer(ended.Entry.key, ended.currentCallback, result);
    }

    private void Answer(string key, Action<string, VideoPlaybackResult>? callback, VideoPlaybackResult result)
    {
        Guard.Each(callback, listener => listener(key, result));
        var listeners = result switch
        {
            VideoPlaybackResult.Finished => PlaybackFinished,
            VideoPlaybackResult.Canceled => PlaybackCancelled,
            _ => PlaybackFailed,
        };
        Guard.Each(listeners, listener => listener(key));
    }

    private void ReportAvailability(string variant, bool isAvailable)
    {
        if (config?.configs.Find(entry => entry.pmVariant == variant) is { } entry)
            AvailabilityChanged?.Invoke(entry.key, isAvailable);
    }

    private sealed record Request(
        VideoConfig Entry, Action<string, VideoPlaybackResult>? currentCallback, Action? Earned);
}
