using System.Numerics;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// The beam of a lamp, and the rim of the round spot that it lights. The spot is the item's rectangle and stays clear.
/// Nothing of it is kept, because it moves in every frame.
/// </summary>
public class LightCone : Graphic
{
    private const int EdgeSteps = 3;
    private const float RimWidth = 10, SoftShare = 0.07f, NearAlpha = 0.5f, EdgeAlpha = 0.16f;

    /// <summary>Where the lamp is, counted from the item's pivot, y up.</summary>
    public Vector2 Lamp { get; set => Change(ref field, value); }

    internal override bool ChangesAlways => true;

    protected internal override void Draw(Painter painter)
    {
        var (middle, radius) = (new SKPoint(painter.Rect.MidX, painter.Rect.MidY), painter.Size.Width / 2);
        DrawBeam(painter, middle, radius);
        var pen = painter.Pen(0, Paints.InkDeep.WithAlpha(EdgeAlpha).ToSkia());
        for (var step = 1; step <= EdgeSteps; step++)
        {
            pen.StrokeWidth = radius * SoftShare * step / EdgeSteps;
            painter.Canvas.DrawCircle(middle, radius - pen.StrokeWidth / 2, pen);
        }
        (pen.StrokeWidth, pen.Color) = (RimWidth, painter.Tint);
        painter.Canvas.DrawCircle(middle, radius, pen);
    }

    // A triangle from the lamp to the two points where it touches the spot, without what lies within the spot.
    private void DrawBeam(Painter painter, SKPoint middle, float radius)
    {
        var lamp = ToPaper(Lamp);
        var distance = SKPoint.Distance(lamp, middle);
        if (distance <= radius) return;
        var towardsLamp = float.RadiansToDegrees(MathF.Atan2(lamp.Y - middle.Y, lamp.X - middle.X));
        var opening = float.RadiansToDegrees(MathF.Acos(radius / distance));
        using var path = new SKPathBuilder();
        path.MoveTo(lamp);
        path.ArcTo(painter.Rect, towardsLamp - opening, 2 * opening, forceMoveTo: false);
        path.Close();
        using var beam = path.Detach();
        using var fading = SKShader.CreateLinearGradient(lamp, middle,
            [painter.Tinted(Color.White.WithAlpha(NearAlpha)), painter.Tinted(Color.White.WithAlpha(0))],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = fading, IsAntialias = true };
        painter.Canvas.DrawPath(beam, paint);
    }
}
