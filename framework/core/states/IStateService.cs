namespace Trelvane.States;

/// <summary>
/// The application's state machine. A change that is asked for while another one runs is refused with a log line.
/// </summary>
[ServiceTypeKey("servicesFacade/servicesConfig/stateServiceType", "Trelvane.States.StateService")]
[ServiceInitializationConfiguration(FailCoreInitializationOnServiceInitializationFail = true)]
public interface IStateService : IAsyncCoreService
{
    /// <summary>The first state has been asked for.</summary>
    event Action? StartSucceeded;

    event StateSwitchAction? ActiveStateWillChange;
    event StateSwitchAction? ActiveStateChanged;

    /// <summary>At least one scene was loaded.</summary>
    event Action? ScenesWereUpdated;

    event Action? StateWasLoaded;

    /// <summary>Progress of what is being loaded, from 0 to 1.</summary>
    event Action<float>? ProgressChangedTo;

    event Action? OperationCompleted;

    /// <summary>The state that gets Back: the top of the stack, or a placeholder during a switch.</summary>
    IState? Active { get; }

    /// <summary>The state at the bottom, whatever stands on it.</summary>
    IState? CurrentState { get; }

    /// <summary>The bottom first.</summary>
    IReadOnlyList<IState> StateStack { get; }

    bool IsStarted { get; }
    bool IsShuttingDown { get; }
    bool IsSwitchingState { get; }
    float Progress { get; }

    /// <summary>Enters the initial state.</summary>
    void StartUp();

    /// <summary>Leaves all states, then calls back.</summary>
    void ShutDown(Action finished);

    /// <summary>Replaces the current state; calls back when the new one is active.</summary>
    void SwitchState(
        string identifier, Action<IState>? finished = null,
        LoadingWindowBehaviour loadingWindow = LoadingWindowBehaviour.Default);

    T? SwitchState<T>(
        Action<T>? finished = null, LoadingWindowBehaviour loadingWindow = LoadingWindowBehaviour.Default)
        where T : class, IState;

    /// <summary>Puts a sub-state on top; calls back when it is about to leave by itself.</summary>
    void EnterSubstate(string key, Action<ISubState>? leaving = null);

    T? EnterSubstate<T>(Action<T>? leaving = null) where T : class, ISubState;

    /// <summary>Enters the sub-state of that key, or else switches to the state of that identifier.</summary>
    void EnterState(
        string identifier, Action<IState>? finished = null,
        LoadingWindowBehaviour loadingWindow = LoadingWindowBehaviour.Default);

    T? EnterState<T>(
        Action<T>? finished = null, LoadingWindowBehaviour loadingWindow = LoadingWindowBehaviour.Default)
        where T : class, IState;

    /// <summary>Drops a loaded sub-state with its scenes.</summary>
    void UnloadSubstate(string key);

    void UnloadSubstate(ISubState? substate);

    /// <summary>Leaves, unloads, loads and enters the current state again.</summary>
    void ReloadCurrentState(
        LoadingWindowBehaviour loadingWindow = LoadingWindowBehaviour.Default, Action<IState>? finished = null);

    /// <summary>Leaves the state on top.</summary>
    void ExitCurrentState();

    void ExitState(string identifier);

    void ExitState(IState state);

    void ExitState<T>() where T : class, IState;

    void ProcessBackRequest();
}
