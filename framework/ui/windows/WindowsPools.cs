namespace Trelvane.UI.Internal;

internal sealed class WindowsPools : IWindowsPools
{
    public IWindow GetPooledWindowInstance(IWindow origin) => GetWindowPool(origin)?.GetInstance()
        ?? throw new ArgumentException($"Could not create window pool for origin window with key: {origin.Key}.");

    public void ReleasePooledWindow(IWindow window)
    {
        if (window is Window { IsInstance: true }) GetWindowPool(window)?.ReleaseInstance(window);
        else GetWindowPool(window)?.RemovePool();
    }

    public IWindowPool? GetWindowPool(IWindow window) => (window as Window)?.Pool;
}
