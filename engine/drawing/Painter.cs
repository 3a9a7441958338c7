using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>What a graphic draws with: a canvas whose origin is the upper left corner of its rectangle.</summary>
public sealed class Painter
{
    public SKCanvas Canvas { get; internal set; } = null!;

    /// <summary>The rectangle's width and height in canvas units.</summary>
    public SKSize Size { get; internal set; }

    /// <summary>Pixels of the screen that one canvas unit covers.</summary>
    public float PixelsPerUnit { get; internal set; } = 1;

    /// <summary>The alpha of all groups above.</summary>
    public float Alpha { get; internal set; } = 1;
}
