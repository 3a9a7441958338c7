using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>Shows what is below its item only inside the item's rectangle.</summary>
public class Mask : FrameBehaviour
{
    /// <summary>Rounds the corners; half of the smaller side makes a circle of a square.</summary>
    public float radius;

    private (View, int, float, Mask?, int) last;
    private SKMatrix matrix;
    private SKRoundRect? rounded;
    private SKRect safe;

    /// <summary>The next mask above, as the tree was when it was last drawn.</summary>
    internal Mask? Above { get; set; }

    /// <summary>Raised whenever another part of the screen is let through.</summary>
    internal int Version { get; private set; }

    /// <summary>Nothing is seen outside of these pixels.</summary>
    internal SKRectI Bounds { get; private set; }

    internal void Follow(View view)
    {
        Above?.Follow(view);
        var now = (view, Placement.Version, radius, Above, Above?.Version ?? 0);
        if (now == last) return;
        last = now;
        Version++;
        matrix = view.ToPixels(Placement);
        if (radius > 0) (rounded ??= new SKRoundRect()).SetRect(Rect, radius, radius);
        var rect = matrix.MapRect(Rect);
        Bounds = SKRectI.Ceiling(rect, outwards: true);
        if (Above is not null) Bounds = SKRectI.Intersect(Bounds, Above.Bounds);
        // What keeps a third of the radius away from the edges misses the round corners too.
        var margin = -MathF.Abs(matrix.ScaleX) * radius / 3;
        safe = matrix is { SkewX: 0, SkewY: 0 } ? SKRect.Inflate(rect, margin, margin) : SKRect.Empty;
    }

    /// <summary>Whether all of a place is let through, so that nothing needs cutting.</summary>
    internal bool Covers(SKRectI place) => safe.Contains(place) && (Above is null || Above.Covers(place));

    /// <summary>Cuts a canvas whose units are pixels.</summary>
    internal void Cut(SKCanvas canvas)
    {
        Above?.Cut(canvas);
        var pixels = canvas.TotalMatrix;
        canvas.Concat(matrix);
        if (rounded is null || radius <= 0) canvas.ClipRect(Rect, antialias: true);
        else canvas.ClipRoundRect(rounded, antialias: true);
        canvas.SetMatrix(pixels);
    }

    protected override void OnActivated() => Stage.Current.Drawing.TouchTree();

    protected override void OnDeactivated() => Stage.Current.Drawing.TouchTree();

    private SKRect Rect => new(0, 0, Placement.Size.X, Placement.Size.Y);
}
