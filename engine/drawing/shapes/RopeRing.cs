using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A ring of rope in a trough, laid clockwise from the top up to a share of the circle.</summary>
public class RopeRing : Rope
{
    public RopeRing() => isClosed = true;

    public Color Trough { get; set => Change(ref field, value); } = Paints.InkDeep.WithAlpha(0.2f);

    /// <summary>The share of the circle, from 0 to 1.</summary>
    public float Value { get; set => Change(ref field, Math.Clamp(value, 0, 1)); } = 1;

    protected internal override void Draw(Painter painter)
    {
        using var circle = Path(painter);
        var pen = painter.Pen(Thickness, painter.Tinted(Trough));
        painter.Canvas.DrawPath(circle, pen);
        // Cut out of the whole ring, so that the strands stay in their places.
        FillShape.Clip(painter.Canvas, painter.Rect, FillFrom.Clockwise, Value);
        base.Draw(painter);
    }

    protected override SKPath Path(Painter painter)
    {
        var path = painter.NewPath();
        path.AddOval(SKRect.Inflate(painter.Rect, -Thickness / 2, -Thickness / 2));
        return path.Detach();
    }
}
