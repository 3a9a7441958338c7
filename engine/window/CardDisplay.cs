using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Wordtug.Engine;

/// <summary>Draws with the graphics card, through OpenGL.</summary>
internal sealed unsafe class CardDisplay : ScreenDisplay
{
    private const uint Rgba8 = 0x8058;

    private static readonly string[] linuxDevices = ["/dev/dri", "/dev/nvidiactl", "/dev/dxg"];

    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* context;
    private readonly GRContext card;
    private readonly SKPaint copying = new() { BlendMode = SKBlendMode.Src };

    // The card swaps the window's buffers, so the game is drawn on a surface of its own and copied from there.
    private SKSurface? windowSurface, screen;
    private SKSizeI windowSize, screenSize;

    // For the same reason the surround is painted in every frame; its commands are kept while it looks the same.
    private SKPicture? surround;
    private (SKSizeI Window, SKRectI Picture, Color Color) surroundLook;

    private CardDisplay(SDL_Window* window, SDL_GLContextState* context, GRContext card)
    {
        this.window = window;
        this.context = context;
        this.card = card;
    }

    public override GRContext Card => card;

    /// <summary>
    /// False on a Linux without the device of any card. To ask its OpenGL would load a compiler of 50 MB for good.
    /// </summary>
    public static bool MayHaveCard => !OperatingSystem.IsLinux() || linuxDevices.Any(Path.Exists);

    /// <summary>Makes the display; null when the computer offers no usable OpenGL.</summary>
    public static CardDisplay? Create(SDL_Window* window)
    {
        var context = SDL_GL_CreateContext(window);
        if (context is null) return null;
        if (!HasCard())
        {
            SDL_GL_DestroyContext(context);
            return null;
        }
        // Names that begin with "egl" are found but crash when they are called.
        using var calls = GRGlInterface.Create(name =>
            name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        if (calls is not null && GRContext.CreateGl(calls) is { } card)
        {
            SDL_GL_SetSwapInterval(1);
            return new CardDisplay(window, context, card);
        }
        SDL_GL_DestroyContext(context);
        return null;
    }

    public override void Dispose()
    {
        surround?.Dispose();
        screen?.Dispose();
        windowSurface?.Dispose();
        copying.Dispose();
        card.Dispose();
        SDL_GL_DestroyContext(context);
    }

    // Where OpenGL only plays a card, a frame takes ten times as long as one that is drawn without it.
    private static bool HasCard()
    {
        const uint Renderer = 0x1F01;
        var read = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        var name = read is null ? null : Marshal.PtrToStringUTF8((nint)read(Renderer));
        string[] pretenders = ["llvmpipe", "softpipe", "SwiftShader", "Basic Render", "GDI Generic"];
        return name is not null && !pretenders.Any(pretender => name.Contains(pretender, StringComparison.Ordinal));
    }

    protected override SKSurface? Open()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        if (width < 1 || height < 1) return null;
        if (windowSize != new SKSizeI(width, height))
        {
            windowSize = new SKSizeI(width, height);
            windowSurface?.Dispose();
            using var target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
            windowSurface = SKSurface.Create(card, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        }
        if (screen is null || screenSize != new SKSizeI(Screen.Width, Screen.HeightWithFoot))
        {
            screenSize = new SKSizeI(Screen.Width, Screen.HeightWithFoot);
            screen?.Dispose();
            var info = new SKImageInfo(screenSize.Width, screenSize.Height, SKColorType.Rgba8888);
            screen = SKSurface.Create(card, true, info);
        }
        return screen;
    }

    protected override void Show(SKSurface drawn, IReadOnlyList<SKRectI> parts)
    {
        var canvas = windowSurface!.Canvas;
        var picture = Screen.PlaceIn(windowSize.Width, windowSize.Height);
        canvas.DrawPicture(SurroundOf(picture));
        drawn.Draw(canvas, picture.Left, picture.Top, copying);
        card.Flush();
        SDL_GL_SwapWindow(window);
    }

    private SKPicture SurroundOf(SKRectI picture)
    {
        var look = (windowSize, picture, Stage.Current.Drawing.Surround);
        if (surround is not null && surroundLook == look) return surround;
        surroundLook = look;
        surround?.Dispose();
        using var recorder = new SKPictureRecorder();
        Surround.Paint(recorder.BeginRecording(SKRect.Create(windowSize)), picture, look.Surround);
        return surround = recorder.EndRecording();
    }
}
