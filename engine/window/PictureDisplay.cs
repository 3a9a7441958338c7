using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A screen in memory. It costs nothing until somebody wants a picture.</summary>
public sealed class PictureDisplay : ScreenDisplay
{
    private SKSurface? surface;

    public override GRContext? Card => null;

    public override void Dispose() => surface?.Dispose();

    protected override SKSurface? Open()
    {
        if (Photographer is null) return null;
        surface?.Dispose();
        return surface = SKSurface.Create(new SKImageInfo(Screen.Width, Screen.Height, SKColorType.Rgba8888));
    }

    protected override void Show(SKSurface drawn) { }
}
