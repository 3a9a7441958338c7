using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Wordtug.Engine;

/// <summary>The picture by which a desktop shows a window in its lists.</summary>
internal static unsafe class WindowIcon
{
    public static void Set(SDL_Window* window, Picture picture)
    {
        var image = picture.PixelsAt(2);
        using var pixels = new SKBitmap(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        image.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        var surface = SDL_CreateSurfaceFrom(
            pixels.Width, pixels.Height, SDL_PIXELFORMAT_RGBA32, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(window, surface);   // copies it
        SDL_DestroySurface(surface);
    }
}
