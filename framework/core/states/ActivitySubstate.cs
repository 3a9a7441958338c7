namespace Trelvane.States;

/// <summary>Something runs that the player must wait for: Back does nothing.</summary>
public sealed class ActivitySubstate : SubState
{
    /// <summary>Begins an activity. Without a service for them nothing happens, and nobody is called.</summary>
    /// <param name="animated">Whether the covering window takes its time to appear.</param>
    /// <param name="success">Called when everything is blocked.</param>
    /// <param name="cancel">Called when it was left before that.</param>
    public static void Enter(bool animated = true, Action? success = null, Action? cancel = null) =>
        Core.GetService<IActivityService>()?.Enter(animated, Answer(success, cancel));

    /// <summary>Ends an activity; the counterpart of <see cref="Enter"/>.</summary>
    public static void Exit(bool animated = true, Action? success = null, Action? cancel = null) =>
        Core.GetService<IActivityService>()?.Exit(animated, Answer(success, cancel));

    public override void ProcessBackRequest() => Log.Info("ActivitySubstate blocking back requests during activity");

    protected override void BecameActive(IState? previousState) =>
        Log.InfoFormat("ActivitySubstate became active over '{0}'", previousState);

    private static Action<bool> Answer(Action? success, Action? cancel) =>
        succeeded => (succeeded ? success : cancel)?.Invoke();
}
