using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A brass ring in a sail, for a rope to hang it from.</summary>
public class Eyelet : Graphic
{
    public Color Ring { get; set => Change(ref field, value); } = Paints.Brass;

    public Color Hole { get; set => Change(ref field, value); } = Paints.RopeCore;

    /// <summary>The hole's share of the radius.</summary>
    public float HoleShare { get; set => Change(ref field, value); } = 7 / 15f;

    protected internal override void Draw(Painter painter)
    {
        var (rect, radius) = (painter.Rect, Math.Min(painter.Size.Width, painter.Size.Height) / 2);
        using var paint = new SKPaint { IsAntialias = true, Color = painter.Tinted(Ring) };
        painter.Canvas.DrawCircle(rect.MidX, rect.MidY, radius, paint);
        paint.Color = painter.Tinted(Hole);
        painter.Canvas.DrawCircle(rect.MidX, rect.MidY, radius * HoleShare, paint);
    }
}
