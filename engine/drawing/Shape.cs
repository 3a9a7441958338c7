using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>How something is scaled, turned and slanted on the screen, wherever it is.</summary>
internal readonly record struct Shape(float ScaleX, float SkewX, float SkewY, float ScaleY)
{
    /// <summary>How many pixels one unit is long, along its longer side.</summary>
    public float Size => MathF.Sqrt(MathF.Max(ScaleX * ScaleX + SkewY * SkewY, SkewX * SkewX + ScaleY * ScaleY));

    /// <summary>How many pixels a square unit covers: few when it is squashed.</summary>
    public float Area => MathF.Abs(ScaleX * ScaleY - SkewX * SkewY);

    public static Shape Of(SKMatrix matrix) => new(matrix.ScaleX, matrix.SkewX, matrix.SkewY, matrix.ScaleY);

    public static Shape Upright(float scale) => new(scale, 0, 0, scale);

    public SKMatrix ToMatrix() => new(ScaleX, SkewX, 0, SkewY, ScaleY, 0, 0, 0, 1);
}
