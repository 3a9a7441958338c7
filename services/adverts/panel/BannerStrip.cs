using Trelvane.UI;
using Wordtug.Services.Outside;

namespace Wordtug.Services.Adverts;

/// <summary>A banner in a strip of its own below the game's picture, which shrinks to make room.</summary>
public sealed class BannerStrip : FrameBehaviour
{
    /// <summary>Our own banner, and the pattern for others.</summary>
    public const string HouseBanner = "Adverts/HouseBanner";

    public Button banner = null!;

    /// <summary>Shows a banner until the returned ending; of several the youngest lies on top.</summary>
    /// <param name="blueprint">Has this component on its root, which hangs below the lower edge of the screen.</param>
    /// <param name="fill">Gets the banner once it is built.</param>
    public static IDisposable Show(string blueprint, Action clicked, Action<SceneItem>? fill = null)
    {
        var item = TopLayer.Build(blueprint);
        fill?.Invoke(item);
        if (item.Get<BannerStrip>() is { } strip) strip.banner.Clicked += clicked;
        return new Ending(item.Destroy);
    }

    protected override void OnActivated() => MakeRoom();

    protected override void OnDeactivated() => MakeRoom();

    private void MakeRoom()
    {
        if (Item.Parent is not { } layer) return;
        var height = layer.GetAll<BannerStrip>().Where(strip => strip.IsWorking)
            .Select(strip => strip.Placement.Size.Y).DefaultIfEmpty().Max();
        Screen.ReserveFoot(height / layer.Placement.Size.Y);
    }
}
