using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// Up to two openings in what dims the screen. Inputs of the material "Holes": "_Hole0" and "_Hole1" tell their
/// middles, from 0, 0 at the lower left of the screen to 1, 1 at the upper right; "_Hole0R" and "_Hole1R" their radii
/// as shares of its height; "_Hole0S" and "_Hole1S" how much further they reach to either side, and up and down.
/// "Spotlight" takes the same, but its edge is soft.
/// </summary>
internal readonly record struct Holes(Hole First, Hole Second)
{
    public bool IsEmpty => First.Radius <= 0 && Second.Radius <= 0;

    public static Holes Of(Material? material)
    {
        if (material?.Shader is not ("Holes" or "Spotlight")) return default;
        var soft = material.Shader == "Spotlight" ? 0.07f : 0;
        return new Holes(
            Read(material, "_Hole0", "_Hole0R", "_Hole0S", soft), Read(material, "_Hole1", "_Hole1R", "_Hole1S", soft));
    }

    public void Touch(Damage damage)
    {
        damage.Add(SKRectI.Ceiling(First.Bounds, outwards: true));
        damage.Add(SKRectI.Ceiling(Second.Bounds, outwards: true));
    }

    /// <summary>Paints a look everywhere but in the holes.</summary>
    public void PaintAround(SKCanvas canvas, Look look, SKMatrix matrix, SKPaint paint, bool mayStretch)
    {
        canvas.Save();
        First.Cut(canvas, SKClipOperation.Difference);
        Second.Cut(canvas, SKClipOperation.Difference);
        look.Paint(canvas, matrix, paint, mayStretch);
        canvas.Restore();
        ReadOnlySpan<Hole> holes = [First, Second];
        foreach (var hole in holes)
        {
            if (hole.Soft <= 0 || hole.Radius <= 0) continue;
            canvas.Save();
            hole.Cut(canvas, SKClipOperation.Intersect);
            canvas.SaveLayer(hole.Bounds, null);
            look.Paint(canvas, matrix, paint, mayStretch);
            hole.Fade(canvas);
            canvas.Restore();
            canvas.Restore();
        }
    }

    private static Hole Read(Material material, string place, string radius, string stretch, float soft)
    {
        var (width, height) = (Screen.Width, Screen.Height);
        return new Hole(
            new SKPoint(material.Number(place) * width, (1 - material.Number(place, 1)) * height),
            material.Number(radius) * height,
            new SKSize(material.Number(stretch) * height, material.Number(stretch, 1) * height),
            soft);
    }
}

/// <summary>A circle of pixels, or a rectangle whose corners are rounded by that radius.</summary>
internal readonly record struct Hole(SKPoint Middle, float Radius, SKSize Stretch, float Soft)
{
    public SKRect Bounds => SKRect.Inflate(
        new SKRect(Middle.X, Middle.Y, Middle.X, Middle.Y), Radius + Stretch.Width, Radius + Stretch.Height);

    public void Cut(SKCanvas canvas, SKClipOperation operation)
    {
        if (Radius <= 0) return;
        using var circle = new SKRoundRect(Bounds, Radius);
        canvas.ClipRoundRect(circle, operation, antialias: true);
    }

    /// <summary>Takes away what the layer at hand shows, more and more towards the middle.</summary>
    public void Fade(SKCanvas canvas)
    {
        using var gradient = SKShader.CreateRadialGradient(
            Middle, Radius, [SKColors.Black, SKColors.Transparent], [1 - Soft, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = gradient, BlendMode = SKBlendMode.DstOut };
        canvas.DrawRect(Bounds, paint);
    }
}
