/*
 * Strokes a wavy line of quadratic arcs, alternately up and down, along the middle of its
 * rectangle.
 */
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>The white edge of the water along whatever swims, as long as its rectangle.</summary>
public class Foam : Graphic
{
    private const float Arc = 28, Height = 12;

    public float Thickness { get; set => Change(ref field, value); } = 8;

    protected internal override void Draw(Painter painter)
    {
        using var waves = new SKPathBuilder();
        // Only whole arcs are drawn, so the length is approximate: a width of 100 gives 3.57,
        // hence 4 arcs that span 112.
        var (middle, arcs) = (painter.Rect.MidY, (int)MathF.Round(painter.Size.Width / Arc));
        waves.MoveTo(0, middle);
        for (var i = 0; i < arcs; i++)
            waves.QuadTo((i + 0.5f) * Arc, middle + (i % 2 == 0 ? -Height : Height), (i + 1) * Arc, middle);
        using var path = waves.Detach();
        var pen = painter.Pen(Thickness, painter.Tint);
        painter.Canvas.DrawPath(path, pen);
    }
}
