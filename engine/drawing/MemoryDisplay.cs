using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A screen in memory, for pictures of the game without a window.</summary>
public sealed class MemoryDisplay : IDisplay, IDisposable
{
    private SKSurface? surface;
    private SKSizeI size;

    public GRContext? Card => null;

    public SKSurface BeginFrame()
    {
        var wanted = new SKSizeI(Screen.Width, Screen.Height);
        if (surface is not null && size == wanted) return surface;
        surface?.Dispose();
        size = wanted;
        return surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
    }

    public void EndFrame() { }

    /// <summary>What the last frame left on the screen.</summary>
    public SKImage Picture() => BeginFrame().Snapshot();

    /// <summary>Writes the screen to a PNG file.</summary>
    public void Save(string path)
    {
        using var picture = Picture();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    public void Dispose() => surface?.Dispose();
}
