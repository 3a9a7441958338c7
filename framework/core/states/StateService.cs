/*
 * Runs the state machine: one full state at the bottom of a stack, with sub-states on it. Requests
 * to switch or enter pass CanChange, fetch the state and start a routine without waiting for it;
 * ProcessSwitch replaces the full state, ProcessEntry adds a sub-state, and ProcessShutDown ends
 * with a switch back to an init state. The stack holds who is active and whether a change is under
 * way, while the loader handles resources and scenes and reports into the progress tracker that it
 * shares with the switch. StartUp puts the first state in place, and callers learn how a change
 * ends through callbacks and events.
 */
using System.Collections;
using Trelvane.FilteredLoggerConfigurator;
using Trelvane.Motor;

namespace Trelvane.States;

/// <summary>Refuses requests that come at the wrong time, and carries out the others step by step.</summary>
[RequiredServices(typeof(IFrameBehaviourHostService))]
[InitializeAfterServices(typeof(ILoggerConfiguratorService))]
public sealed class StateService : AsyncCoreService, IStateService
{
    // Of the progress of a switch.
    private const float OldScenesShare = 0.3f, NewScenesShare = 0.4f, SubstatesShare = 0.3f;

    private readonly OperationsProgressTracker operationsProgressTracker;
    private readonly StateStack stack = new();
    private readonly ConfigReader config = new();
    private readonly LoadedStates states;
    private readonly StateLoader loader;
    /// <summary>
    /// Also serves as the flag for a shutdown under way: it is non-null from the first ShutDown
    /// call until the old state is gone.
    /// </summary>
    private Action? shutDownCallbacks;

    public StateService()
    {
        states = new LoadedStates(config);
        operationsProgressTracker = new OperationsProgressTracker(
            progress => Guard.Each(ProgressChangedTo, listener => listener(progress)),
            () => Guard.Each(OperationCompleted, listener => listener()));
        loader = new StateLoader(config, states, operationsProgressTracker);
    }

    public event Action? StartSucceeded;
    public event Action<float>? ProgressChangedTo;
    public event Action? OperationCompleted;

    public event StateSwitchAction? ActiveStateWillChange
    {
        add => stack.ActiveWillChange += value;
        remove => stack.ActiveWillChange -= value;
    }

    public event StateSwitchAction? ActiveStateChanged
    {
        add => stack.ActiveChanged += value;
        remove => stack.ActiveChanged -= value;
    }

    public event Action? ScenesWereUpdated
    {
        add => loader.ScenesWereUpdated += value;
        remove => loader.ScenesWereUpdated -= value;
    }

    public event Action? StateWasLoaded
    {
        add => loader.StateWasLoaded += value;
        remove => loader.StateWasLoaded -= value;
    }

    public IState? Active => stack.Active;
    public IState? CurrentState => stack.Current;
    /// <summary>
    /// Empty while a switch runs, although CurrentState still gives the old state until the new one
    /// is in place.
    /// </summary>
    public IReadOnlyList<IState> StateStack => stack.States;
    public bool IsStarted { get; private set; }
    public bool IsShuttingDown => shutDownCallbacks is not null;
    public bool IsSwitchingState => stack.IsChanging;
    public float Progress => operationsProgressTracker.Progress;

    public void StartUp()
    {
        if (IsStarted)
        {
            Log.Warning("States Service already started. Redundant StartUp call.");
            return;
        }
        var scenes = Stage.Current.Scenes;
        var firstScene = scenes.Active.Path;
        Log.InfoFormat("Starting Core state machine. Current scene: '{0}'", firstScene);
        scenes.Active = Core.Scene;
        IsStarted = true;
        if (config.ConfigNode.initialState is not { Length: > 0 } initial)
        {
            StartIdle();
            return;
        }
        Log.InfoFormat("Initializing state machine with state ('{1}') for scene '{0}'.", firstScene, initial);
        // The init state marks this as the first switch: ProcessSwitch then shows any loading
        // window without transition and preloads the sub-states that always stay.
        stack.StartWith(new CoreInitState());
        SwitchState(initial, null, LoadingWindowBehaviour.Default);
        StartSucceeded?.Invoke();
    }

    public void ShutDown(Action finished)
    {
        if (!IsStarted)
        {
            Log.Warning("State machine cannot be shut down while it is not started.");
            finished();
            return;
        }
        // Read before the callback is added, since adding it makes IsShuttingDown true. Later
        // callers only join the list and are called back together with the first.
        var isFirst = !IsShuttingDown;
        shutDownCallbacks += finished;
        if (isFirst) StateLoader.Run(ProcessShutDown);
        else Log.Warning("State machine is already shutting down. Redundant call.");
    }

