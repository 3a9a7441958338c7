using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Wordtug.Engine;

/// <summary>The game in a window on the desktop.</summary>
public sealed unsafe class WindowHost : Host
{
    private const string IconPath = "art/icon";
    private const int LeastWidth = 180, LeastHeight = 320;

    private static WindowHost? current;

    private readonly FrameClock clock = new();
    private readonly SDL_Window* window;
    private readonly WindowInput input;
    private SoundDevice? sound;
    private WindowCursor? cursor;
    private bool isInFrame;

    public WindowHost(string title, (int Width, int Height)? size, Action startGame) : base(startGame)
    {
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");   // or the first word after a look elsewhere is lost
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");   // the plain surface is slow to show otherwise
        SDL_SetAppMetadata(title, null, title.ToLowerInvariant());   // desktops find the program's entry by the last
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException($"No display can be opened here: {SDL_GetError()}");
        var (width, height) = size ?? DefaultSize();
        window = CreateWindow(title, Math.Max(width, LeastWidth), Math.Max(height, LeastHeight), out var display);
        SDL_SetWindowMinimumSize(window, LeastWidth, LeastHeight);
        Display = display;
        input = new WindowInput(window);
        FitScreen();
        SDL_StartTextInput(window);
        current = this;
        SDL_AddEventWatch(&WatchEvent, 0);
    }

    public override double Now => clock.Now;

    public override bool IsRealTime => true;

    /// <summary>How long the last frame took, without the wait before it.</summary>
    public double BusySeconds { get; private set; }

    protected override ScreenDisplay Display { get; }

    // The player does nothing, and at the lower rate nothing moves by more than a pixel a frame.
    private static bool IsResting => AppEvents.MayRest && Stage.Current.Input.IsResting
        && Stage.Current.Drawing.Speed <= FrameClock.RestingRate;

    /// <summary>Does what the window's close button does, from any thread.</summary>
    public static void Close()
    {
        var quit = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
        SDL_PushEvent(&quit);
    }

    public override void Minimise()
    {
        SDL_MinimizeWindow(window);
        SDL_SyncWindow(window);
        // A display without a window manager minimises nothing, but can hide.
        if (!SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) SDL_HideWindow(window);
    }

    public override void Restore()
    {
        SDL_ShowWindow(window);
        SDL_RestoreWindow(window);
    }

    public override void Resize(int width, int height) => SDL_SetWindowSize(window, width, height);

    public override void Run()
    {
        using var interrupt = QuitOn(PosixSignal.SIGINT);
        using var terminate = QuitOn(PosixSignal.SIGTERM);
        using var hangUp = QuitOn(PosixSignal.SIGHUP);
        Begin();
        clock.Skip();
        Frame();
        // The first picture waits for none of these.
        sound = SoundDevice.Open();
        cursor = new WindowCursor();
        if (Resources.Picture(IconPath) is { } icon) WindowIcon.Set(window, icon);
        while (!AppEvents.IsQuitRequested)
        {
            ReadEvents();
            if (AppEvents.IsQuitRequested || Driver?.Invoke() == false) break;
            if (AppEvents.IsPaused) Sleep();
            if (AppEvents.IsAsleep) continue;
            sound?.Wake();
            Frame();
        }
        End();
    }

    public override void Dispose()
    {
        SDL_RemoveEventWatch(&WatchEvent, 0);
        current = null;
        sound?.Dispose();
        cursor?.Dispose();
        base.Dispose();
        SDL_DestroyWindow(window);
        SDL_Quit();
    }

    private static SDL_Window* CreateWindow(string title, int width, int height, out ScreenDisplay display)
    {
        const SDL_WindowFlags flags =
            SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        var window = CardDisplay.MayHaveCard
            ? SDL_CreateWindow(title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL) : null;
        if (window is not null && CardDisplay.Create(window) is { } card)
        {
            display = card;
            return window;
        }
        if (window is not null) SDL_DestroyWindow(window);
        window = SDL_CreateWindow(title, width, height, flags);
        if (window is null) throw new InvalidOperationException($"The window cannot be opened: {SDL_GetError()}");
        display = new PlainDisplay(window);
        return window;
    }

    // Large enough to enjoy, whole on a small desktop, and of the game's shape to the pixel: no line stays beside it.
    private static (int Width, int Height) DefaultSize()
    {
        SDL_Rect desktop;
        var display = SDL_GetPrimaryDisplay();
        // How much larger the desktop wants things: 1 where it enlarges windows by itself, and 0 where nobody knows.
        var height = (int)(960 * Math.Max(1, SDL_GetDisplayContentScale(display)));
        if (SDL_GetDisplayUsableBounds(display, &desktop)) height = Math.Min(height, desktop.h * 9 / 10);
        var unit = height / 16;
        return (9 * unit, 16 * unit);
    }

    private static PosixSignalRegistration QuitOn(PosixSignal signal) =>
        PosixSignalRegistration.Create(signal, context =>
        {
            context.Cancel = true;   // the loop ends in its own time
            Close();
        });

    private void ReadEvents()
    {
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
            Take(happened);
    }

    private void Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                AppEvents.RequestQuit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                FitScreen();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                Stage.Current.Drawing.Repaint();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_HIDDEN:
                AppEvents.RaisePaused(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED
                or SDL_EventType.SDL_EVENT_WINDOW_SHOWN when AppEvents.IsPaused:
                clock.Skip();
                AppEvents.RaisePaused(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                AppEvents.RaiseFocusChanged(happened.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
                break;
            default:
                input.Take(happened);
                break;
        }
    }

    private void FitScreen()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        Screen.FitInto(width, height);
    }

    private void Frame()
    {
        isInFrame = true;
        var seconds = clock.Next(IsResting ? FrameClock.RestingRate : FrameClock.Rate);
        var begun = clock.Now;
        RunFrame(seconds);
        BusySeconds = clock.Now - begun;
        cursor?.Follow(Stage.Current.Input);
        isInFrame = false;
    }

    private void Sleep()
    {
        const int MomentMs = 15, NapMs = 250, UntilWoken = -1;
        // Sounds fade out during the first nap, and a script needs its turns.
        var isDone = Driver is null && sound is null or { IsAsleep: true };
        var wasWoken = SDL_WaitEventTimeout(null, !AppEvents.IsAsleep ? MomentMs : isDone ? UntilWoken : NapMs);
        if (!wasWoken && AppEvents.IsAsleep && Stage.Current.Mixer.IsSilent) sound?.Sleep();
    }

    // While a window is dragged, some systems keep the loop inside the reading of events; frames then come from here.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool WatchEvent(nint data, SDL_Event* happened)
    {
        if (current is { isInFrame: false } host && happened->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED
            && happened->window.data1 == 1)
        {
            host.FitScreen();
            host.Frame();
        }
        return true;
    }
}
