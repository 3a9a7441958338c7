/*
 * Turns the overridden frame hooks and the application's static events into plain events that the
 * service can offer. It listens to AppEvents only between OnActivated and OnDeactivated, and
 * passes listeners on through Guard.Each.
 */
namespace Trelvane.Motor;

/// <summary>Passes the frame loop's hooks on to <see cref="FrameBehaviourHostService"/>.</summary>
public sealed class HostFrameBehaviour : FrameBehaviour
{
    public event Action? FrameUpdate;
    public event Action? LateFrameUpdate;
    public event Action<bool>? ApplicationPauseEvent;
    public event Action<bool>? ApplicationFocusEvent;
    public event Action? ApplicationQuitEvent;
    public event Action? DisableEvent;

    protected override void OnActivated()
    {
        AppEvents.Paused += RaisePause;
        AppEvents.FocusChanged += RaiseFocus;
        AppEvents.Quitting += RaiseQuit;
    }

    protected override void OnFrame() => Guard.Each(FrameUpdate, listener => listener());

    protected override void OnLateFrame() => Guard.Each(LateFrameUpdate, listener => listener());

    protected override void OnDeactivated()
    {
        // Must mirror OnActivated: a handler left on the static events would keep this object
        // reachable and go on raising its events after deactivation.
        AppEvents.Paused -= RaisePause;
        AppEvents.FocusChanged -= RaiseFocus;
        AppEvents.Quitting -= RaiseQuit;
        // Raised last, when pause, focus and quit are already detached.
        Guard.Each(DisableEvent, listener => listener());
    }

    private void RaisePause(bool isPaused) => Guard.Each(ApplicationPauseEvent, listener => listener(isPaused));

    private void RaiseFocus(bool hasFocus) => Guard.Each(ApplicationFocusEvent, listener => listener(hasFocus));

    private void RaiseQuit() => Guard.Each(ApplicationQuitEvent, listener => listener());
}
