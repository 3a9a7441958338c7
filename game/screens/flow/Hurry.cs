using Trelvane;
using Trelvane.Networking;
using Wordtug.Tutorials;

namespace Wordtug.Screens;

/// <summary>
/// Answers the press of an impatient player: if it meets no button, time flies until the window in front has unfolded.
/// Nothing is left out, so whoever hurries ends up where the patient do.
/// </summary>
public sealed class Hurry : FrameBehaviour
{
    private const float Haste = 12;

    // The other half of a double click on a button is no impatience.
    private const double DoubleClickSeconds = 0.5;

    private IUnfolding? hurried;
    private double buttonPressedAt = double.NegativeInfinity;

    private static InputSystem Input => Stage.Current.Input;

    // An advert, the owl and a rival who still waits keep their own time.
    private static bool MayHurry => !Input.IsTaken && Owl.Step is null && !Networking.hasConnection;

    private bool IsPressed =>
        (Input.Touch == TouchPhase.Began && GameTime.SeenNow > buttonPressedAt + DoubleClickSeconds)
        || Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space) || Input.WasPressed(Key.Escape);

    // Who comes back wants to see the rest.
    protected override void OnCreated() => AppEvents.Paused += _ => Pursue(null);

    // After all that moves, so that what follows begins at its usual pace.
    protected override void OnLateFrame()
    {
        if (Input.Touch == TouchPhase.Began && Input.IsOverClickable) buttonPressedAt = GameTime.SeenNow;
        var front = Core.UI.GetCurrentFocusedWindow() as IUnfolding;
        var unfolding = front is { IsUnfolding: true } && MayHurry ? front : null;
        if (IsPressed || hurried != unfolding) Pursue(IsPressed ? unfolding : null);
    }

    private void Pursue(IUnfolding? window)
    {
        hurried = window;
        GameTime.Haste = window is null ? 1 : Haste;
    }
}
