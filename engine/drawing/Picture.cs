using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A picture from the resources, drawn at the size that it is shown at.</summary>
public sealed class Picture(string name, SKImage image, SKRect border, float pixelsPerUnit = 2)
{
    public string Name => name;

    public SKImage Image => image;

    /// <summary>The edges that keep their size when the picture is stretched, in canvas units.</summary>
    public SKRect Border => border;

    /// <summary>Its own size in canvas units.</summary>
    public SKSize Size { get; } = new(image.Width / pixelsPerUnit, image.Height / pixelsPerUnit);
}
