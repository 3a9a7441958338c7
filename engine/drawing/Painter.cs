using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>What a graphic draws with: a canvas whose origin is the upper left corner of its rectangle.</summary>
public sealed class Painter
{
    // Drawings may reach beyond their rectangle, but hardly further than this.
    private static readonly SKRect wide = new(-1e5f, -1e5f, 1e5f, 1e5f);

    private readonly SKPictureRecorder recorder = new();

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
            (byte)(own.Red * Tint.Red / 255), (byte)(own.Green * Tint.Green / 255), (byte)(own.Blue * Tint.Blue / 255), own.Alpha);
    }

    /// <summary>Runs from the rectangle's upper edge to its lower one.</summary>
    public SKShader Gradient(Color top, Color bottom) => SKShader.CreateLinearGradient(
        default, new SKPoint(0, Size.Height), [Tinted(top), Tinted(bottom)], SKShaderTileMode.Clamp);

    /// <summary>A smooth round pen.</summary>
    public static SKPaint Pen(float width, SKColor color) => new()
    {
        IsAntialias = true,
        IsStroke = true,
        StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
        Color = color,
    };

    /// <summary>Lets a graphic draw, and keeps its commands; they know how far they reach.</summary>
    internal SKPicture Record(Graphic graphic, SKSize size)
    {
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
