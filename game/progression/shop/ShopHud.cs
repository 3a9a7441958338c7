using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>The bar below the shop: a button for each segment, and the way back.</summary>
public sealed class ShopHud : HudWindow
{
    /// <summary>Each is named as its segment.</summary>
    public List<ShopTab> tabs = null!;

    private static ShopWindow? Shop => Core.UI.GetWindow<ShopWindow>();

    public void ScrollToButton(string segment)
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Shop?.ScrollToSegment(segment, isScrollAnimated: true);
    }

    /// <summary>Marks the button of that segment, and no other.</summary>
    public void SetSpriteForButton(string segment) => tabs.ForEach(tab => tab.Mark(tab.Item.Name == segment));

    public void BackButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Shop?.Hide();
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
