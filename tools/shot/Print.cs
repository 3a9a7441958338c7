using SkiaSharp;

namespace Wordtug.Shot;

/// <summary>A text's ink as it was last drawn, in canvas units from the upper left of the screen.</summary>
internal sealed class Print
{
    private readonly List<SKRect> ownGlyphs;

    public Print(TextGraphic text)
    {
        var (block, align) = text.Setting;
        var toScreen = ToScreen(text);
        ownGlyphs = [.. block.InkIn(RectOf(text), align)];
        (Text, SetSize, OwnInk) = (text, block.FontSize, Around(ownGlyphs));
        Size = block.FontSize * toScreen.MapVector(0, 1).Length;
        Glyphs = ownGlyphs.ConvertAll(toScreen.MapRect);
        Ink = Around(Glyphs);
    }

    public TextGraphic Text { get; }

    /// <summary>The font size that fitting has left, before any scale.</summary>
    public float SetSize { get; }

    /// <summary>The font size on the screen.</summary>
    public float Size { get; }

    /// <summary>Around all glyphs, in the units of the text's own rectangle.</summary>
    public SKRect OwnInk { get; }

    public List<SKRect> Glyphs { get; }

    /// <summary>Around all glyphs.</summary>
    public SKRect Ink { get; }

    public static SKRect RectOf(FrameBehaviour part) => new(0, 0, part.Placement.Size.X, part.Placement.Size.Y);

    /// <summary>A part's rectangle on the screen.</summary>
    public static SKRect PlaceOf(FrameBehaviour part) => ToScreen(part).MapRect(RectOf(part));

    /// <summary>From the units of a part's own rectangle to those of the screen.</summary>
    public static SKMatrix ToScreen(FrameBehaviour part)
    {
        var unit = Legibility.ScreenWidth / Screen.Width;
        var canvas = Stage.Current.Drawing.Canvases.FirstOrDefault(one => one.IsRoot && part.Item.IsWithin(one.Item));
        return canvas?.View.ToPixels(part.Placement).PostConcat(SKMatrix.CreateScale(unit, unit)) ?? SKMatrix.Empty;
    }

    /// <summary>Whether a glyph reaches into a place by more than a hair.</summary>
    public bool Touches(SKRect place) => Ink.IntersectsWith(place) && Glyphs.Exists(glyph => Reaches(glyph, place));

    /// <summary>
    /// Whether some of the text lies in a part's rectangle, and some does not. What is tilted fills less than its place
    /// on the screen, so this counts in the part's own units.
    /// </summary>
    public bool IsPartlyIn(FrameBehaviour part)
    {
        var glyphs = ownGlyphs.ConvertAll(ToScreen(Text).PostConcat(ToScreen(part).Invert()).MapRect);
        return glyphs.Exists(glyph => Reaches(glyph, RectOf(part))) && !RectOf(part).Contains(Around(glyphs));
    }

    public override string ToString() => $"\"{Sight.Read(Text).ReplaceLineEndings(" ")}\" ({Text.Item})";

    private static bool Reaches(SKRect glyph, SKRect place) =>
        SKRect.Intersect(glyph, place) is { Width: > Legibility.Hair, Height: > Legibility.Hair };

    private static SKRect Around(List<SKRect> boxes) => boxes is [] ? SKRect.Empty : boxes.Aggregate(SKRect.Union);
}
