using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Wordtug.Engine;

/// <summary>Draws into the window's own pixels, for computers without a graphics card.</summary>
internal sealed unsafe class PlainDisplay(SDL_Window* window) : ScreenDisplay
{
    private SKSurface? surface;
    private (nint Pixels, int Width, int Height, int Foot) place;
    private Color? surround;

    public override void Dispose() => surface?.Dispose();

    protected override SKSurface? Open()
    {
        var pixels = SDL_GetWindowSurface(window);
        if (pixels is null || pixels->w < Screen.Width || pixels->h < Screen.HeightWithFoot) return null;
        var (picture, color) = (Screen.PlaceIn(pixels->w, pixels->h), Stage.Current.Drawing.Surround);
        // The pixels move when the window changes its size.
        if (place != (pixels->pixels, pixels->w, pixels->h, Screen.Foot))
        {
            (place, surround) = ((pixels->pixels, pixels->w, pixels->h, Screen.Foot), null);
            surface?.Dispose();
            surface = Part(pixels, picture);
        }
        if (surround == color) return surface;
        surround = color;
        using var whole = Part(pixels, SKRectI.Create(pixels->w, pixels->h));
        Surround.Paint(whole.Canvas, picture, color);
        return surface;
    }

    protected override void Show(SKSurface drawn) => SDL_UpdateWindowSurface(window);

    private static SKSurface Part(SDL_Surface* pixels, SKRectI part) => SKSurface.Create(
        new SKImageInfo(part.Width, part.Height, SKColorType.Bgra8888, SKAlphaType.Opaque),
        pixels->pixels + part.Top * pixels->pitch + part.Left * 4, pixels->pitch);
}
