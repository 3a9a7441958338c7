using SkiaSharp;
using Trelvane.UI;
using Wordtug.Screens;
using Wordtug.Services.Adverts;
using Wordtug.Tutorials;

namespace Wordtug.Shot;

/// <summary>Finds the texts that cannot be read in the frame that was drawn last.</summary>
public static class Legibility
{
    /// <summary>All sizes count on a screen of this width.</summary>
    internal const float ScreenWidth = 1080;

    /// <summary>The corners of a glyph's box are mostly empty, so boxes may touch this deep.</summary>
    internal const float Hair = 3;

    // Eleven pixels in the usual window.
    private const float SmallestSize = 22;

    // A window of fewer pixels shows nothing, and has lost its shape to rounding.
    private const int SmallestScreen = 100;

    // Accents and Arabic tails reach beyond a tight rectangle by this share of the font size.
    private const float Overhang = 0.25f;

    // What is fainter is coming or going.
    private const float Solid = 0.5f;

    /// <summary>A line for each text that is too small, runs over, is cut off or collides.</summary>
    /// <param name="isMoving">What is on its way may pass anything; it only has to fit its own rectangle.</param>
    public static List<string> Flaws(Func<Graphic, bool>? isMoving = null)
    {
        if (Screen.Width < SmallestScreen) return [];
        var seen = Stage.Current.Drawing.Drawn.Where(IsSeen).Select(drawn => drawn.Graphic).ToList();
        seen.RemoveRange(0, seen.FindLastIndex(graphic => graphic is FrozenScreen) + 1);
        // An advert fills the screen, and what it came over stands still, perhaps in the middle of a move.
        if (seen.Exists(IsAdvert)) seen.RemoveRange(0, seen.FindIndex(IsAdvert));
        var prints = seen.OfType<TextGraphic>().Select(text => new Print(text))
            .Where(print => print.Glyphs is not []).ToList();
        var plates = seen.Where(graphic => graphic is Plate { Top.a: >= Solid }).Select(Cover.Of).ToList();
        var resting = prints.FindAll(print => isMoving?.Invoke(print.Text) != true);
        var covers = plates.Concat(seen.OfType<Image>().Select(Cover.Of))
            .Where(cover => isMoving?.Invoke(cover.Graphic) != true).ToList();
        return
        [
            .. prints.SelectMany(Misfits),
            .. resting.SelectMany(Cuts),
            .. resting.SelectMany((print, i) => Overlaps(print, resting.Skip(i + 1), plates)),
            .. resting.SelectMany(print => Covers(print, covers)),
        ];
    }

    /// <summary>Notes where all graphics stand, and tells later whether one has moved or appeared since.</summary>
    public static Func<Graphic, bool> WatchMoves()
    {
        var places = Stage.Current.Drawing.Canvases.Where(canvas => canvas.IsRoot)
            .SelectMany(canvas => canvas.Item.GetAll<Graphic>())
            .ToDictionary(graphic => graphic, graphic => graphic.Placement.ToWorldMatrix);
        return graphic => !places.TryGetValue(graphic, out var place) || place != graphic.Placement.ToWorldMatrix;
    }

    // All of a list counts, for the player can bring it into view.
    private static bool IsSeen(Drawn drawn) => drawn is { Alpha: >= Solid, Graphic.IsWorking: true }
        && (!drawn.Bounds.IsEmpty || drawn.Graphic.Item.GetAbove<ScrollView>() is not null);

    private static bool IsAdvert(Graphic graphic) => graphic.Item.GetAbove<AdvertPanel>() is not null;

    private static IEnumerable<string> Misfits(Print print)
    {
        if (HasShrunk(print)) yield return $"{print} has shrunk from {print.Text.FontSize:0} to {print.SetSize:0}";
        var reach = Overhang * print.SetSize;
        if (!SKRect.Inflate(Print.RectOf(print.Text), reach, reach).Contains(print.OwnInk))
            yield return $"{print} runs over its rectangle";
    }

    private static bool HasShrunk(Print print) => print.SetSize < Math.Min(SmallestSize, print.Text.FontSize);

    private static IEnumerable<string> Cuts(Print print)
    {
        // An entry of a list grows to its full size when it is brought to the middle.
        var entry = print.Text.Item.GetAbove<IScrollableElement>();
        var size = MathF.Round(print.Size / (entry?.Placement.LocalScale.Y ?? 1));
        if (size < SmallestSize && !HasShrunk(print)) yield return $"{print} is only {size} high";
        for (var above = print.Text.Item.Parent; above is not null; above = above.Parent)
        {
            if (above.Get<ScrollView>() is not null) yield break;
            if (above.Get<Mask>() is { IsOn: true } mask && IsCut(print, Print.PlaceOf(mask)))
                yield return $"{print} is cut off by the mask of {above.Name}";
        }
        if (IsCut(print, new SKRect(0, 0, ScreenWidth, ScreenWidth * Screen.HeightWithFoot / Screen.Width)))
            yield return $"{print} is cut off by the screen's edge";
    }

    private static bool IsCut(Print print, SKRect opening) =>
        print.Touches(opening) && !SKRect.Inflate(opening, Hair, Hair).Contains(print.Ink);

    private static IEnumerable<string> Overlaps(Print print, IEnumerable<Print> later, List<Cover> covers) =>
        from other in later
        where print.Ink.IntersectsWith(other.Ink) && other.Glyphs.Exists(print.Touches)
        where AreOneLayer(print.Text, other.Text)
        where !covers.Exists(cover => IsOver(cover.Graphic, print.Text) && IsOver(other.Text, cover.Graphic)
            && cover.Place.Contains(SKRect.Intersect(print.Ink, other.Ink)))
        select $"{print} overlaps {other}";

    // Cards, signs and the pointing hand come over the letters of a board on purpose.
    private static IEnumerable<string> Covers(Print print, List<Cover> covers) =>
        from cover in covers
        where print.Text is Label && print.Text.Item.GetAbove<GalleryBoard>() is null
        where IsOver(cover.Graphic, print.Text)
        where print.Touches(cover.Place) && AreOneLayer(print.Text, cover.Graphic) && print.IsCoveredBy(cover.Graphic)
        select $"{print} is covered by {cover.Graphic.Item}";

    private static bool IsOver(Graphic upper, Graphic lower) => upper.Drawn!.Order > lower.Drawn!.Order;

    // One canvas or window lies over another on purpose, and a list passes under whatever stands around it.
    private static bool AreOneLayer(Graphic a, Graphic b) =>
        a.Drawn!.Canvas == b.Drawn!.Canvas
        && a.Item.GetAbove<Window>() == b.Item.GetAbove<Window>()
        && a.Item.GetAbove<ScrollView>() == b.Item.GetAbove<ScrollView>();

    private readonly record struct Cover(Graphic Graphic, SKRect Place)
    {
        public static Cover Of(Graphic graphic) => new(graphic, Print.PlaceOf(graphic));
    }
}
