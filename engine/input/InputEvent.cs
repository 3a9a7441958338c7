using System.Numerics;

namespace Wordtug.Engine;

public enum InputKind
{
    PointerMoved,
    PointerPressed,
    PointerReleased,
    Scrolled,
    KeyPressed,
    KeyReleased,
    TextTyped,
    /// <summary>What is held down will not be reported as released: it ends here, without a click.</summary>
    Interrupted,
}

/// <summary>Keys by their codes; letters have the code of their capital.</summary>
public enum Key
{
    None = 0,
    Backspace = 8,
    Tab = 9,
    Enter = 13,
    Shift = 16,
    Control = 17,
    Escape = 27,
    Space = 32,
    Delete = 127,
    A = 65,
    B = 66,
    T = 84,
    W = 87,
    X = 88,
    Left = 1001,
    Right,
    Up,
    Down,
    Home,
    End,
}

/// <summary>
/// What the window, the headless host or a script reports. Positions are pixels from the lower left of the screen and
/// may lie outside it; a key that is held repeats its press.
/// </summary>
/// <param name="Position">For the wheel its steps; y is positive when the content is to move down.</param>
public readonly record struct InputEvent(
    InputKind Kind, Vector2 Position = default, int Button = 0, Key Key = Key.None, string Text = "");
