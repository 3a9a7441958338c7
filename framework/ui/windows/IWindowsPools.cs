namespace Trelvane.UI;

/// <summary>The copies of the windows that can be on the screen several times at once.</summary>
public interface IWindowsPools
{
    void Initialize();

    /// <summary>Destroys every pool, with its origin and its free copies.</summary>
    void Deinitialize();

    /// <summary>A copy that nobody uses, ready to be shown; it returns by itself when it is hidden.</summary>
    IWindow GetPooledWindowInstance(IWindow origin);

    /// <summary>Takes a copy back; an origin goes with all its copies.</summary>
    void ReleasePooledWindow(IWindow window);

    /// <summary>The pool of an origin or of one of its copies; none for other windows.</summary>
    IWindowPool? GetWindowPool(IWindow window);

    IWindowPool GetOrCreateWindowPool(IWindow window);
}

/// <summary>The copies of one window.</summary>
public interface IWindowPool
{
    /// <summary>The one that was taken last is at the end.</summary>
    IReadOnlyList<IWindow> InstancesInUse { get; }

    IWindow GetInstance();

    void ReleaseInstance(IWindow instance);

    /// <summary>Makes copies in advance until so many wait.</summary>
    void Populate(int count);

    /// <summary>Destroys the origin and all copies.</summary>
    void RemovePool();
}
