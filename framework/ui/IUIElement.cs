namespace Trelvane.UI;

/// <summary>Something that is shown and hidden as a whole.</summary>
public interface IUIElement
{
    bool IsVisible { get; }

    /// <summary>Shows it in its turn; calls exactly one of the two back, once.</summary>
    void Show(Action? shown = null, Action? cancelled = null);

    void ShowWithoutTransition(Action? shown = null, Action? cancelled = null);

    /// <summary>Hides it in its turn; calls exactly one of the two back, once.</summary>
    void Hide(Action? hidden = null, Action? cancelled = null);

    void HideWithoutTransition(Action? hidden = null, Action? cancelled = null);
}
