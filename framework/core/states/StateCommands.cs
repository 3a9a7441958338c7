namespace Trelvane.States;

/// <summary>What the events of a blueprint can do with states.</summary>
public static class StateCommands
{
    public static void SwitchState(string identifier) => Core.States.SwitchState(identifier);

    public static void SwitchState(StateParam parameter) => SwitchState(parameter.state);

    public static void EnterSubstate(string key) => Core.States.EnterSubstate(key);

    public static void EnterSubstate(SubStateParam parameter) => EnterSubstate(parameter.subState);
}

/// <summary>Names the state beside a control that switches to it.</summary>
public sealed class StateParam : EventParameterComponent
{
    public string state = "";
}

/// <summary>Names the sub-state beside a control that enters it.</summary>
public sealed class SubStateParam : EventParameterComponent
{
    public string subState = "";
}
