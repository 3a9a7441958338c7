using Wordtug.Services.Outside;

namespace Wordtug.Services.Promotion;

/// <summary>Stands in for a video player: shows a still picture, which ends when a video would.</summary>
public sealed class StillVideoPlayer : FrameBehaviour
{
    private Action? ended;
    private float secondsLeft;

    /// <param name="videoEnded">Is called once, unless another video is played before.</param>
    public void Play(string path, Image target, Action videoEnded)
    {
        target.Picture = DownloadedPicture.Read(path);
        (secondsLeft, ended) = (OutsideWorld.Current.Settings.VideoSeconds, videoEnded);
    }

    protected override void OnFrame()
    {
        if (ended is not { } due || (secondsLeft -= GameTime.RealDelta) > 0) return;
        ended = null;
        due();
    }
}
