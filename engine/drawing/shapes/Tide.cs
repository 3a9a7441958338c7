/*
 * Builds one wavy surface and uses it twice: as an open line for the foam, and extended down to
 * the bottom as the body of water. The water is painted first, so the foam lies over its edge.
 */
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>Water with a line of foam on its waves, which reach above its rectangle.</summary>
public class Tide : Graphic
{
    private const float Wave = 80, Height = 13;

    public Color Top { get; set => Change(ref field, value); } = Color.White;

    /// <summary>The water's colour at a quarter of its depth.</summary>
    public Color Middle { get; set => Change(ref field, value); } = Color.White;

    public Color Bottom { get; set => Change(ref field, value); } = Color.White;

    public float FoamThickness { get; set => Change(ref field, value); } = 11;

    protected internal override void Draw(Painter painter)
    {
        var surface = painter.NewPath();
        surface.MoveTo(-Wave, 0);
        // Waves start 80 left of the rectangle and end at least 80 right of it, which keeps the
        // foam's ends outside. A width of 200 takes five waves, from -80 to 320.
        for (var x = -Wave; x < painter.Size.Width + Wave; x += Wave)
        {
            // A quadratic curve reaches only half its control point's height, so crests rise 6.5.
            surface.QuadTo(x + Wave / 4, -Height, x + Wave / 2, 0);
            surface.QuadTo(x + 3 * Wave / 4, Height, x + Wave, 0);
        }
        // The snapshot must precede the lines to the bottom, or the foam would follow them too.
        using var foam = surface.Snapshot();
        surface.LineTo(painter.Size.Width + Wave, painter.Size.Height);
        surface.LineTo(-Wave, painter.Size.Height);
        using var water = surface.Detach();
        // Clamping gives the crests above 0 the Top colour.
        using var depth = SKShader.CreateLinearGradient(
            SKPoint.Empty, new SKPoint(0, painter.Size.Height),
            [painter.Tinted(Top), painter.Tinted(Middle), painter.Tinted(Bottom)], [0, 0.25f, 1],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = depth };
        painter.Canvas.DrawPath(water, paint);
        var pen = painter.Pen(FoamThickness, painter.Tint);
        painter.Canvas.DrawPath(foam, pen);
    }
}
