using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A screen in memory, for pictures of the game without a window.</summary>
public sealed class MemoryDisplay : IDisplay, IDisposable
{
    private SKBitmap? pixels;
    private SKSurface? surface;

    public GRContext? Card => null;

    public bool IsLive { get; init; }

    public SKSurface BeginFrame()
    {
        if (surface is not null && (pixels!.Width, pixels.Height) == (Screen.Width, Screen.HeightWithFoot))
            return surface;
        Dispose();
        pixels = new SKBitmap(Screen.Width, Screen.HeightWithFoot);
        return surface = SKSurface.Create(pixels.Info, pixels.GetPixels(), pixels.RowBytes);
    }

    public void EndFrame(IReadOnlyList<SKRectI> parts) { }

    /// <summary>What the last frame left on the screen.</summary>
    public SKImage Picture() => BeginFrame().Picture();

    /// <summary>Writes the screen to a PNG file.</summary>
    public void Save(string path)
    {
        using var picture = Picture();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    public void Dispose()
    {
        surface?.Dispose();
        pixels?.Dispose();
    }
}
