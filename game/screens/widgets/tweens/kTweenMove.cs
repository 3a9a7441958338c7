using System.Numerics;

namespace kTweenData;

/// <summary>Moves an item to a place, or after another item.</summary>
public sealed class kTweenMove() : kTweenElement(eElementType.Move)
{
    public Vector3 startPosition, endPosition;
    public bool useLocalPosition;
    public Placement? componentToMove;

    /// <summary>The item to follow; when it is gone, the way ends where it was last.</summary>
    public Placement? target;

    public static Vector3 PlaceOf(Placement placement, bool isLocal) =>
        isLocal ? placement.LocalPosition : placement.Position;

    public override void ClearAnimation()
    {
        base.ClearAnimation();
        target = componentToMove = null;
    }

    public override bool SetProgress()
    {
        if (componentToMove is not { Item.IsDestroyed: false }) return true;
        if (target is not null) startPosition = PlaceOf(componentToMove, useLocalPosition);
        if (target is { Item.IsDestroyed: false }) endPosition = PlaceOf(target, useLocalPosition);
        var place = Vector3.Lerp(startPosition, endPosition, t);
        if (useLocalPosition) componentToMove.LocalPosition = place;
        else componentToMove.Position = place;
        return false;
    }
}
