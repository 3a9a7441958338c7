using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>What is to be painted: the lowest graphics, where something changed.</summary>
/// <param name="Painted">How many of them this frame has painted already.</param>
internal readonly record struct Stroke(
    Damage Damage, DrawingOrder Order, int Painted, int Count, Ground Ground, int Frame);

/// <summary>
/// Paints what was damaged on a part of the screen. Several brushes can work at once, each on its own part.
/// </summary>
internal sealed class Brush(SKCanvas canvas, SKRectI place)
{
    private readonly SKPaint paint = new();

    public void Paint(Stroke stroke)
    {
        foreach (var damaged in stroke.Damage.Parts)
        {
            var part = SKRectI.Intersect(damaged, place);
            if (part.Width <= 0 || part.Height <= 0) continue;
            var first = stroke.Order.FirstSeenIn(part, stroke.Count);
            if (first < stroke.Ground.First && stroke.Painted == 0) Clear(part, stroke.Ground.Color);
            first = Math.Max(first, Math.Max(stroke.Ground.First, stroke.Painted));
            Paint(part, stroke.Order, first, stroke.Count, stroke.Frame);
        }
    }

    /// <summary>Paints the graphics from the first on over what is there.</summary>
    public void PaintOver(DrawingOrder order, int first, int frame) =>
        Paint(place, order, first, order.All.Count, frame);

    private void Paint(SKRectI part, DrawingOrder order, int first, int count, int frame)
    {
        canvas.Save();
        canvas.ClipRect(part);
        for (var i = first; i < count; i++)
            if (order.All[i] is var drawn && drawn.Bounds.IntersectsWith(part)) drawn.Paint(canvas, paint, frame);
        canvas.Restore();
    }

    private void Clear(SKRectI part, SKColor color)
    {
        (paint.Color, paint.BlendMode) = (color, SKBlendMode.Src);
        canvas.DrawRect(part, paint);
        paint.BlendMode = SKBlendMode.SrcOver;
    }
}
