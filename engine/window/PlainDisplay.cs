using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Wordtug.Engine;

/// <summary>Draws into the window's own pixels, for computers without OpenGL.</summary>
internal sealed unsafe class PlainDisplay(SDL_Window* window) : ScreenDisplay
{
    private SKSurface? surface;

    public override GRContext? Card => null;

    public override void Dispose() => surface?.Dispose();

    // The pixels move whenever the window changes its size, so the surface is laid over them anew in each frame.
    protected override SKSurface? Open()
    {
        surface?.Dispose();
        surface = null;
        var pixels = SDL_GetWindowSurface(window);
        if (pixels is null || pixels->w < Screen.Width || pixels->h < Screen.Height) return null;
        var (left, top) = ((pixels->w - Screen.Width) / 2, (pixels->h - Screen.Height) / 2);
        if (left + top > 0) SDL_ClearSurface(pixels, 0, 0, 0, 1);
        var info = new SKImageInfo(Screen.Width, Screen.Height, SKColorType.Bgra8888, SKAlphaType.Opaque);
        return surface = SKSurface.Create(info, pixels->pixels + top * pixels->pitch + left * 4, pixels->pitch);
    }

    protected override void Show(SKSurface drawn) => SDL_UpdateWindowSurface(window);
}
