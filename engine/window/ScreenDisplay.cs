using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// A display whose next frame can be kept as a picture. Its surface keeps what was drawn, so that a frame costs only
/// what has changed.
/// </summary>
public abstract class ScreenDisplay : IDisplay, IDisposable
{
    private SKSurface? surface;

    public virtual GRContext? Card => null;

    public bool IsLive => Photographer is null;

    /// <summary>Receives the next frame that is drawn as a picture.</summary>
    public Action<SKImage>? Photographer { get; set; }

    public SKSurface? BeginFrame() => surface = Open();

    public void EndFrame(IReadOnlyList<SKRectI> parts)
    {
        if (surface is null) return;
        var photographer = Photographer;
        Photographer = null;
        photographer?.Invoke(TakePicture(surface));
        Show(surface, parts);
        surface = null;
    }

    public abstract void Dispose();

    /// <summary>The surface for one frame; none while nothing can be seen.</summary>
    protected abstract SKSurface? Open();

    protected abstract void Show(SKSurface drawn, IReadOnlyList<SKRectI> parts);

    private SKImage TakePicture(SKSurface drawn)
    {
        var picture = drawn.Picture();
        if (Card is null) return picture;
        using (picture) return picture.ToRasterImage(ensurePixelData: true);
    }
}
