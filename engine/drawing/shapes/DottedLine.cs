using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>Round dots along a line through points.</summary>
public class DottedLine : Line
{
    /// <summary>From one dot to the next.</summary>
    public float Step { get; set => Change(ref field, value); } = 36;

    protected internal override void Draw(Painter painter)
    {
        using var path = Path(painter);
        var pen = painter.Pen(Width(painter), painter.Tint);
        using var dots = SKPathEffect.CreateDash([1, Math.Max(1, Step - 1)], 0);
        pen.PathEffect = dots;
        painter.Canvas.DrawPath(path, pen);
    }
}
