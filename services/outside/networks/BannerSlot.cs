using Wordtug.Services.Adverts;

namespace Wordtug.Services.Outside;

/// <summary>The banner of our own network. Once loaded it can be shown and hidden until it is destroyed.</summary>
internal sealed class BannerSlot : HouseSlot
{
    private IDisposable? strip;

    public event Action? Opened, Clicked, Closed, ShowFailed;

    public void Show()
    {
        if (strip is not null) return;
        if (IsReady) strip = BannerStrip.Show(BannerStrip.HouseBanner, () => Clicked?.Invoke());
        var answer = IsReady ? Opened : ShowFailed;
        Later.NextFrame(() => answer?.Invoke());
    }

    public void Hide()
    {
        if (strip is null) return;
        strip.Dispose();
        strip = null;
        Later.NextFrame(() => Closed?.Invoke());
    }

    public void Destroy()
    {
        Hide();
        IsReady = false;
    }
}
