/*
 * Renders SVG text into a new bitmap, which the caller has to dispose. Draw first adapts the
 * colour matrices and puts the colour in place of currentColor, because the renderer gets the
 * finished text. It then paints on a surface with twice the sides and shrinks that with a linear
 * filter. One zoom serves both sides, so the height follows from the width.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;
using Svg.Skia;

namespace Wordtug.Content;

/// <summary>Turns the text of a drawing into pixels.</summary>
internal static partial class SvgDrawing
{
    /// <summary>Draws twice as large and halves it: clipped and masked edges are jagged otherwise.</summary>
    public static SKBitmap Draw(string svgText, string colour, float? width, float scale)
    {
        using var svg = new SKSvg();
        var picture = svg.FromSvg(OffsetsAsShares(svgText).Replace("currentColor", colour))
            ?? throw new InvalidDataException("The drawing is empty.");
        var bounds = picture.CullRect;
        // A drawing 24 units wide, with width 48 and scale 2, gets zoom 4 and so 96 pixels.
        // Without a width the zoom is the scale itself.
        var zoom = scale * (width ?? bounds.Width) / bounds.Width;
        var size = new SKImageInfo(Round(bounds.Width * zoom), Round(bounds.Height * zoom), SKColorType.Rgba8888);

        using var large = SKSurface.Create(size.WithSize(size.Width * 2, size.Height * 2));
        large.Canvas.Clear();
        // Taken from the rounded size and not from zoom, so that the drawing reaches the edges
        // exactly.
        large.Canvas.Scale(size.Width * 2 / bounds.Width, size.Height * 2 / bounds.Height);
        // Moves a drawing whose bounds do not begin at zero into the corner; being set after the
        // scale, it counts in the drawing's units.
        large.Canvas.Translate(-bounds.Left, -bounds.Top);
        large.Canvas.DrawPicture(picture);

        var result = new SKBitmap(size);
        using var canvas = new SKCanvas(result);
        canvas.Clear();
        using var image = large.Snapshot();
        canvas.DrawImage(image, SKRect.Create(size.Width, size.Height), new SKSamplingOptions(SKFilterMode.Linear));
        return result;
    }

    /// <summary>
    /// At least one pixel, because a very flat drawing would round to 0 and leave nothing to draw
    /// on.
    /// </summary>
    private static int Round(float value) => Math.Max(1, (int)MathF.Round(value));

    // The renderer takes the offsets of a colour matrix for values up to 255; drawings give shares of 1.
    private static string OffsetsAsShares(string svgText) => MatrixValues().Replace(svgText, match =>
    {
        var values = match.Groups[2].Value.Split([' ', ',', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries);
        // Only a full matrix, four rows of five, has offsets; a single value, as for saturate,
        // stays as it is.
        if (values.Length != 20) return match.Value;
        // The offset ends each row, at 4, 9, 14 and 19; a share of 0.51 becomes 0.002.
        for (var i = 4; i < 20; i += 5)
            values[i] = FormattableString.Invariant($"{float.Parse(values[i], CultureInfo.InvariantCulture) / 255}");
        return match.Groups[1].Value + string.Join(' ', values) + '"';
    });

    [GeneratedRegex("""(<feColorMatrix[^>]*\bvalues=")([^"]*)"(?!\w)""")]
    private static partial Regex MatrixValues();
}
