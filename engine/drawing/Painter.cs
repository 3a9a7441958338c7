using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>What a graphic draws with: a canvas whose origin is the upper left corner of its rectangle.</summary>
public sealed class Painter
{
    public SKCanvas Canvas { get; internal set; } = null!;

    /// <summary>The rectangle's width and height in canvas units.</summary>
    public SKSize Size { get; internal set; }

    public SKRect Rect => new(0, 0, Size.Width, Size.Height);

    /// <summary>Pixels of the screen that one canvas unit covers.</summary>
    public float PixelsPerUnit { get; internal set; } = 1;

    /// <summary>
    /// The graphic's colour without its alpha. That, and the alpha of all groups above, is applied to the finished
    /// drawing, so that fading draws nothing anew.
    /// </summary>
    public SKColor Tint { get; internal set; } = SKColors.White;
}
