using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>The bar below the shop: a button for each segment, and the way back.</summary>
public sealed class ShopHud : HudWindow
{
    public ShopTab coinsImage = null!, gemsImage = null!, boosterImage = null!, chestsImage = null!, hintsImage = null!;

    /// <summary>None as long as the shop has no special offers.</summary>
    public SceneItem? specialOfferButton;

    private static ShopWindow? Shop => Core.UI.GetWindow<ShopWindow>();

    public void ScrollToBoostersButton() => ScrollTo(ShopConfig.Boosters);

    public void ScrollToChestsButton() => ScrollTo(ShopConfig.Chests);

    public void ScrollToCoinsButton() => ScrollTo(ShopConfig.Coins);

    public void ScrollToGemsButton() => ScrollTo(ShopConfig.Gems);

    public void ScrollToHintsButton() => ScrollTo(ShopConfig.Hints);

    /// <summary>The shop has no segment of special offers: a button that is wired to this is reported.</summary>
    public void ScrollToSpecialOffer()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        EngineLog.Error("Scroll to special offer");
    }

    public void BackToDefaultSprites()
    {
        foreach (var tab in (ReadOnlySpan<ShopTab>)[coinsImage, gemsImage, boosterImage, chestsImage, hintsImage])
            tab.Mark(false);
    }

    /// <summary>Marks the button of that segment, and no other.</summary>
    public void SetSpriteForButton(string segment)
    {
        BackToDefaultSprites();
        var marked = segment switch
        {
            ShopConfig.Coins => coinsImage,
            ShopConfig.Gems => gemsImage,
            ShopConfig.Boosters => boosterImage,
            ShopConfig.Chests => chestsImage,
            _ => hintsImage,
        };
        marked.Mark(true);
    }

    public void BackButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Shop?.Hide();
    }

    private static void ScrollTo(string segment)
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Shop?.ScrollToSegment(segment, isScrollAnimated: true);
    }
}

/// <summary>The button of one segment; the marked one lies on a plate of sail.</summary>
public sealed class ShopTab : FrameBehaviour
{
    public SceneItem mark = null!;
    public Label caption = null!;
    public Color markedColor, plainColor;

    public void Mark(bool isMarked) => (mark.IsActive, caption.Color) = (isMarked, isMarked ? markedColor : plainColor);
}
