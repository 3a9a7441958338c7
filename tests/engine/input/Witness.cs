/*
 * Records pointer callbacks as text, so that a test can compare what happened with a list of
 * lines. Each callback passes a word to See, which puts the item's name before it; DragWitness
 * adds the drag callbacks to the same list.
 */
namespace Wordtug.Tests;

/// <summary>Writes down the pointer events that reach its item.</summary>
public class Witness : FrameBehaviour, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, IDrop
{
    /// <summary>
    /// Settable, so several witnesses can be given one list, which then shows the order of events
    /// across items.
    /// </summary>
    public List<string> Seen { get; set; } = [];

    public void OnPointerEnter(PointerEvent pointer) => See("enter");

    public void OnPointerExit(PointerEvent pointer) => See("exit");

    public void OnPointerDown(PointerEvent pointer) => See("down");

    public void OnPointerUp(PointerEvent pointer) => See("up");

    public void OnPointerClick(PointerEvent pointer) => See("click");

    public void OnDrop(PointerEvent pointer) => See($"drop of {pointer.Dragged?.Name}");

    protected void See(string what) => Seen.Add($"{Item.Name} {what}");
}

/// <summary>A witness that takes drags too.</summary>
public sealed class DragWitness : Witness, IBeginDrag, IDrag, IEndDrag
{
    public void OnBeginDrag(PointerEvent pointer) => See("begins");

    public void OnDrag(PointerEvent pointer) => See("drags");

    public void OnEndDrag(PointerEvent pointer) =>
        See(pointer.DroppedOn is { } taker ? $"ends on {taker.Name}" : "ends");
}