    public void SwitchState(string identifier, Action<IState>? finished, LoadingWindowBehaviour loadingWindow)
    {
        if (!CanChange($"switch state to '{identifier}'") || states.Get(identifier) is not { } next) return;
        Begin(next, loadingWindow, finished);
    }

    public T? SwitchState<T>(Action<T>? finished, LoadingWindowBehaviour loadingWindow) where T : class, IState
    {
        // The key comes from the config, and the instance must be a T as well; any miss returns
        // null, and finished is not called.
        if (!CanChange($"switch state to '{typeof(T).FullName}'")
            || config.GetStateKey(typeof(T)) is not { } key
            || states.Get(key) is not { } next || next is not T found) return null;
        Begin(next, loadingWindow, _ => finished?.Invoke(found));
        return found;
    }

    public void ReloadCurrentState(LoadingWindowBehaviour loadingWindow, Action<IState>? finished)
    {
        if (!CanChange("switch state")) return;
        // A reload frees scenes first, because the state would otherwise lock its own scenes again
        // before the update: with no other holder the count goes 1, 0, 1 and nothing is unloaded.
        // This way one update runs at 0 and removes them, and a second one loads them anew.
        if (stack.Active is not { } current || current is SubState)
            Log.Error("Can't reload state, as the current active state is a substate");
        else
            Begin(current, loadingWindow, finished, freesScenesFirst: true);
    }

    public void EnterSubstate(string key, Action<ISubState>? leaving)
    {
        if (CanChange("enter substate") && states.GetSubstate(key) is { } substate) Enter(substate, leaving);
    }

    public T? EnterSubstate<T>(Action<T>? leaving) where T : class, ISubState => EnterSubstateOf(leaving);

    public void EnterState(string identifier, Action<IState>? finished, LoadingWindowBehaviour loadingWindow)
    {
        if (config.HasSubstate(identifier)) EnterSubstate(identifier, finished);
        else SwitchState(identifier, finished, loadingWindow);
    }

    public T? EnterState<T>(Action<T>? finished, LoadingWindowBehaviour loadingWindow) where T : class, IState =>
        typeof(T).IsSubclassOf(typeof(SubState)) ? EnterSubstateOf(finished) : SwitchState(finished, loadingWindow);

    public void UnloadSubstate(string key) => UnloadSubstate(states.FindSubstate(key));

    public void UnloadSubstate(ISubState? substate)
    {
        if (substate is not SubState unwanted)
        {
            if (substate is not null)
                Log.ErrorFormat("Invalid substate type. Substate has to be of type '{0}'", typeof(SubState).FullName);
            return;
        }
        // A sub-state that is still on the stack leaves before its resources go. Its scenes are
        // then updated at once, without waiting for the next switch to do it.
        if (stack.States.Contains(unwanted)) unwanted.Leave();
        StateLoader.Run(() => loader.UnloadSubstateNow(unwanted));
    }

    public void ExitCurrentState()
    {
        if (!CanChange("exit state")) return;
        if (stack.Active is SubState substate) substate.Leave();
        else if (stack.Active is not null) Begin(new CoreIdleState(), LoadingWindowBehaviour.ForceShow);
    }

    public void ExitState(string identifier)
    {
        if (stack.Active?.Identifier == identifier) ExitCurrentState();
        else Log.ErrorFormat("Cannot exit inactive State '{0}'", identifier);
    }

    public void ExitState(IState state)
    {
        if (stack.States.Contains(state)) ExitState(state.Identifier);
    }

    public void ExitState<T>() where T : class, IState
    {
        // The last match is the one nearest the top, yet it too must be the active one to be
        // exited.
        if (CanChange($"exit state '{typeof(T).Name}'") && stack.States.OfType<T>().LastOrDefault() is { } state)
            ExitState(state);
    }

    /// <summary>
    /// In a switch the transition state is active and gets the request, so neither the old nor the
    /// new state reacts.
    /// </summary>
    public void ProcessBackRequest() => stack.Active?.ProcessBackRequest();

    protected override void Initialize(Action<bool> finished) => finished(true);

    protected override void Deinitialize(Action finished)
    {
        states.DropAll();
        finished();
    }

    private void StartIdle()
    {
        Log.Warning("Could not resolve state identifier for startup. The initial state key is not set in the config.");
        var idle = new CoreIdleState();
        // The idle state is put in place without a switch, so nothing is loaded and TellChanged
        // has to inform the listeners, with a fresh init state as the previous one.
        stack.StartWith(idle);
        StartSucceeded?.Invoke();
        stack.TellChanged(new CoreInitState(), idle);
    }

    private bool CanChange(string wish)
    {
        if (!stack.IsChanging && !IsShuttingDown) return true;
        Log.ErrorFormat("Can't {0}, because is currently in state switching progress", wish);
        return false;
    }

