namespace Trelvane.UI;

/// <summary>Something that is shown and hidden as a whole.</summary>
public interface IUIElement
{
    event Action? Initialized;
    event Action? Deinitialized;
    event Action? Shown;
    event Action? Hidden;
    event Action? Enabled;
    event Action? Disabled;
    event Action? WillShow;
    event Action? WillHide;

    /// <summary>Whether the element takes input.</summary>
    bool IsEnabled { get; }

    bool IsShowing { get; }
    bool IsHiding { get; }

    /// <summary>Whether the element is completely shown, its transition over.</summary>
    bool IsVisible { get; }

    bool IsHidden { get; }
    bool IsInTransition { get; }

    /// <summary>Whether the element waits in the queue to be shown.</summary>
    bool IsRegisteredInShowQueue { get; }

    bool IsRegisteredInHideQueue { get; }

    /// <summary>Ranks elements: a stronger one keeps the focus.</summary>
    int HierarchyPower { get; }

    /// <summary>Shows the element in its turn; calls exactly one of the two callbacks, once.</summary>
    void Show(Action? shown = null, Action? cancelled = null);

    void ShowWithoutTransition(Action? shown = null, Action? cancelled = null);

    /// <summary>Hides the element in its turn; calls exactly one of the two callbacks, once.</summary>
    void Hide(Action? hidden = null, Action? cancelled = null);

    void HideWithoutTransition(Action? hidden = null, Action? cancelled = null);

    void Enable();

    void Disable();
}
