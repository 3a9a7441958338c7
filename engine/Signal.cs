namespace Wordtug.Engine;

/// <summary>An event as its listeners see it: listening returns its own ending.</summary>
public interface ISignal<T> where T : Delegate
{
    IDisposable Listen(T listener);
}

/// <summary>An event that a static facade can hand out while the object that owns it keeps the listeners.</summary>
public sealed class Signal<T> : ISignal<T> where T : Delegate
{
    /// <summary>What the owner invokes; none while nobody listens.</summary>
    public T? Listeners { get; private set; }

    public IDisposable Listen(T listener)
    {
        Listeners = (T)Delegate.Combine(Listeners, listener);
        return new Ending(() => Listeners = (T?)Delegate.Remove(Listeners, listener));
    }
}
