using System.Numerics;
using SkiaSharp;
using Trelvane.UI;
using Wordtug.Tutorials;

namespace Wordtug.Tests;

/// <summary>Whether the owl's panel leaves what is lit in sight: it lies beside the panel, or behind it.</summary>
internal static class InSight
{
    // Of its area; a bare rim may lie under the panel's edge.
    private const float Rim = 0.15f;

    // Its bollards and crates may go under.
    private const string Quay = "cardsAndHintBkg";

    private static Drawing Drawing => Stage.Current.Drawing;

    /// <summary>The items that the panel cuts in two in the frame that was drawn last.</summary>
    public static IEnumerable<string> FindCuts()
    {
        var panel = TutorialHUD.instance.Item.GetAll<SailPanel>().First();
        var place = PlaceOf(panel.Placement);
        var backdrop = Drawing.Drawn.LastOrDefault(one => one.Graphic is FrozenScreen)?.Order ?? 0;
        return
            from one in Drawing.Drawn
            where one.Graphic is Image or Label && one.Alpha > 0.5f && one.Graphic.Item.Parent?.Name != Quay
            where one.Order > backdrop && one.Order < panel.Drawn!.Order
            where one.Graphic.Item.GetAbove<CheeseWindow>() is not null || IsLit(one.Bounds)
            where IsCut(one.Bounds, place)
            select $"{one.Graphic.Item}";
    }

    private static SKRect PlaceOf(Placement placement)
    {
        var (min, max) = (ToPixels(placement.Rect.Min), ToPixels(placement.Rect.Max));
        return new SKRect(min.X, Screen.Height - max.Y, max.X, Screen.Height - min.Y);

        Vector2 ToPixels(Vector2 corner) => Sight.ToScreen(placement.ToWorld(new Vector3(corner, 0)));
    }

    // Whatever is larger is a backdrop.
    private static bool IsCut(SKRect one, SKRect panel) => one.Width < panel.Width / 2
        && SKRect.Intersect(one, panel) is var both
        && both.Width * both.Height / (one.Width * one.Height) is > Rim and < 1 - Rim;

    private static bool IsLit(SKRect one)
    {
        var cheese = CheeseWindow.instance;
        return !cheese.IsDimmed || cheese.cheeseBg.rims.Exists(rim => rim.Item.IsActive
            && ((SKRect)rim.Drawn!.Bounds).Contains(one.MidX, one.MidY));
    }
}
