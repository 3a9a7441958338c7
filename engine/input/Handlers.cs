namespace Wordtug.Engine;

public interface IPointerEnter { void OnPointerEnter(PointerEvent pointer); }

public interface IPointerExit { void OnPointerExit(PointerEvent pointer); }

public interface IPointerDown { void OnPointerDown(PointerEvent pointer); }

/// <summary>The press ended, or became a drag that another item took.</summary>
public interface IPointerUp { void OnPointerUp(PointerEvent pointer); }

/// <summary>Pressed and released on the same handler, without a drag that another one took.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent pointer); }

/// <summary>Turns the pointer into a hand while it would answer a press.</summary>
public interface IClickable { bool IsClickable { get; } }

/// <summary>A press that may become a drag.</summary>
public interface IPotentialDrag { void OnPotentialDrag(PointerEvent pointer); }

/// <summary>Comes to the item that takes the drag, which is the nearest one with an <see cref="IDrag"/>.</summary>
public interface IBeginDrag { void OnBeginDrag(PointerEvent pointer); }

public interface IDrag { void OnDrag(PointerEvent pointer); }

public interface IEndDrag { void OnEndDrag(PointerEvent pointer); }

/// <summary>Something dragged was released here; comes before the end of the drag.</summary>
public interface IDrop { void OnDrop(PointerEvent pointer); }

public interface IScroll { void OnScroll(PointerEvent pointer); }

/// <summary>Enter or Space on the selected control.</summary>
public interface ISubmit { void OnSubmit(); }

/// <summary>Learns that its item became the selected one, or no longer is.</summary>
public interface ISelected { void OnSelected(bool isSelected); }

/// <summary>Is offered each key before everyone else, while its item is selected or takes all input.</summary>
public interface IKeyPress { void OnKeyPress(KeyPress press); }

/// <summary>A key that went down, or repeats because it is held.</summary>
public sealed class KeyPress(Key key)
{
    public Key Key => key;

    /// <summary>Set by a handler, so that the key does nothing else.</summary>
    public bool IsUsed { get; set; }
}

/// <summary>Takes typed text while its item is selected.</summary>
public interface ITextTyped { void OnTextTyped(string text); }

internal static class Handlers
{
    /// <summary>The nearest item, from a hit upwards, with a working component that handles a kind of event.</summary>
    public static SceneItem? Nearest<T>(SceneItem? hit) where T : class
    {
        for (var item = hit; item is not null; item = item.Parent)
            for (var i = 0; i < item.Components.Count; i++)
                if (item.Components[i] is T && item.Components[i].IsWorking) return item;
        return null;
    }

    /// <summary>Calls all components of an item that handle a kind; one that fails stops no other.</summary>
    public static void Send<T, TEvent>(this SceneItem? item, TEvent told, Action<T, TEvent> call) where T : class
    {
        for (var i = 0; i < item?.Components.Count; i++)
        {
            var component = item.Components[i];
            if (component is not T handler || !component.IsWorking) continue;
            try
            {
                call(handler, told);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, component);
            }
        }
    }
}
