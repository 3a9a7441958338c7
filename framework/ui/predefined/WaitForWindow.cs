namespace Trelvane.UI;

/// <summary>Shows a window. A routine that yields it goes on when the window is there, or nobody shows it.</summary>
public sealed class WaitForWindowShow : IPending
{
    private readonly IWindow? window;

    public WaitForWindowShow(IWindow? window)
    {
        this.window = window;
        window?.Show();
    }

    public WaitForWindowShow(string key) : this(Core.UI.GetWindow(key)) { }

    public bool IsPending =>
        window.IsAlive() && !window.IsVisible && (window.IsShowing || window.IsRegisteredInShowQueue);
}

/// <summary>Hides a window. A routine that yields it goes on when the window is gone, or nobody hides it.</summary>
public sealed class WaitForWindowHide : IPending
{
    private readonly IWindow? window;

    public WaitForWindowHide(IWindow? window)
    {
        this.window = window;
        window?.Hide();
    }

    public WaitForWindowHide(string key) : this(Core.UI.GetWindow(key)) { }

    public bool IsPending =>
        window.IsAlive() && !window.IsHidden && (window.IsHiding || window.IsRegisteredInHideQueue);
}
