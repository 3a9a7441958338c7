using System.Numerics;

namespace Wordtug.Engine;

/// <summary>
/// Clicks and drags as a player does. Every move is a sequence of steps: null for a frame that it takes, or a text that
/// says why it could not be done.
/// </summary>
public sealed class Hands(Host host)
{
    private const int FramesAcross = 12;

    // In shares of the screen's height. A press takes some frames, and the button must not slip away from under it.
    private const float FurthestInFrame = 0.004f;

    private readonly List<Key> heldKeys = [];
    private Vector2 pointer;
    private bool isPressing;

    private static InputSystem Input => Stage.Current.Input;

    /// <summary>Presses a button as soon as it is there, works and stands still.</summary>
    public IEnumerable<string?> Click(string button, string? within = null)
    {
        foreach (var step in Hold(button, within)) yield return step;
        yield return null;
        LetGo();
        yield return null;
    }

    /// <summary>Presses a button in the same way and keeps it down.</summary>
    public IEnumerable<string?> Hold(string button, string? within = null)
    {
        SceneItem? target = null;
        var place = new Vector2(float.NaN);
        var waiting = host.Until(
            () => (target = Sight.FindButton(button, within)) is not null && StandsStill() && IsReady(target),
            Patience.Seconds,
            () => target is null ? $"There is no button '{button}'." : $"'{button}' is disabled, covered or moving.");
        foreach (var step in waiting) yield return step;
        while (Input.IsTooSoonAt(place)) yield return null;
        Move(place);
        Press();
        yield return null;

        bool StandsStill()
        {
            var before = place;
            place = Sight.CentreOf(target);
            return Vector2.Distance(before, place) < FurthestInFrame * Screen.Height;
        }
    }

    /// <summary>
    /// Presses at the first place, moves through the others and lets go. Places are pixels of the screen.
    /// </summary>
    public IEnumerable<string?> Drag(params Vector2[] places)
    {
        Move(places[0]);
        Press();
        yield return null;
        foreach (var place in places[1..])
        {
            var from = pointer;
            for (var i = 1; i <= FramesAcross; i++)
            {
                Move(Vector2.Lerp(from, place, i / (float)FramesAcross));
                yield return null;
            }
        }
        LetGo();
        yield return null;
    }

    public IEnumerable<string?> Press(Key key)
    {
        Input.Post(new InputEvent(InputKind.KeyPressed, Key: key));
        yield return null;
        Input.Post(new InputEvent(InputKind.KeyReleased, Key: key));
        yield return null;
    }

    public IEnumerable<string?> Hold(Key key)
    {
        heldKeys.Add(key);
        Input.Post(new InputEvent(InputKind.KeyPressed, Key: key));
        yield return null;
    }

    /// <summary>Lets go of whatever is held.</summary>
    public IEnumerable<string?> Release()
    {
        foreach (var key in heldKeys)
            Input.Post(new InputEvent(InputKind.KeyReleased, Key: key));
        heldKeys.Clear();
        if (isPressing) LetGo();
        yield return null;
    }

    public IEnumerable<string?> Type(string text)
    {
        foreach (var character in text.EnumerateRunes())
        {
            Input.Post(new InputEvent(InputKind.TextTyped, Text: character.ToString()));
            yield return null;
        }
    }

    private static bool IsReady(SceneItem button) =>
        button.Get<Control>() is not { IsInteractable: false } and not { IsClickable: false, showsHand: true }
        && button.Get<PriceTag>() is not { TakesPress: false }
        && Sight.IsFree(button);

    private void Move(Vector2 place)
    {
        pointer = place;
        Input.Post(new InputEvent(InputKind.PointerMoved, place));
    }

    private void Press()
    {
        isPressing = true;
        Input.Post(new InputEvent(InputKind.PointerPressed, pointer));
    }

    private void LetGo()
    {
        isPressing = false;
        Input.Post(new InputEvent(InputKind.PointerReleased, pointer));
    }
}
