using Trelvane.Utility;
using Wordtug.Services.Promotion;

namespace Trelvane.CrossPromo;

/// <summary>Plays one creative after another in an image of the game. Hiding it ends it for good.</summary>
public sealed class EmbeddedSquare(CrossPromoService service, string assetUrl, DisplayedAdInfo info) : Ad, IAd
{
    private string assetUrl = assetUrl;
    private DisplayedAdInfo currentlyDisplayedAdInfo = info;
    private Place? place;

    public event Action? Shown;
    public event Action? Hidden;
    public event Action? ShowFailed;
    public event Action? Clicked;

    /// <summary>
    /// While this is set, <see cref="Impress"/> does nothing. Every display is an impression either way.
    /// </summary>
    public bool AutoExecuteImpression { get; set; } = true;

    /// <summary>At the end of a video the next creative is shown.</summary>
    public bool AutoDisplayNextCreation { get; set; } = true;

    /// <summary>A video that is not followed by the next creative loops; otherwise its end hides the square.</summary>
    public bool LoopCreationInManualMode { get; set; } = true;

    /// <param name="targetTexture">Shows the video.</param>
    /// <param name="host">Carries the player.</param>
    /// <param name="hideElementDisplayingAdHandler">Is asked to hide what displays the square.</param>
    public void Show(Image? targetTexture, SceneItem? host, Action<EmbeddedSquare>? hideElementDisplayingAdHandler)
    {
        if (!CanBeUsed()) ShowFailed?.Invoke();
        else if (hideElementDisplayingAdHandler is null)
            Exceptions.Throw(new ArgumentNullException(nameof(hideElementDisplayingAdHandler)));
        else if (host is null) Exceptions.Throw(new ArgumentNullException(nameof(host)));
        else if (targetTexture is null) Exceptions.Throw(new ArgumentNullException(nameof(targetTexture)));
        else if (ThreadUtility.IsMainThread) Begin(targetTexture, host, hideElementDisplayingAdHandler);
        else ThreadUtility.ExecuteOnMainThread(() => Begin(targetTexture, host, hideElementDisplayingAdHandler));
    }

    void IAd.Show() => Exceptions.Throw(new NotSupportedException("This method is not supported for EmbeddedSquare. "
        + "Cast your IAdUnit to EmbeddedSquare and invoke Show(RenderTexture, SceneItem)."));

    public void Impress()
    {
        if (CanBeUsed() && !AutoExecuteImpression)
            service.ExecuteImpression(AdUnit.EmbeddedSquare, currentlyDisplayedAdInfo);
    }

    /// <summary>Shows the placement's next creative, and hides the square when there is none.</summary>
    public void Next()
    {
        if (!CanBeUsed()) ShowFailed?.Invoke();
        else if (service.GetAd(AdUnit.EmbeddedSquare, currentlyDisplayedAdInfo.placementIdentifier)
            is EmbeddedSquare next)
        {
            (assetUrl, currentlyDisplayedAdInfo) = (next.assetUrl, next.currentlyDisplayedAdInfo);
            Display();
        }
        else OnNoAdAvailable();
    }

    public void OnNoAdAvailable() => Hide();

    public void Click()
    {
        if (!CanBeUsed()) return;
        Clicked?.Invoke();
        service.ExecuteClick(AdUnit.EmbeddedSquare, currentlyDisplayedAdInfo);
        var behaviourOnClick = CrossPromoConfigNode.Read().embeddedSquareConfiguration.behaviourOnClick;
        if (behaviourOnClick == EmbeddedSquareBehaviourOnClick.ShowNextVideo) Next();
        else if (behaviourOnClick == EmbeddedSquareBehaviourOnClick.Hide) Hide();
        else if (behaviourOnClick != EmbeddedSquareBehaviourOnClick.DoNothing)
            Exceptions.Throw(new ArgumentOutOfRangeException(nameof(behaviourOnClick)));
    }

    public void Destroy() => Hide();

    public void Hide()
    {
        if (!CanBeUsed()) return;
        MarkDestroyed();
        if (place?.videoPlayer is { IsDestroyed: false } player) player.Item.Remove(player);
        place?.hideElementDisplayingAd(this);
        place = null;
        Hidden?.Invoke();
        Hidden = null;
    }

    private void Begin(Image target, SceneItem host, Action<EmbeddedSquare> hide)
    {
        if (IsDestroyed) return;
        place = new Place(target, place?.videoPlayer ?? host.Add<StillVideoPlayer>(), hide);
        Display();
    }

    private void Display()
    {
        if (place is null) return;
        place.videoPlayer.Play(assetUrl, place.renderTexture, EndVideo);
        Shown?.Invoke();
        service.ExecuteImpression(AdUnit.EmbeddedSquare, currentlyDisplayedAdInfo);
    }

    // The picture stays where it is, and that is its loop.
    private void EndVideo()
    {
        if (AutoDisplayNextCreation) Next();
        else if (!LoopCreationInManualMode) Hide();
    }

    private sealed record Place(
        Image renderTexture, StillVideoPlayer videoPlayer, Action<EmbeddedSquare> hideElementDisplayingAd);
}
