using Trelvane;

namespace Wordtug.Screens;

/// <summary>
/// Answers the press of an impatient player: if it meets no button, time flies until the window in front has unfolded.
/// Nothing is left out, so whoever hurries ends up where the patient do.
/// </summary>
public sealed class Hurry : FrameBehaviour
{
    private const float Haste = 12;

    // Until a player has seen what came up.
    private const float ReactionSeconds = 0.6f;

    private IUnfolding? hurried;
    private double blindUntil;

    /// <summary>Time flies or did so just now: who clicks on cannot mean what has come up meanwhile.</summary>
    public static bool IsBlind => Seat<Hurry>.Taken is { } hurry && GameTime.RealNow < hurry.blindUntil;

    private static InputSystem Input => Stage.Current.Input;

    private static bool IsPressed => (Input.Touch == TouchPhase.Began && !Input.IsOverClickable)
        || Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space) || Input.WasPressed(Key.Escape);

    protected override void OnCreated() => Seat<Hurry>.Taken = this;

    // After all that moves, so that what follows begins at its usual pace.
    protected override void OnLateFrame()
    {
        var unfolding = Core.UI.GetCurrentFocusedWindow() as IUnfolding is { IsUnfolding: true } front ? front : null;
        if (IsPressed) hurried = unfolding;
        if (hurried != unfolding) hurried = null;
        GameTime.Haste = hurried is null ? 1 : Haste;
        if (hurried is not null || (IsBlind && Input.Touch == TouchPhase.Began))
            blindUntil = GameTime.RealNow + ReactionSeconds;
    }
}
