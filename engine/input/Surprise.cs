using System.Numerics;

namespace Wordtug.Engine;

/// <summary>
/// Knows whether a button came up under the resting pointer while the hand was busy: then nobody can have meant it yet.
/// Whoever moved there has seen it, and whoever rested has waited for it. A <see cref="PriceTag"/> protects those who
/// moved, too.
/// </summary>
internal sealed class Surprise
{
    // So long after a press a hand may press again without looking; after a turn of the wheel the eye is quicker.
    private const double PressSeconds = 1.1, TurnSeconds = 0.4;

    // Whoever has moved since the last press looks at the place, and only needs the time to hold back.
    private const float SecondsToHoldBack = 0.3f;

    // A hand trembles, and a finger that comes down again misses its last place. In shares of the screen's width.
    private const float Tremble = 0.02f, Miss = 0.06f;

    private SceneItem? button;
    private Vector2 place, pressedPlace, watchedPlace;
    private bool isAwaited;
    private double cameUpAt = double.NegativeInfinity, busyUntil = double.NegativeInfinity;

    private float SecondsNeeded => Math.Min(
        button?.Get<ButtonControl>()?.secondsToSee ?? ButtonControl.UsualSecondsToSee,
        isAwaited ? SecondsToHoldBack : float.PositiveInfinity);

    /// <summary>Whether a click at this place would meet what nobody can have seen.</summary>
    public bool IsAt(Vector2 position) =>
        GameTime.SeenNow < busyUntil
        && GameTime.SeenNow < cameUpAt + SecondsNeeded
        && AreClose(position, place, Miss);

    /// <summary>Follows what a click would meet.</summary>
    public void Watch(SceneItem? found, Vector2 position)
    {
        var hasMoved = position != watchedPlace;
        watchedPlace = position;
        var isPressed = AreClose(position, pressedPlace);
        var isNew = found != button;
        button = found;
        // Who presses in the frame of the movement has not looked, unless it leads elsewhere.
        if (hasMoved && !AreClose(position, place, position == pressedPlace ? Miss : Tremble))
            cameUpAt = double.NegativeInfinity;
        if (hasMoved || !isNew) return;
        (place, cameUpAt, isAwaited) = (position, GameTime.SeenNow, !isPressed);
    }

    public void NotePress(Vector2 position) =>
        (pressedPlace, busyUntil) = (position, GameTime.SeenNow + PressSeconds);

    public void NoteTurn() => busyUntil = Math.Max(busyUntil, GameTime.SeenNow + TurnSeconds);

    private static bool AreClose(Vector2 a, Vector2 b, float share = Tremble) =>
        Vector2.Distance(a, b) < share * Screen.Width;
}
