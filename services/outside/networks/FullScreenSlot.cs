using Wordtug.Services.Adverts;

namespace Wordtug.Services.Outside;

/// <summary>A video or an interstitial of our own network. Showing it uses it up.</summary>
internal sealed class FullScreenSlot(AdvertKind kind) : HouseSlot
{
    public event Action? Opened, Clicked, ShowFailed;

    /// <summary>The advert has run to its end, and is still on the screen.</summary>
    public event Action? Watched;

    /// <summary>Before <see cref="Closed"/>: the advert was watched to its end, or it was not.</summary>
    public event Action? Rewarded, Cancelled;

    public event Action? Closed;

    public bool IsShowing { get; private set; }

    public void Show()
    {
        if (!IsReady)
        {
            Later.NextFrame(() => ShowFailed?.Invoke());
            return;
        }
        IsReady = false;
        // The end waits a frame like the opening, so that it cannot overtake it.
        IsShowing = AdvertPanel.Show(kind, end => Later.NextFrame(() => End(end)), () => Clicked?.Invoke(),
            () => Later.NextFrame(() => Watched?.Invoke()));
        if (IsShowing) Later.NextFrame(() => Opened?.Invoke());
    }

    private void End(AdvertEnd end)
    {
        IsShowing = false;
        if (end == AdvertEnd.Failed)
        {
            ShowFailed?.Invoke();
            return;
        }
        (end == AdvertEnd.Watched ? Rewarded : Cancelled)?.Invoke();
        Closed?.Invoke();
    }
}