    private T? EnterSubstateOf<T>(Action<T>? leaving) where T : class, IState
    {
        if (!CanChange("enter substate") || config.GetSubstateKey(typeof(T)) is not { } key
            || states.GetSubstate(key) is not { } substate || substate is not T found) return null;
        Enter(substate, _ => leaving?.Invoke(found));
        return found;
    }

    private void Enter(SubState substate, Action<ISubState>? leaving)
    {
        substate.Join(stack, leaving);
        // Marks the change before the routine starts, so that a second request is refused from
        // here on. EndEntry lifts it.
        stack.BeginEntry();
        StateLoader.Run(() => ProcessEntry(substate));
    }

    private IEnumerator ProcessEntry(SubState substate)
    {
        var isCovered = substate.SubstateData.showLoadingWindow;
        if (isCovered) yield return StateLoader.Run(() => LoadingScreen.Show(isAtOnce: false));
        // Run logs a failed step and goes on, so EndEntry is still reached; otherwise IsChanging
        // would stay true and CanChange would refuse later requests.
        yield return StateLoader.Run(() => loader.LoadSubstate(substate));
        if (isCovered) LoadingScreen.Hide();
        stack.EndEntry(substate);
    }

    private void Begin(
        State next, LoadingWindowBehaviour loadingWindow, Action<IState>? finished = null,
        bool freesScenesFirst = false)
    {
        Log.InfoFormat("Will switch state to '{0}'.", next.Identifier);
        StateLoader.Run(() => ProcessSwitch(next, loadingWindow, finished, freesScenesFirst));
    }

    private IEnumerator ProcessSwitch(
        State next, LoadingWindowBehaviour loadingWindow, Action<IState>? finished, bool freesScenesFirst)
    {
        var last = stack.BeginSwitch();
        var progress = operationsProgressTracker.RegisterOperation();
        var isFirst = last is CoreInitState;
        var isForced = loadingWindow == LoadingWindowBehaviour.ForceShow;
        // Only Default asks the next state's data; ForceShow covers the switch regardless, and
        // ForceDontShow does not.
        var isCovered = isForced || (loadingWindow == LoadingWindowBehaviour.Default && next.Data.showLoadingWindow);
        if (isCovered) yield return StateLoader.Run(() => LoadingScreen.Show(isAtOnce: isFirst));
        freesScenesFirst |= last is { Data.releaseScenesBeforeLoadingNewState: true };
        stack.Leave(last, next);
        var updatesScenes = last is not null && freesScenesFirst;
        // The share is used up when the next operation registers, so it is set only if Unload will
        // update scenes. Otherwise the 0.3 is advanced directly, and 0.3 + 0.4 + 0.3 still makes
        // 1.
        if (updatesScenes) operationsProgressTracker.NextSuboperationMagnitude = OldScenesShare;
        if (last is not null) yield return StateLoader.Run(() => loader.Unload(last, next, freesScenesFirst));
        if (!updatesScenes) progress.Advance(OldScenesShare);
        // This only releases the scenes of the sub-states; the update in LoadScenes unloads them,
        // after the next state has locked its own. A scene that both use goes from 1 to 0 to 1 and
        // stays loaded.
        yield return StateLoader.Run(() => loader.UnloadSubstates(next));
        operationsProgressTracker.NextSuboperationMagnitude = NewScenesShare;
        yield return StateLoader.Run(() => loader.LoadScenes(next));
        if (!freesScenesFirst) last?.SendUnloaded();   // only now are its scenes gone
        yield return StateLoader.Run(() => loader.Load(next));
        operationsProgressTracker.NextSuboperationMagnitude = SubstatesShare;
        yield return StateLoader.Run(() => loader.PreloadSubstates(next, isFirst));
        if (isCovered && (isForced || next.Data.automaticallyHideLoadingWindow)) LoadingScreen.Hide();
        // Unregistered before EndSwitch, which lifts IsChanging and calls listeners: a switch that
        // they begin must register as a new root, not nest in this finished one.
        operationsProgressTracker.UnregisterOperation(progress);
        stack.EndSwitch(last, next);
        finished?.Invoke(next);
    }

    private IEnumerator ProcessShutDown()
    {
        while (stack.IsChanging) yield return null;
        var behaviour = config.ConfigNode.showLoadingWindowOnShutdown
            ? LoadingWindowBehaviour.ForceShow : LoadingWindowBehaviour.ForceDontShow;
        // Calls ProcessSwitch directly, because CanChange refuses requests during a shutdown.
        yield return StateLoader.Run(() => ProcessSwitch(new CoreInitState(), behaviour, null, freesScenesFirst: true));
        IsStarted = false;
        var listeners = shutDownCallbacks;
        // Cleared before the calls, so that a listener may call StartUp again: its SwitchState
        // passes CanChange only once IsShuttingDown is false.
        shutDownCallbacks = null;
        Guard.Each(listeners, listener => listener());
    }
}
