namespace Trelvane.States;

/// <summary>What the events of a blueprint can do with states.</summary>
public static class StateCommands
{
    public static void SwitchState(string identifier) => Core.States.SwitchState(identifier);

    public static void EnterSubstate(string key) => Core.States.EnterSubstate(key);
}
