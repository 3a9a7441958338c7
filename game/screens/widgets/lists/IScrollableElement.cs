namespace Wordtug.Screens;

/// <summary>A view that shows one entry of a <see cref="ScrollableList"/> at a time.</summary>
public abstract class IScrollableElement : FrameBehaviour
{
    /// <summary>Shows an entry; beyond the ends of the list there is none, and the view shows nothing.</summary>
    public abstract void DisplayValue(object? entry);
}

/// <summary>A view that wants to hear when it enters and leaves a <see cref="SelectorFrame"/>.</summary>
public interface ISelectableElement
{
    void OnSelect();

    void OnUnselect();
}
