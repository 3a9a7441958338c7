using System.Numerics;

namespace Wordtug.Engine;

/// <summary>What a handler learns about the pointer. Positions are pixels from the lower left of the screen.</summary>
public sealed class PointerEvent
{
    /// <summary>0 is the left button, or a finger.</summary>
    public int Button { get; internal set; }
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>How far it moved since the last event.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 Scroll { get; internal set; }

    /// <summary>The camera that shows what was hit.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>What the pointer hits, the topmost first.</summary>
    public IReadOnlyList<SceneItem> Hits { get; internal set; } = [];

    /// <summary>The item that took the press.</summary>
    public SceneItem? Pressed { get; internal set; }

    /// <summary>The item that is being dragged.</summary>
    public SceneItem? Dragged { get; internal set; }
    public bool IsDragging { get; internal set; }

    /// <summary>Set on a potential drag: the drag begins at once, without a threshold.</summary>
    public bool DragsAtOnce { get; set; }

    /// <summary>The pointer's place on the plane of a rectangle, counted from its pivot.</summary>
    public Vector2 PositionIn(Placement placement)
    {
        var world = (Camera ?? Camera.Main)?.ScreenToWorld(Position) ?? new Vector3(Position, 0);
        var local = placement.ToLocal(world);
        return new Vector2(local.X, local.Y);
    }
}

public interface IPointerEnter { void OnPointerEnter(PointerEvent pointer); }

public interface IPointerExit { void OnPointerExit(PointerEvent pointer); }

public interface IPointerDown { void OnPointerDown(PointerEvent pointer); }

public interface IPointerUp { void OnPointerUp(PointerEvent pointer); }

/// <summary>Pressed and released on the same handler, without a drag that another one took.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent pointer); }

/// <summary>A press that may become a drag.</summary>
public interface IPotentialDrag { void OnPotentialDrag(PointerEvent pointer); }

public interface IBeginDrag { void OnBeginDrag(PointerEvent pointer); }

public interface IDrag { void OnDrag(PointerEvent pointer); }

public interface IEndDrag { void OnEndDrag(PointerEvent pointer); }

/// <summary>Something dragged was released here; comes before the end of the drag.</summary>
public interface IDrop { void OnDrop(PointerEvent pointer); }

public interface IScroll { void OnScroll(PointerEvent pointer); }

/// <summary>Enter or Space on the selected control.</summary>
public interface ISubmit { void OnSubmit(); }
