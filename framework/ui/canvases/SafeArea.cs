using System.Numerics;

namespace Trelvane.UI.Configuration;

/// <summary>
/// How a canvas follows a screen that is longer than its design: it grows, and what it adds stays free at its ends.
/// </summary>
/// <param name="Start">Free at the lower or left end, in canvas units.</param>
/// <param name="End">Free at the upper or right end.</param>
public readonly record struct SafeArea(Vector2 Start, Vector2 End)
{
    public bool IsShrunk => this != default;

    public static SafeArea Of(CanvasConfiguration canvas, UIConfigNode node, Vector2 screen)
    {
        var design = new Vector2(canvas.referenceResolutionWidth, canvas.referenceResolutionHeight);
        var screenRatio = ShortToLong(screen);
        if (ShortToLong(design) - screenRatio <= node.safeAreaTriggerThreshold) return default;
        var isUpright = design.X <= design.Y;
        var (shorter, longer) = isUpright ? (design.X, design.Y) : (design.Y, design.X);
        var extra = (isUpright ? Vector2.UnitY : Vector2.UnitX) * (shorter / screenRatio - longer);
        // The share counts for the top, where cameras are, and for the left.
        var share = isUpright ? 1 - node.safeAreaProportions : node.safeAreaProportions;
        return new SafeArea(extra * share, extra * (1 - share));
    }

    private static float ShortToLong(Vector2 size) => Math.Min(size.X, size.Y) / Math.Max(size.X, size.Y);
}
