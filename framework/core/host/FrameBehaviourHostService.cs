/*
 * Ties the frame loop to callers that have no component of their own, through a HostFrameBehaviour
 * put on an item that survives scene changes. Initialize creates that host and Deinitialize
 * destroys it; between them the events, routines and delayed calls all run on it. Two dictionaries
 * map what a caller holds, an enumerator or a callback, to what really runs, so that it can be
 * stopped later. Outside that span, starting a routine yields null and subscribing throws.
 */
using System.Collections;
using Trelvane.FilteredLoggerConfigurator;

namespace Trelvane.Motor;

/// <summary>Runs routines and delayed calls on one item that outlives every scene.</summary>
[RequiredServices]
[InitializeAfterServices(typeof(ILoggerConfiguratorService))]
public sealed class FrameBehaviourHostService : CoreService, IFrameBehaviourHostService
{
    private readonly Dictionary<IEnumerator, IEnumerator> watched = [];
    private readonly Dictionary<Action, Routine> delayedCalls = [];
    private HostFrameBehaviour? behaviour;

    public event Action? FrameUpdate
    {
        // Adding goes through Running and throws without a host, while removing tolerates its
        // absence, so listeners may still unsubscribe after Deinitialize.
        add => Running.FrameUpdate += value;
        remove => behaviour?.FrameUpdate -= value;
    }

    public event Action? LateFrameUpdate
    {
        add => Running.LateFrameUpdate += value;
        remove => behaviour?.LateFrameUpdate -= value;
    }

    public event Action<bool>? ApplicationPause
    {
        add => Running.ApplicationPauseEvent += value;
        remove => behaviour?.ApplicationPauseEvent -= value;
    }

    public event Action<bool>? ApplicationFocus
    {
        add => Running.ApplicationFocusEvent += value;
        remove => behaviour?.ApplicationFocusEvent -= value;
    }

    public event Action? ApplicationQuit
    {
        add => Running.ApplicationQuitEvent += value;
        remove => behaviour?.ApplicationQuitEvent -= value;
    }

    public event Action? Disable
    {
        add => Running.DisableEvent += value;
        remove => behaviour?.DisableEvent -= value;
    }

    private HostFrameBehaviour Running =>
        behaviour ?? throw new InvalidOperationException("The frame host is not running; subscribe after the start.");

    public void InvokeAfterRealtime(Action? callback, float seconds) => CallAfter(Wait.RealSeconds(seconds), callback);

    public void InvokeAfter(Action? callback, float seconds) => CallAfter(Wait.Seconds(seconds), callback);

    public void CancelInvokeAfter(Action callback)
    {
        // Delegates are equal when target and method are equal, so a newly made delegate of the
        // same method finds the entry. Once the call has begun its entry is gone, and a cancel
        // only logs the warning.
        if (delayedCalls.Remove(callback, out var waiting)) behaviour?.StopRoutine(waiting);
        else Log.Warning("Could not find delegate. Impossible to cancel invokation.");
    }

    public Routine? StartRoutine(IEnumerator routine) => behaviour?.StartRoutine(routine);

    public Routine? StartRoutine(IEnumerator routine, Action<IEnumerator> finished)
    {
        if (behaviour is null) return null;
        var watching = RunThen(behaviour, routine, finished);
        // Entered before the start, because the first step runs inside the next call and may
        // already ask to stop the routine.
        watched[routine] = watching;
        return behaviour.StartRoutine(watching);
    }

    public void StopRoutine(IEnumerator routine)
    {
        // The watching one first, or it would take the stop for an end.
        if (watched.Remove(routine, out var watching)) behaviour?.StopRoutine(watching);
        behaviour?.StopRoutine(routine);
    }

    protected override void Initialize()
    {
        var item = new SceneItem("FrameBehaviourHost");
        item.SurviveSceneChanges();
        behaviour = item.Add<HostFrameBehaviour>();
        Utility.ThreadUtility.InvokeAwaitingCallbacks();
    }

    protected override void Deinitialize()
    {
        behaviour?.Item.Destroy();
        behaviour = null;
        watched.Clear();
        delayedCalls.Clear();
    }

    private void CallAfter(Wait delay, Action? callback)
    {
        if (callback is null) return;
        // The first step only reaches the wait, so the entry is stored before the callback can
        // run. Without a host nothing starts and the callback is dropped.
        if (StartRoutine(Calling()) is { } waiting) delayedCalls[callback] = waiting;

        IEnumerator Calling()
        {
            yield return delay;
            // Removed before the call: a callback that schedules itself again makes a new entry
            // under the same key, which a later removal would erase.
            delayedCalls.Remove(callback);
            callback();
        }
    }

    private IEnumerator RunThen(HostFrameBehaviour host, IEnumerator routine, Action<IEnumerator> finished)
    {
        // Waits here until the inner routine has ended, then forgets it and reports it.
        yield return host.StartRoutine(routine);
        watched.Remove(routine);
        finished(routine);
    }
}
