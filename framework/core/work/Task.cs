namespace Trelvane.Worker;

/// <summary>One piece of work that may take several frames. It says itself when it is done.</summary>
public abstract class Task
{
    public enum State
    {
        Idle,
        Running,
        Succeded,
        Failed,
        Aborted,
    }

    public State CurrentState { get; private set; }

    public bool IsFinished => CurrentState > State.Running;

    /// <summary>Begins the work. <see cref="Success"/> or <see cref="Fail"/> must follow, now or later.</summary>
    public virtual void Execute() => CurrentState = State.Running;

    /// <summary>Called in place of <see cref="Execute"/> when the task is not valid or another one undid it.</summary>
    public virtual void Abort() => CurrentState = State.Aborted;

    public virtual bool IsValidTask() => true;

    /// <summary>Whether this task, run right after the other, would undo it.</summary>
    public abstract bool WouldCancel(Task other);

    public abstract bool IsTheSameAs(Task other);

    public void Success() => CurrentState = State.Succeded;

    public void Fail() => CurrentState = State.Failed;
}
