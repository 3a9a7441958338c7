namespace Trelvane.States;

/// <summary>Something runs that the player must wait for: Back does nothing.</summary>
public sealed class ActivitySubstate : SubState
{
    public override void ProcessBackRequest() => Log.Info("ActivitySubstate blocking back requests during activity");
}
