using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Wordtug.Engine;

/// <summary>Draws into the window's own pixels, for computers without a graphics card.</summary>
internal sealed unsafe class PlainDisplay(SDL_Window* window) : ScreenDisplay
{
    private SKSurface? surface;
    private (nint Pixels, int Width, int Height, int Foot) place;

    public override void Dispose() => surface?.Dispose();

    protected override SKSurface? Open()
    {
        var pixels = SDL_GetWindowSurface(window);
        if (pixels is null || pixels->w < Screen.Width || pixels->h < Screen.HeightWithFoot) return null;
        // The pixels move when the window changes its size.
        if (place == (pixels->pixels, pixels->w, pixels->h, Screen.Foot)) return surface;
        place = (pixels->pixels, pixels->w, pixels->h, Screen.Foot);
        surface?.Dispose();
        SDL_ClearSurface(pixels, 0, 0, 0, 1);
        var (left, top) = ((pixels->w - Screen.Width) / 2, (pixels->h - Screen.HeightWithFoot) / 2);
        var info = new SKImageInfo(Screen.Width, Screen.HeightWithFoot, SKColorType.Bgra8888, SKAlphaType.Opaque);
        return surface = SKSurface.Create(info, pixels->pixels + top * pixels->pitch + left * 4, pixels->pitch);
    }

    protected override void Show(SKSurface drawn) => SDL_UpdateWindowSurface(window);
}
