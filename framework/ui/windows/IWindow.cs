namespace Trelvane.UI;

public interface IWindow : IUIElement
{
    /// <summary>Carries the former and the new key.</summary>
    event Action<string, string>? KeyChanged;

    /// <summary>The name by which the window service knows it.</summary>
    string Key { get; }

    /// <summary>Windows of one group can be dropped together.</summary>
    string Group { get; }

    /// <summary>The scene that it came with; empty when the window service owns it.</summary>
    string SourceScene { get; }

    /// <summary>The canvas that it lies on; what is put on it after all windows is drawn above them.</summary>
    Canvas? Canvas { get; }

    /// <summary>Higher layers lie in front.</summary>
    int RenderLayer { get; }

    /// <summary>Orders the windows of one layer.</summary>
    int RenderOffset { get; }

    /// <summary>Hides the window and removes it from the history.</summary>
    void Drop();
}

/// <summary>A window that can have the focus.</summary>
public interface IFocusable : IWindow
{
    event Action? Focused;
    event Action? Unfocused;

    bool IsFocused { get; }
}

/// <summary>A window that Back returns to.</summary>
public interface IHistoryTrigger : IFocusable
{
    /// <summary>Whether the window can show while another one hides, if that one supports it too.</summary>
    bool SupportsSimultaneousTransition { get; }
}

/// <summary>A window that knows itself what Back means while it has the focus.</summary>
public interface IBackRequestHandler
{
    void ProcessBackRequest();
}

/// <summary>Covers everything while something runs that the player must wait for.</summary>
public interface IActivityWindow : IWindow;

/// <summary>Covers everything while one state gives way to another.</summary>
public interface ILoadingWindow : IWindow
{
    /// <summary>From 0 to 1, for what the window shows of it.</summary>
    float LoadingProgress { get; set; }
}
