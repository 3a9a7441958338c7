namespace Trelvane.UI;

public interface IWindow : IUIElement
{
    /// <summary>The name by which the window service knows it.</summary>
    string Key { get; }
}

/// <summary>A window that knows itself what Back means while it has the focus.</summary>
public interface IBackRequestHandler
{
    void ProcessBackRequest();
}

/// <summary>Covers everything while something runs that the player must wait for.</summary>
public interface IActivityWindow : IWindow;

/// <summary>Covers everything while one state gives way to another.</summary>
public interface ILoadingWindow : IWindow;
