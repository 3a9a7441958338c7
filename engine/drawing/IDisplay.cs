using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>Where frames go: a window, or a picture in memory.</summary>
public interface IDisplay
{
    /// <summary>The graphics card's context, when there is one; pictures can then live on the card.</summary>
    GRContext? Card { get; }

    /// <summary>
    /// Somebody watches the frames as they come. To keep the pace then counts for more than the last pixel of each.
    /// </summary>
    bool IsLive { get; }

    /// <summary>
    /// The surface of the screen's size to draw the next frame on; none while nothing can be seen. It still shows what
    /// was drawn on it last, because only what changed is drawn again. Another surface is painted whole.
    /// </summary>
    SKSurface? BeginFrame();

    /// <summary>Shows the parts that were drawn. Without a change there is no frame at all.</summary>
    void EndFrame(IReadOnlyList<SKRectI> parts);
}
