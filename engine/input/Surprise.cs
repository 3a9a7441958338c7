using System.Numerics;

namespace Wordtug.Engine;

/// <summary>
/// Knows whether a button came up under the resting pointer while the hand was busy: then nobody can have meant it yet.
/// Whoever moved there has seen it, and whoever rested has waited for it.
/// </summary>
internal sealed class Surprise
{
    // For what takes clicks without being a button.
    private const float SecondsToSee = 1;

    // So long after a press a hand may press again without looking; after a turn of the wheel the eye is quicker.
    private const double PressSeconds = 1.1, TurnSeconds = 0.4;

    // A hand trembles. In shares of the screen's width.
    private const float Tremble = 0.02f;

    private SceneItem? button;
    private Vector2 place;
    private double cameUpAt = double.NegativeInfinity, busyUntil = double.NegativeInfinity;

    /// <summary>Whether a click at this place would meet what nobody can have seen.</summary>
    public bool IsAt(Vector2 position) =>
        GameTime.UnhurriedNow < busyUntil
        && GameTime.UnhurriedNow < cameUpAt + (button?.Get<ButtonControl>()?.secondsToSee ?? SecondsToSee)
        && Vector2.Distance(position, place) < Tremble * Screen.Width;

    /// <summary>Follows what a click would meet.</summary>
    /// <param name="hasMoved">The pointer came to it, and not it to the pointer.</param>
    public void Watch(SceneItem? found, Vector2 position, bool hasMoved)
    {
        if (found?.Get<Control>()?.InvitesWhile?.Invoke() == false) found = null;   // it shows no button yet
        if (found == button) return;
        button = found;
        if (!hasMoved) (place, cameUpAt) = (position, GameTime.UnhurriedNow);
    }

    public void NotePress() => busyUntil = GameTime.UnhurriedNow + PressSeconds;

    public void NoteTurn() => busyUntil = Math.Max(busyUntil, GameTime.UnhurriedNow + TurnSeconds);
}
