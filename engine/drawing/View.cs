using System.Numerics;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>How a camera's world lies on the screen's pixels.</summary>
internal readonly record struct View(float PixelsPerWorldUnit, Vector2 Origin)
{
    public static View Of(Camera? camera)
    {
        var pixels = Screen.Height / (2 * (camera?.halfHeight ?? Canvas.PlainHalfHeight));
        var center = camera?.Placement.Position ?? Vector3.Zero;
        return new View(
            pixels, new Vector2(Screen.Width / 2f - center.X * pixels, Screen.Height / 2f + center.Y * pixels));
    }

    /// <summary>
    /// From a rectangle's own units, counted down from its upper left corner, to pixels. The world is flattened:
    /// what turns about an upright axis gets narrower and then shows its back.
    /// </summary>
    public SKMatrix ToPixels(Placement placement)
    {
        var (world, rect) = (placement.ToWorldMatrix, placement.Rect);
        var corner = Vector3.Transform(new Vector3(rect.Min.X, rect.Max.Y, 0), world);
        return new SKMatrix(
            Even(world.M11), Even(-world.M21), Origin.X + corner.X * PixelsPerWorldUnit,
            Even(-world.M12), Even(world.M22), Origin.Y - corner.Y * PixelsPerWorldUnit,
            0, 0, 1);
    }

    // What should be one pixel for one unit must not be 0.9999999: that is many times slower to draw.
    private float Even(float scale) => MathF.Round(scale * PixelsPerWorldUnit * 16384) / 16384;
}
