/*
 * Lets Skia draw straight into the window's pixel memory, so no finished picture has to be copied
 * there. Open fetches those pixels, renews the surface over them when they have moved, and
 * repaints the surround when its color differs. Show relies on the place that Open stored to tell
 * SDL which rectangles have changed.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Wordtug.Engine;

/// <summary>Draws into the window's own pixels, for computers without a graphics card.</summary>
internal sealed unsafe class PlainDisplay(SDL_Window* window) : ScreenDisplay
{
    private SKSurface? surface;
    private (nint Pixels, int Width, int Height, int Foot) place;
    /// <summary>
    /// Null forces a repaint: new pixels do not hold the surround yet.
    /// </summary>
    private Color? surround;

    public override void Dispose() => surface?.Dispose();

    protected override SKSurface? Open()
    {
        var pixels = SDL_GetWindowSurface(window);
        // In a smaller window PlaceIn could give a negative corner, and drawing would write
        // outside the pixels.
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

    protected override void Show(SKSurface drawn, IReadOnlyList<SKRectI> parts)
    {
        // All is drawn when the window was uncovered or has another surround, so the surround is shown with it.
        if (parts[0].Size == new SKSizeI(Screen.Width, Screen.HeightWithFoot))
        {
            SDL_UpdateWindowSurface(window);
            return;
        }
        // Parts count from the picture's corner, SDL from the window's: with a corner at x = 219,
        // Left 10 becomes 229.
        var corner = Screen.PlaceIn(place.Width, place.Height).Location;
        var changed = stackalloc SDL_Rect[parts.Count];
        for (var i = 0; i < parts.Count; i++)
        {
            var part = parts[i];
            changed[i] = new() { x = corner.X + part.Left, y = corner.Y + part.Top, w = part.Width, h = part.Height };
        }
        SDL_UpdateWindowSurfaceRects(window, changed, parts.Count);
    }

    /// <summary>
    /// Rows are pitch bytes apart, which can be more than 4 * width.
    /// </summary>
    private static SKSurface Part(SDL_Surface* pixels, SKRectI part) => SKSurface.Create(
        new SKImageInfo(part.Width, part.Height, SKColorType.Bgra8888, SKAlphaType.Opaque),
        pixels->pixels + part.Top * pixels->pitch + part.Left * 4, pixels->pitch);
}
