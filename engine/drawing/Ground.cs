using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// The colour that the topmost camera with a background fills the screen with, and what is drawn on it first.
/// </summary>
internal readonly record struct Ground(SKColor Color, int First)
{
    public static Ground Of(List<Camera> cameras, DrawingOrder order)
    {
        for (var i = cameras.Count - 1; i >= 0; i--)
            if (cameras[i].background is { } color)
                return new Ground(color.WithAlpha(1).ToSkia(), order.CountBelow(cameras[i].depth));
        return new Ground(SKColors.Black, 0);
    }
}
