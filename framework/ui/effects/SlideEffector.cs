using System.Numerics;

namespace Trelvane.Effects;

public enum SlideDirection
{
    Top = 0,
    TopRight = 1,
    Right = 2,
    BottomRight = 3,
    Bottom = 4,
    BottomLeft = 5,
    Left = 6,
    TopLeft = 7,
    Custom = 8,
}

public sealed class SlideEffectorData : EffectorData
{
    /// <summary>How far away it starts, unless it starts off the screen.</summary>
    public Vector2 offset;

    /// <summary>Where it comes from, when it starts off the screen.</summary>
    public SlideDirection direction;

    public Vector2 customDirectionVector;

    /// <summary>Starts just outside of the canvas.</summary>
    public bool offScreen;

    internal Vector2 Way => direction switch
    {
        SlideDirection.Top => new(0, 1),
        SlideDirection.TopRight => new(1, 1),
        SlideDirection.Right => new(1, 0),
        SlideDirection.BottomRight => new(1, -1),
        SlideDirection.Bottom => new(0, -1),
        SlideDirection.BottomLeft => new(-1, -1),
        SlideDirection.Left => new(-1, 0),
        SlideDirection.TopLeft => new(-1, 1),
        _ => customDirectionVector == Vector2.Zero ? Vector2.Zero : Vector2.Normalize(customDirectionVector),
    };

    internal override Effector AddTo(SceneItem item) => Add<SlideEffector, SlideEffectorData>(item, this);
}

/// <summary>
/// Slides an item in from elsewhere. An independent effect slides it away instead, unless it starts off the screen.
/// </summary>
public sealed class SlideEffector : TransformEffector<SlideEffectorData>
{
    private Vector2? origin;

    /// <summary>Works out anew where it starts, after its set-up, its place or its size has changed.</summary>
    public void Recalculate()
    {
        Transformation.Offset = Vector2.Zero;
        origin = Data.offScreen ? WayOut() : Data.offset;
    }

    public override void Reset()
    {
        if (origin is null) Recalculate();
        Transformation.Offset = origin!.Value;
    }

    protected override void Show(float share, bool isTransition)
    {
        if (origin is null) Recalculate();
        Transformation.Offset = origin!.Value * (isTransition || Data.offScreen ? 1 - share : share);
    }

    // As far as its rectangle must go to leave that of the canvas, in the units of its parent.
    private Vector2 WayOut()
    {
        if (Item.Parent is not { } parent || Item.GetAbove<Canvas>() is not { } canvas) return Vector2.Zero;
        var (own, screen) = (Bounds(Placement, parent.Placement), Bounds(canvas.Placement, parent.Placement));
        var way = Data.Way;
        return new Vector2(
            way.X * (way.X > 0 ? screen.Max.X - own.Min.X : own.Max.X - screen.Min.X),
            way.Y * (way.Y > 0 ? screen.Max.Y - own.Min.Y : own.Max.Y - screen.Min.Y));
    }

    private static Box Bounds(Placement placement, Placement seenFrom)
    {
        var rect = placement.Rect;
        var a = seenFrom.ToLocal(placement.ToWorld(new Vector3(rect.Min, 0)));
        var b = seenFrom.ToLocal(placement.ToWorld(new Vector3(rect.Max, 0)));
        var (min, max) = (Vector3.Min(a, b), Vector3.Max(a, b));
        return new Box(new Vector2(min.X, min.Y), new Vector2(max.X - min.X, max.Y - min.Y));
    }
}
