/*
 * Strokes a full oval as the trough, then an arc over it whose sweep grows with Value.
 */
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A round trough that fills clockwise from the top.</summary>
public class ProgressRing : Graphic
{
    public Color Trough { get; set => Change(ref field, value); } = Paints.InkDeep;

    public Color Fill { get; set => Change(ref field, value); } = Color.White;

    /// <summary>The filled share, from 0 to 1.</summary>
    public float Value { get; set => Change(ref field, Math.Clamp(value, 0, 1)); }

    public float Thickness { get; set => Change(ref field, value); } = 20;

    protected internal override void Draw(Painter painter)
    {
        // A stroke spreads evenly to both sides of its path, so half the thickness keeps the outer
        // edge on the rectangle.
        var inset = -Thickness / 2;
        var middle = SKRect.Inflate(painter.Rect, inset, inset);
        var pen = painter.Pen(Thickness, painter.Tinted(Trough));
        painter.Canvas.DrawOval(middle, pen);
        if (Value <= 0) return;
        pen.Color = painter.Tinted(Fill);
        // Skia counts angles clockwise from the right, so -90 is the top; a Value of 0.25 sweeps
        // 90 degrees.
        painter.Canvas.DrawArc(middle, -90, 360 * Value, useCenter: false, pen);
    }
}
