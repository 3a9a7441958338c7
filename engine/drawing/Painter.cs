using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>What a graphic draws with: a canvas whose origin is the upper left corner of its rectangle.</summary>
public sealed class Painter
{
    // Drawings may reach beyond their rectangle, but hardly further than this.
    private static readonly SKRect wide = new(-1e5f, -1e5f, 1e5f, 1e5f);

    private readonly SKPictureRecorder recorder = new();

    // A dragged loop is drawn anew in every frame, and each of these would be garbage.
    private readonly SKPaint paint = new();
    private readonly SKPathBuilder path = new();
    private readonly SKPathMeasure measure = new();
    private float pixelsPerUnit;

    internal Painter() { }

    public SKCanvas Canvas { get; private set; } = null!;

    /// <summary>The rectangle's width and height in canvas units.</summary>
    public SKSize Size { get; private set; }

    public SKRect Rect => new(0, 0, Size.Width, Size.Height);

    /// <summary>
    /// The graphic's colour without its alpha. That, and the alpha of all groups above, is applied to the finished
    /// drawing, so that fading draws nothing anew.
    /// </summary>
    public SKColor Tint { get; private set; } = SKColors.White;

    /// <summary>One of a graphic's own colours, tinted.</summary>
    public SKColor Tinted(Color color)
    {
        var own = color.ToSkia();
        return Tint == SKColors.White ? own : new SKColor(
            (byte)(own.Red * Tint.Red / 255), (byte)(own.Green * Tint.Green / 255),
            (byte)(own.Blue * Tint.Blue / 255), own.Alpha);
    }

    /// <summary>Fills from the rectangle's upper edge to its lower one.</summary>
    public SKShader Gradient(Color top, Color bottom) =>
        Gradient(Tinted(top), Tinted(bottom), Size.Height, pixelsPerUnit);

    /// <summary>Fills from the canvas' upper edge down to a length in its units.</summary>
    internal static SKShader Gradient(SKColor from, SKColor to, float length, float pixelsPerUnit)
    {
        if (from == to) return SKShader.CreateColor(from);
        // Smooth gradients need dithering, which is slow. Its pattern repeats after eight pixels, so a strip will do.
        // Tiled both ways it is thirty times faster than clamped; spare rows keep its ends apart.
        const int Spare = 2;
        var height = Math.Clamp(length * pixelsPerUnit, 1, 4096);
        using var strip = SKSurface.Create(new SKImageInfo(8, (int)MathF.Ceiling(height) + 2 * Spare));
        using var gradient = SKShader.CreateLinearGradient(
            new SKPoint(0, Spare), new SKPoint(0, Spare + height), [from, to], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = gradient, IsDither = true };
        strip.Canvas.DrawPaint(paint);
        using var image = strip.Snapshot();
        var unit = length / height;
        return image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat,
            new SKSamplingOptions(SKFilterMode.Nearest),
            new SKMatrix(unit, 0, 0, 0, unit, -Spare * unit, 0, 0, 1));
    }

    /// <summary>A smooth paint that fills. It is lent until the next paint or pen is asked for.</summary>
    public SKPaint Paint(SKColor color)
    {
        paint.Reset();
        (paint.IsAntialias, paint.Color) = (true, color);
        return paint;
    }

    /// <summary>A smooth round pen. It is lent until the next paint or pen is asked for.</summary>
    public SKPaint Pen(float width, SKColor color)
    {
        var pen = Paint(color);
        (pen.IsStroke, pen.StrokeWidth) = (true, width);
        (pen.StrokeCap, pen.StrokeJoin) = (SKStrokeCap.Round, SKStrokeJoin.Round);
        return pen;
    }

    /// <summary>An empty path to build, lent until the next one is asked for.</summary>
    public SKPathBuilder NewPath()
    {
        path.Reset();
        return path;
    }

    /// <summary>The lengths along a path, lent until the next ones are asked for.</summary>
    public SKPathMeasure Measure(SKPath way)
    {
        measure.SetPath(way);
        return measure;
    }

    /// <summary>Lets a graphic draw, and keeps its commands; they know how far they reach.</summary>
    internal SKPicture Record(Graphic graphic, SKSize size, float pixels)
    {
        pixelsPerUnit = pixels;
        Canvas = recorder.BeginRecording(wide, useRTree: true);
        Size = size;
        Tint = graphic.Color.WithAlpha(1).ToSkia();
        try
        {
            graphic.Draw(this);
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, graphic);
        }
        return recorder.EndRecording();
    }
}
