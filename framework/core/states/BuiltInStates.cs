namespace Trelvane.States;

/// <summary>The state before the first configured one, and after the last.</summary>
public sealed class CoreInitState : State
{
    public CoreInitState() => Identifier = "CoreInit";

    public override void ProcessBackRequest() { }
}

/// <summary>The state when none is configured, or the last one was left.</summary>
public sealed class CoreIdleState : State
{
    public CoreIdleState() => Identifier = "CoreIdle";
}

/// <summary>Stands in for the active state during a switch, so that Back does nothing.</summary>
public sealed class CoreTransitionState : State
{
    public CoreTransitionState() => Identifier = "CoreTransition";

    public override void ProcessBackRequest() { }
}
