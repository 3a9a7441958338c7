/*
 * Carries an element through a drag and tells listeners of each stage. OnBeginDrag records the
 * parent and place, then moves the item to the DragLayer; OnDrag follows the pointer; OnEndDrag
 * only restores touches and raises the signal. The item stays in the layer unless a slot, a
 * listener or a derived class gives it a parent, for which RevertDrag and RevertDragImmediately
 * use the recorded place.
 */
using System.Numerics;

namespace Wordtug.Cards;

/// <summary>An element that follows the pointer above all windows while it is dragged.</summary>
public class DragRectTransform : FrameBehaviour, IBeginDrag, IDrag, IEndDrag, IPointerClick, IClickable
{
    public bool canBeDragged = true, canBeDropped = true;
    public float cancelAnimDuration = 0.1f;

    public static ISignal<Action<DragRectTransform>> BeginDragging => Signals.Began;

    public static ISignal<Action<DragRectTransform>> Dragging => Signals.Moved;

    public static ISignal<Action<DragRectTransform>> EndDragging => Signals.Ended;

    public static ISignal<Action<DragRectTransform>> Clicked => Signals.Clicked;

    public virtual bool IsClickable => true;

    /// <summary>What is carried.</summary>
    public Placement rectTransform => Placement;

    /// <summary>What catches the touches.</summary>
    public Graphic graphic => field ??= Item.Get<Graphic>()
        ?? throw new InvalidOperationException($"'{Item.Name}' needs a graphic to be dragged by.");

    /// <summary>Its parent before the drag.</summary>
    public SceneItem? lastParent { get; protected set; }

    /// <summary>Its anchored position before the drag.</summary>
    public Vector2 basePosition { get; protected set; }

    /// <summary>The slot that it lies in; none while it is dragged.</summary>
    public DropRectTransform? parentDrop => Item.GetAbove<DropRectTransform>();

    /// <summary>
    /// The signals belong to the current stage and are shared by its draggable elements, so
    /// listeners tell them apart by the argument.
    /// </summary>
    private static State Signals => Stage.Current.Own<State>();

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        if (!canBeDragged) return;
        // A glide still running would go on moving the element against the pointer. The parent and
        // position must then be recorded before Move changes both.
        rectTransform.StopTweens();
        (lastParent, basePosition) = (Item.Parent, rectTransform.AnchoredPosition);
        DragLayer.Move(Item, DragLayer.Item);
        // The element lies under the pointer, so while it caught touches it would cover the slot
        // below it.
        graphic.catchesTouches = false;
        // Raised last, so listeners find the element already in the layer and its former parent
        // recorded.
        Signals.Began.Listeners?.Invoke(this);
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (!canBeDragged) return;
        SetDraggedPosition(pointer);
        Signals.Moved.Listeners?.Invoke(this);
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        if (!canBeDragged) return;
        graphic.catchesTouches = true;
        Signals.Ended.Listeners?.Invoke(this);
    }

    /// <summary>
    /// Clicks are reported even while canBeDragged is off.
    /// </summary>
    public virtual void OnPointerClick(PointerEvent pointer) => Signals.Clicked.Listeners?.Invoke(this);

    /// <summary>Glides back to where the drag began.</summary>
    public virtual void RevertDrag()
    {
        // Without a recorded parent there is nowhere to return to, so the element stays where it
        // is.
        if (lastParent is null) return;
        rectTransform.StopTweens();
        // Move keeps the place on the screen, so the glide starts where the element was let go.
        // The target is relative to the old parent, which must therefore be set first.
        DragLayer.Move(Item, lastParent);
        rectTransform.MoveAnchoredTo(basePosition, cancelAnimDuration).Ease(Easing.Linear).InRealTime();
    }

    public void RevertDragImmediately()
    {
        if (lastParent is null) return;
        rectTransform.StopTweens();
        // The place on the screen need not be kept here, as the recorded position overwrites it.
        // The element becomes the first child of its parent.
        Item.SetParent(lastParent);
        (Item.SiblingIndex, rectTransform.AnchoredPosition) = (0, basePosition);
    }

    protected override void OnCreated() => basePosition = rectTransform.AnchoredPosition;

    protected virtual void SetDraggedPosition(PointerEvent pointer)
    {
        // Without a camera the element stays put for this event, though Dragging is still raised.
        if (pointer.Camera is not null)
            rectTransform.Position = rectTransform.ToWorld(new Vector3(pointer.PositionIn(rectTransform), 0));
    }

    private sealed class State
    {
        public readonly Signal<Action<DragRectTransform>> Began = new(), Moved = new(), Ended = new(), Clicked = new();
    }
}
