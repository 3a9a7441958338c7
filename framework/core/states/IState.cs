namespace Trelvane.States;

/// <summary>What the application is busy with: it is always in one state.</summary>
public interface IState
{
    event Action? Created;
    event Action? Destroyed;
    event Action? Loaded;
    event Action? Unloaded;

    /// <summary>Carries the state before this one.</summary>
    event Action<IState?>? Entered;

    /// <summary>Carries the state after this one.</summary>
    event Action<IState?>? Exited;

    /// <summary>The state is on top now; carries the one that was.</summary>
    event Action<IState?>? Activated;

    /// <summary>The state is no longer on top; carries the one that is going to be.</summary>
    event Action<IState?>? Deactivated;

    /// <summary>The key in the configuration.</summary>
    string Identifier { get; }

    bool HasResourcesLoaded { get; }

    /// <summary>The player pressed Back while this state was on top.</summary>
    void ProcessBackRequest();
}

/// <summary>A state on top of another one, which goes on when this one leaves.</summary>
public interface ISubState : IState
{
    /// <summary>The sub-state is about to leave by itself.</summary>
    event Action<ISubState>? WillLeave;

    /// <summary>The sub-state is about to be aborted by a change of the state below.</summary>
    event Action<ISubState>? WillAbort;

    void Leave();

    /// <summary>Tells the sub-state that a change of the state below removes it.</summary>
    void Abort();

    /// <summary>The last step of <see cref="Abort"/>.</summary>
    void Aborted();

    /// <summary>A hook for whoever ends the sub-state from outside; the framework never calls it.</summary>
    void WillTerminate();
}

/// <summary>Carries the previous and the new state.</summary>
public delegate void StateSwitchAction(IState? previous, IState? next);

public enum LoadingWindowBehaviour
{
    /// <summary>As the configuration of the new state says.</summary>
    Default = 0,
    ForceShow = 1,
    ForceDontShow = 2,
}

/// <summary>The moment that an observer's configuration names.</summary>
public enum StateEvent
{
    StateChange = 0,
    SceneLoad = 1,
    StateLoad = 2,
}
