namespace Trelvane.States;

/// <summary>The base of every sub-state.</summary>
public abstract class SubState : State, ISubState
{
    public event Action<ISubState>? WillLeave;
    public event Action<ISubState>? WillAbort;

    public virtual void Leave() => WillLeave?.Invoke(this);

    /// <summary>A change of the state below took it away.</summary>
    protected virtual void Aborted() { }

    internal void Abort()
    {
        Guard.Each(WillAbort, hearer => hearer(this));
        Guard.Each<Action>(Aborted, hook => hook());
    }
}
