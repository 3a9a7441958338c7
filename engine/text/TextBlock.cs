using System.Text;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// A text broken into lines, for everything that draws texts. It is laid out in canvas units and drawn as sharp as the
/// screen allows.
/// </summary>
public sealed class TextBlock
{
    private readonly TextStyle style;
    private readonly List<Sign> signs = [];
    private readonly List<Line> lines = [];

    /// <param name="width">Lines break between words at this width; without one, only where the text says.</param>
    /// <param name="hasColorTags">Tags change the colour instead of being shown.</param>
    public TextBlock(string text, TextStyle style, float width = float.PositiveInfinity, bool hasColorTags = false)
    {
        this.style = style;
        Width = width;
        ReadSigns(text, hasColorTags);
        BreakLines();
        Size = new SKSize(lines.Max(line => line.Width), lines.Count * style.LinePitch);
    }

    /// <summary>The width that it was given.</summary>
    public float Width { get; }

    /// <summary>The room that it takes.</summary>
    public SKSize Size { get; }

    internal float FontSize => style.Size;

    public void Draw(SKCanvas canvas, SKRect place, TextAlign align, SKPaint paint) =>
        Draw(canvas, place, align, paint, isRim: false);

    /// <summary>Draws a rim as wide as the pen, which fades with a tag; the letters belong on top of it.</summary>
    public void DrawOutline(SKCanvas canvas, SKRect place, TextAlign align, SKPaint pen)
    {
        pen.Style = SKPaintStyle.StrokeAndFill;
        Draw(canvas, place, align, pen, isRim: true);
    }

    /// <summary>The boxes around the ink of its glyphs, as it is drawn in a place.</summary>
    internal IEnumerable<SKRect> InkIn(SKRect place, TextAlign align)
    {
        for (var i = 0; i < lines.Count; i++)
            foreach (var (glyph, point, _) in GlyphsOf(lines[i]))
            {
                var at = StartOf(i, place, align) + point;
                var ink = SKMatrix.CreateScaleTranslation(FontSize, FontSize, at.X, at.Y)
                    .MapRect(glyph.Face!.InkOf(glyph.Id));
                if (ink.Width > 0) yield return ink;
            }
    }

    private void ReadSigns(string text, bool hasColorTags)
    {
        var colors = new Stack<Color>();
        var rest = text.AsSpan();
        while (!rest.IsEmpty)
        {
            if (hasColorTags && rest[0] == '<' && ColorTag.Read(rest, colors) is > 0 and var length)
            {
                rest = rest[length..];
                continue;
            }
            Rune.DecodeFromUtf16(rest, out var rune, out var used);
            var end = used;
            while (end < rest.Length && Marks.IsMark(rest[end])) end++;
            var glyphs = end == used
                ? [style.Font.GlyphOf(rune.Value, style.Weight)]
                : style.Font.GlyphsOf(rune.Value, rest[used..end].ToString(), style.Weight);
            signs.Add(new Sign(rune.Value, glyphs, style.RoomFor(rune.Value), style.SpacingAfter(rune.Value),
                colors.TryPeek(out var color) ? color.ToSkia() : null));
            rest = rest[end..];
        }
    }

    private void BreakLines()
    {
        var (start, space) = (0, -1);
        var (width, widthAtSpace) = (0f, 0f);
        for (var i = 0; i < signs.Count; i++)
        {
            if (signs[i].Character == '\n')
            {
                Add(start, i, width);
                (start, space, width) = (i + 1, -1, 0);
                continue;
            }
            if (signs[i].Character == ' ') (space, widthAtSpace) = (i, width);
            else if (width + signs[i].Advance > Width && space >= start)
            {
                Add(start, space, widthAtSpace);
                // Whatever follows the space is measured again as part of the next line.
                (start, i, space, width) = (space + 1, space, -1, 0);
                continue;
            }
            width += signs[i].Advance + signs[i].Spacing;
        }
        Add(start, signs.Count, width);
    }

    private void Add(int start, int end, float width) =>
        // No spacing follows the last character.
        lines.Add(new Line(start, end, end > start ? width - signs[end - 1].Spacing : 0));

    private void Draw(SKCanvas canvas, SKRect place, TextAlign align, SKPaint paint, bool isRim)
    {
        var color = paint.Color;
        for (var i = 0; i < lines.Count; i++)
        {
            var start = StartOf(i, place, align);
            foreach (var (blob, own) in lines[i].Blobs ??= MakeBlobs(lines[i]))
            {
                paint.Color = own is not { } tagged ? color
                    : isRim ? color.WithAlpha((byte)(color.Alpha * tagged.Alpha / byte.MaxValue)) : tagged;
                canvas.DrawText(blob, start.X, start.Y, paint);
            }
        }
    }

    /// <summary>The left end of a line's baseline.</summary>
    private SKPoint StartOf(int line, SKRect place, TextAlign align)
    {
        var (column, row) = ((int)align % 3 / 2f, (int)align / 3 / 2f);
        var pitch = style.LinePitch;
        // What the line spacing adds lies half above and half below each line.
        var firstBaseline = place.Top + (place.Height - Size.Height) * row
            + (pitch - style.Font.LineHeight(style.Size)) / 2 + style.Font.Ascent(style.Size);
        return new SKPoint(place.Left + (place.Width - lines[line].Width) * column, firstBaseline + line * pitch);
    }

    /// <summary>What a line draws, and where, seen from its start.</summary>
    private IEnumerable<(Glyph Glyph, SKPoint Point, SKColor? Color)> GlyphsOf(Line line)
    {
        var pen = 0f;
        for (var i = line.Start; i < line.End; i++)
        {
            var sign = signs[i];
            // A digit that is narrower than its room stands in the middle.
            var left = style.HasEvenDigits && sign.Character is >= '0' and <= '9'
                ? pen + (sign.Advance - sign.Glyphs[0].Advance * style.Size) / 2 : pen;
            foreach (var glyph in sign.Glyphs)
            {
                var point = new SKPoint(left + glyph.Offset.X * style.Size, glyph.Offset.Y * style.Size);
                if (glyph.Face is not null) yield return (glyph, point, sign.Color);
            }
            pen += sign.Advance + sign.Spacing;
        }
    }

    // One blob for each stretch of one colour.
    private List<(SKTextBlob Blob, SKColor? Color)> MakeBlobs(Line line)
    {
        var blobs = new List<(SKTextBlob, SKColor?)>();
        using var builder = new SKTextBlobBuilder();
        var (ids, points) = (new List<ushort>(), new List<SKPoint>());
        Typeface? face = null;
        SKColor? color = null;
        foreach (var (glyph, point, own) in GlyphsOf(line))
        {
            if (glyph.Face != face || own != color) EndRun();
            if (own != color) EndBlob();
            (face, color) = (glyph.Face, own);
            ids.Add(glyph.Id);
            points.Add(point);
        }
        EndRun();
        EndBlob();
        return blobs;

        void EndRun()
        {
            if (ids.Count == 0) return;
            builder.AddPositionedRun([.. ids], face!.OfSize(style.Size), [.. points]);
            ids.Clear();
            points.Clear();
        }

        void EndBlob()
        {
            if (builder.Build() is { } blob) blobs.Add((blob, color));
        }
    }

    /// <summary>A character with its marks.</summary>
    private readonly record struct Sign(int Character, Glyph[] Glyphs, float Advance, float Spacing, SKColor? Color);

    private sealed record Line(int Start, int End, float Width)
    {
        public List<(SKTextBlob Blob, SKColor? Color)>? Blobs { get; set; }
    }
}
