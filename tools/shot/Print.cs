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
    /// Whether something that is drawn later hides a part of the text. A plate, not a picture, may hide all of it.
    /// </summary>
    public bool IsCoveredBy(Graphic cover)
    {
        // What is tilted fills less than its place on the screen, so this counts in the cover's own units.
        var glyphs = ownGlyphs.ConvertAll(ToScreen(Text).PostConcat(ToScreen(cover).Invert()).MapRect);
        var room = RectOf(cover);
        if (!glyphs.Exists(glyph => Reaches(glyph, room))) return false;
        return cover is Image { Picture: { } picture, keepsShape: var keepsShape }
            ? HasInkOver(glyphs, picture, keepsShape ? picture.FitInto(room) : room)
            : !room.Contains(Around(glyphs));
    }

    public override string ToString() => $"\"{Sight.Read(Text).ReplaceLineEndings(" ")}\" ({Text.Item})";

    // The clear rim of a picture hides nothing, and its ink may touch the corner of a glyph.
    private static bool HasInkOver(List<SKRect> glyphs, Picture picture, SKRect place)
    {
        const int Steps = 10, Corner = 5;   // of a hundred points
        using var pixels = picture.PixelsAt(0).PeekPixels();
        return glyphs.Exists(glyph => Enumerable.Range(0, Steps * Steps).Count(i => IsInk(
            glyph.Left + (i % Steps + 0.5f) / Steps * glyph.Width,
            glyph.Top + (i / Steps + 0.5f) / Steps * glyph.Height)) > Corner);

        bool IsInk(float x, float y) => place.Contains(x, y) && pixels.GetPixelColor(
            (int)((x - place.Left) / place.Width * pixels.Width),
            (int)((y - place.Top) / place.Height * pixels.Height)).Alpha > byte.MaxValue / 2;
    }

    private static bool Reaches(SKRect glyph, SKRect place) =>
        SKRect.Intersect(glyph, place) is { Width: > Legibility.Hair, Height: > Legibility.Hair };

    private static SKRect Around(List<SKRect> boxes) => boxes is [] ? SKRect.Empty : boxes.Aggregate(SKRect.Union);
}
