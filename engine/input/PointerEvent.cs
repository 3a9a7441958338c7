using System.Numerics;

namespace Wordtug.Engine;

/// <summary>
/// What a handler learns about the pointer. Each button has one such object, which always tells the latest.
/// Positions are pixels from the lower left of the screen.
/// </summary>
public sealed class PointerEvent
{
    /// <summary>0 is the left button, or a finger.</summary>
    public int Button { get; internal init; }
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>How far it moved since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Steps of the wheel; y is positive when the content is to move down.</summary>
    public Vector2 Scroll { get; internal set; }

    /// <summary>The camera that shows what was hit; from a press to its release that of the press.</summary>
    public Camera? Camera => Canvas?.SeenBy;

    /// <summary>What the pointer hits now, the topmost first.</summary>
    public IReadOnlyList<SceneItem> Hits { get; internal init; } = [];

    /// <summary>The item that took the press.</summary>
    public SceneItem? Pressed { get; internal set; }

    /// <summary>The item that is being dragged.</summary>
    public SceneItem? Dragged { get; internal set; }
    public bool IsDragging => Dragged is not null;

    /// <summary>
    /// The item that took the drop, for the end of the drag; none when nothing took it or the drag was cut off.
    /// </summary>
    public SceneItem? DroppedOn { get; internal set; }

    /// <summary>
    /// For the end of the drag: the player did not let go, but the window lost the focus or the like.
    /// </summary>
    public bool IsCutOff { get; internal set; }

    /// <summary>Set on a potential drag: the drag begins at once, without a threshold.</summary>
    public bool DragsAtOnce { get; set; }

    internal Canvas? Canvas { get; set; }

    /// <summary>
    /// At the beginning of a drag: leaves it to the next item above that takes drags, if there is one.
    /// </summary>
    public void PassDragOn()
    {
        Dragged = Handlers.Nearest<IDrag>(Dragged?.Parent);
        Dragged.Send<IBeginDrag, PointerEvent>(this, static (handler, told) => handler.OnBeginDrag(told));
    }

    /// <summary>The pointer's place on the plane of a rectangle, counted from its pivot.</summary>
    public Vector2 PositionIn(Placement placement) =>
        Canvas is { } canvas && HitTest.TryFindPlace(placement, canvas.ScreenToWorld(Position), out var place)
            ? place : Vector2.Zero;
}
