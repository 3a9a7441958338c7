namespace Trelvane;

/// <summary>One cause that holds a semaphore, used like a flag: setting it twice holds once.</summary>
public sealed class Holder(Semaphore semaphore)
{
    public bool IsHolding
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            if (value) semaphore.Raise();
            else semaphore.Release();
        }
    }
}
