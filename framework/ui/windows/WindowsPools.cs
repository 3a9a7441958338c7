/*
 * Hands out and takes back copies of windows without a list of pools: a pool hangs on the Pool
 * property of its origin, and its copies point to the same one. A request finds that pool or makes
 * it on the spot, under one inactive parent that survives scene changes, so Initialize must run
 * before the first pool is made.
 */
namespace Trelvane.UI.Internal;

internal sealed class WindowsPools : IWindowsPools
{
    private const string PoolsParentName = "CoreWindowsPools";

    // Inactive, so that neither an origin nor a free copy is ever drawn.
    private SceneItem? poolsParent;

    public void Initialize()
    {
        poolsParent = new SceneItem(PoolsParentName) { IsActive = false };
        poolsParent.SurviveSceneChanges();
    }

    public void Deinitialize()
    {
        poolsParent?.Destroy();
        poolsParent = null;
    }

    public IWindow GetPooledWindowInstance(IWindow origin) => GetOrCreateWindowPool(origin).GetInstance();

    public void ReleasePooledWindow(IWindow window)
    {
        if (window is Window { IsInstance: true }) GetWindowPool(window)?.ReleaseInstance(window);
        else GetWindowPool(window)?.RemovePool();
    }

    public IWindowPool? GetWindowPool(IWindow window) => (window as Window)?.Pool;

    /// <summary>
    /// A copy already points to its pool, so asking with a copy gives that pool, not a second one.
    /// An IWindow that is no Window ends in the ArgumentException of RegisterPooledWindow.
    /// </summary>
    public IWindowPool GetOrCreateWindowPool(IWindow window) => GetWindowPool(window) ?? RegisterPooledWindow(window);

    /// <summary>Gives a pool to a window that has none.</summary>
    public IWindowPool RegisterPooledWindow(IWindow origin) => origin switch
    {
        Window { Pool: null } window =>
            window.Pool = new WindowPool(window, new SceneItem($"{window.Item.Name} Pool", poolsParent)),
        Window => throw new ArgumentException("WindowPool with the same origin window is already registered. "
            + $"Type of origin window: {origin.GetType().FullName}, key of origin window: {origin.Key}."),
        _ => throw new ArgumentException("WindowPool works only with Window class type."),
    };
}
