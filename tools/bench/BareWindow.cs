/*
 * Opens a window, clears it once through Skia on OpenGL and closes it again, as a lower bound to
 * compare a game's start with.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Wordtug.Bench;

/// <summary>The least that any game with a window must do before something can be seen.</summary>
internal static unsafe class BareWindow
{
    public static bool CanOpen()
    {
        var canOpen = SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        SDL_Quit();
        return canOpen;
    }

    public static void Show(Action shown)
    {
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        var window = SDL_CreateWindow("bare", 540, 960, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        SDL_GL_CreateContext(window);
        using var calls = GRGlInterface.Create(name => name.StartsWith("egl") ? 0 : SDL_GL_GetProcAddress(name));
        using var card = GRContext.CreateGl(calls);
        using var target = new GRBackendRenderTarget(540, 960, 0, 8, new GRGlFramebufferInfo(0, 0x8058));
        // OpenGL counts rows from the bottom, hence the origin; the size must match the window and
        // the target.
        using var surface = SKSurface.Create(card, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        surface.Canvas.Clear(SKColors.Teal);
        card.Flush();
        SDL_GL_SwapWindow(window);
        // Called after the swap and before SDL shuts down, while the window still exists.
        shown();
        SDL_Quit();
    }
}
