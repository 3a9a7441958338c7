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
