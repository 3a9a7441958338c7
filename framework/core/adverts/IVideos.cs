namespace Trelvane.Advertisements;

/// <summary>Rewarded videos. Events and callbacks carry the key; each request is answered exactly once.</summary>
public interface IVideos
{
    event Action<string>? PlaybackWillStart;
    event Action<string>? PlaybackFinished;
    event Action<string>? PlaybackFailed;
    event Action<string>? PlaybackCancelled;
    event Action<string, bool>? AvailabilityChanged;

    /// <summary>Shows the video with this key, which serves as its placement too.</summary>
    void Show(string videoAdKey, Action<string, VideoPlaybackResult>? callback = null, Action? earned = null) =>
        Show(videoAdKey, videoAdKey, callback, earned);

    /// <param name="earned">
    /// The player has earned the reward. It comes before the callback, while the video may still be open, for what
    /// must be saved at once.
    /// </param>
    void Show(string videoAdKey, string videoAdPlacement, Action<string, VideoPlaybackResult>? callback = null,
        Action? earned = null);

    void Cache(string videoAdKey);
    bool IsAvailable(string videoAdKey);
}

public enum VideoPlaybackResult
{
    Finished = 0,
    Failed = 1,
    Canceled = 2,
}
