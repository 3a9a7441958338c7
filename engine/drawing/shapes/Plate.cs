using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// A rounded piece of painted wood, of which buttons, tiles, chips, signs and slots are made: lighter at the top, a
/// line of light inside the upper edge, a lip and a soft shadow below. Its rectangle is the body without the lip.
/// </summary>
public class Plate : Graphic
{
    public Color Top { get; set => Change(ref field, value); } = Color.White;

    public Color Bottom { get; set => Change(ref field, value); } = Color.White;

    public float Radius { get; set => Change(ref field, value); } = 32;

    public float LineHeight { get; set => Change(ref field, value); }

    /// <summary>The colour of the line inside the upper edge: light on solid things, dark on hollows.</summary>
    public Color Line { get; set => Change(ref field, value); } = Color.White.WithAlpha(0.55f);

    public float LipHeight { get; set => Change(ref field, value); }

    public Color Lip { get; set => Change(ref field, value); } = Color.Black;

    public float ShadowDrop { get; set => Change(ref field, value); }

    public float ShadowBlur { get; set => Change(ref field, value); }

    public Color Shadow { get; set => Change(ref field, value); } = Paints.InkDeep.WithAlpha(0.25f);

    protected internal override void Draw(Painter painter)
    {
        using var body =
            new SKRoundRect(painter.Rect, Math.Min(Radius, Math.Min(painter.Size.Width, painter.Size.Height) / 2));
        // Straight edges lie on whole pixels. Half a pixel would let through what lies below, at the screen's foot too.
        using var paint = new SKPaint { IsAntialias = Radius > 0 };
        DrawShadow(painter, body, paint);
        if (LipHeight != 0)
        {
            using var lip = Moved(body, LipHeight);
            paint.Color = painter.Tinted(Lip);
            DrawBelow(painter.Canvas, lip, body, paint);
        }
        using (var gradient = painter.Gradient(Top, Bottom))
        {
            paint.Color = SKColors.Black;
            paint.Shader = gradient;
            painter.Canvas.DrawRoundRect(body, paint);
            paint.Shader = null;
        }
        if (LineHeight == 0) return;
        using var rest = Moved(body, LineHeight);
        paint.Color = painter.Tinted(Line);
        DrawBeside(painter.Canvas, body, rest, paint);
    }

    private void DrawShadow(Painter painter, SKRoundRect body, SKPaint paint)
    {
        if (ShadowDrop == 0 && ShadowBlur == 0) return;
        using var shadow = Moved(body, ShadowDrop);
        // The blur tells how far the edge spreads, which is two standard deviations.
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, ShadowBlur / 2);
        paint.Color = Shadow.ToSkia();
        paint.MaskFilter = ShadowBlur > 0 ? blur : null;
        DrawBelow(painter.Canvas, shadow, body, paint);
        paint.MaskFilter = null;
    }

    // A translucent body must not show what lies under it. An opaque one covers it without a seam.
    private void DrawBelow(SKCanvas canvas, SKRoundRect shape, SKRoundRect body, SKPaint paint)
    {
        if (Top.a >= 1 && Bottom.a >= 1) canvas.DrawRoundRect(shape, paint);
        else DrawBeside(canvas, shape, body, paint);
    }

    private static void DrawBeside(SKCanvas canvas, SKRoundRect shape, SKRoundRect without, SKPaint paint)
    {
        canvas.Save();
        canvas.ClipRoundRect(without, SKClipOperation.Difference, antialias: true);
        canvas.DrawRoundRect(shape, paint);
        canvas.Restore();
    }

    private static SKRoundRect Moved(SKRoundRect shape, float down)
    {
        var moved = new SKRoundRect(shape);
        moved.Offset(0, down);
        return moved;
    }
}
