namespace Trelvane;

/// <summary>Counts how many want something blocked. No lock between threads: it is for the main thread only.</summary>
public sealed class Semaphore
{
    public event Action? Unlocked;

    public event Action? Locked;

    /// <summary>How many hold the semaphore. Writing it raises no event.</summary>
    public int Value { get; set; }

    public bool IsLocked => Value != 0;

    public bool IsUnlocked => Value == 0;

    public void Raise()
    {
        if (Value++ == 0) Locked?.Invoke();
    }

    public void Release()
    {
        if (Value == 0)
            Exceptions.Throw(new InvalidOperationException("Semaphore exception: Value is 0 when trying to release"));
        else if (--Value == 0)
            Unlocked?.Invoke();
    }

    /// <summary>Holds the semaphore until the returned ending.</summary>
    public IDisposable Hold()
    {
        Raise();
        return new Ending(Release);
    }
}
