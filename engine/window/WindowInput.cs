using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Wordtug.Engine;

/// <summary>Tells the game what keyboard and mouse do in the window.</summary>
internal sealed unsafe class WindowInput(SDL_Window* window)
{
    // On a busy machine it takes up to 25 ms, and no finger is as fast.
    private const ulong EchoNanoseconds = 30_000_000;

    private SDL_MouseButtonEvent lastRelease;

    public void Take(in SDL_Event reported)
    {
        switch (reported.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Post(new InputEvent(InputKind.PointerMoved, ToScreen(reported.motion.x, reported.motion.y)));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE when !Stage.Current.Input.IsPointerDown:
                Post(new InputEvent(InputKind.PointerMoved, new Vector2(-1)));   // nothing stays highlighted
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                TakeButton(reported.button);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Post(new InputEvent(InputKind.Scrolled, new Vector2(reported.wheel.x, reported.wheel.y)));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                TakeKey(reported.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Post(new InputEvent(InputKind.TextTyped, Text: reported.text.GetText() ?? ""));
                break;
        }
    }

    private static void Post(InputEvent happened) => Stage.Current.Input.Post(happened);

    private void TakeButton(SDL_MouseButtonEvent reported)
    {
        if (!reported.down) lastRelease = reported;
        else if (IsEcho(reported)) return;
        var kind = reported.down ? InputKind.PointerPressed : InputKind.PointerReleased;
        Post(new InputEvent(kind, ToScreen(reported.x, reported.y), Button(reported.Button)));
    }

    // Under some window managers of X11 a click that takes no time arrives twice, and would undo what it switched.
    private bool IsEcho(SDL_MouseButtonEvent press) =>
        (press.Button, press.x, press.y) == (lastRelease.Button, lastRelease.x, lastRelease.y)
        && press.timestamp - lastRelease.timestamp < EchoNanoseconds;

    private static void TakeKey(SDL_KeyboardEvent reported)
    {
        var key = KeyOf(reported.key);
        // A held key repeats only where it edits a text: Escape must not go back twice.
        if (reported.repeat && key is not (Key.Backspace or Key.Delete or Key.Left or Key.Right)) return;
        Post(new InputEvent(reported.down ? InputKind.KeyPressed : InputKind.KeyReleased, Key: key));
    }

    private static Key KeyOf(SDL_Keycode code) => code switch
    {
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_LSHIFT or SDL_Keycode.SDLK_RSHIFT => Key.Shift,
        SDL_Keycode.SDLK_LCTRL or SDL_Keycode.SDLK_RCTRL => Key.Control,
        SDL_Keycode.SDLK_LGUI or SDL_Keycode.SDLK_RGUI => Key.Control,
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => (Key)(code - SDL_Keycode.SDLK_A + 'A'),
        < (SDL_Keycode)128 => (Key)code,
        _ => Key.None,
    };

    private static int Button(SDLButton button) => button switch
    {
        SDLButton.SDL_BUTTON_LEFT => 0,
        SDLButton.SDL_BUTTON_RIGHT => 1,
        SDLButton.SDL_BUTTON_MIDDLE => 2,
        _ => (int)button - 1,
    };

    // From the window's points, counted from the top, to pixels from the lower left of the part that the game fills.
    private Vector2 ToScreen(float x, float y)
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        var density = SDL_GetWindowPixelDensity(window);
        var picture = Screen.PlaceIn(width, height);
        return new Vector2(x * density - picture.Left, Screen.Height - (y * density - picture.Top));
    }
}
