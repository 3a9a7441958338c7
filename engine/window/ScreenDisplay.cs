using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A display whose next frame can be kept as a picture.</summary>
public abstract class ScreenDisplay : IDisplay, IDisposable
{
    private SKSurface? surface;

    public abstract GRContext? Card { get; }

    /// <summary>Takes the next frame that is drawn.</summary>
    public Action<SKImage>? Photographer { get; set; }

    public SKSurface? BeginFrame() => surface = Open();

    public void EndFrame()
    {
        if (surface is null) return;
        if (Photographer is { } photographer)
        {
            Photographer = null;
            surface.Flush();
            using var image = surface.Snapshot();
            photographer(image.ToRasterImage(ensurePixelData: true));
        }
        Show(surface);
        surface = null;
    }

    public abstract void Dispose();

    /// <summary>The surface for one frame; none while nothing can be seen.</summary>
    protected abstract SKSurface? Open();

    protected abstract void Show(SKSurface drawn);
}
