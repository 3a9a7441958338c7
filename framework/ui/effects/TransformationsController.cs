using System.Numerics;

namespace Trelvane.Effects.Internal;

/// <summary>
/// Adds up what several effectors do to the place, the angle and the size of one item, around where the game put it.
/// </summary>
public sealed class TransformationsController : FrameBehaviour
{
    // Whoever moves the item further than this gives it a new place; the effectors go on around that one.
    private const float Rounding = 0.05f;

    private readonly List<Transformation> parts = [];
    private Vector2 place, assignedPlace;
    private Quaternion rotation;
    private Vector3 scale;

    /// <summary>Adds a transformation for one effector of the item.</summary>
    public static Transformation Join(SceneItem item)
    {
        var controller = item.Get<TransformationsController>();
        if (controller is null)
        {
            controller = item.Add<TransformationsController>();
            controller.FullRecache();
        }
        var part = new Transformation(controller);
        controller.parts.Add(part);
        return part;
    }

    /// <summary>Forgets what an effector did to the item.</summary>
    public void Unregister(Transformation part)
    {
        if (parts.Remove(part)) Apply();
    }

    /// <summary>Takes the item as it is now for the state that the effectors work around.</summary>
    public void FullRecache()
    {
        place = assignedPlace = Placement.AnchoredPosition;
        (rotation, scale) = (Placement.LocalRotation, Placement.LocalScale);
    }

    /// <summary>
    /// Moves the item under another parent without moving it on the screen; the effectors go on there. Moved by others
    /// in the middle of an effect, it would keep what the effect had done to it.
    /// </summary>
    public void Reparent(SceneItem? parent)
    {
        FollowGame();
        (Placement.AnchoredPosition, Placement.LocalRotation, Placement.LocalScale) = (place, rotation, scale);
        Item.SetParent(parent, keepWorld: true);
        FullRecache();
        Apply();
    }

    internal void Move()
    {
        FollowGame();
        var sum = place;
        foreach (var part in parts)
            sum += part.Offset;
        Placement.AnchoredPosition = assignedPlace = sum;
    }

    internal void Turn()
    {
        var product = rotation;
        foreach (var part in parts)
            product *= part.Rotation;
        Placement.LocalRotation = product;
    }

    internal void Resize()
    {
        var product = scale;
        foreach (var part in parts)
            product *= part.Scale;
        Placement.LocalScale = product;
    }

    /// <summary>Takes a size in place of the one that the game gave it.</summary>
    internal void Resize(Vector3 absolute)
    {
        scale = absolute;
        Resize();
    }

    private void Apply()
    {
        Move();
        Turn();
        Resize();
    }

    private void FollowGame()
    {
        var now = Placement.AnchoredPosition;
        if (Vector2.Distance(now, assignedPlace) >= Rounding) place = now;
    }
}

/// <summary>What one effector does to its item.</summary>
public sealed class Transformation(TransformationsController controller)
{
    public Vector2 Offset
    {
        get;
        set
        {
            field = value;
            controller.Move();
        }
    }

    public Quaternion Rotation
    {
        get;
        set
        {
            field = value;
            controller.Turn();
        }
    } = Quaternion.Identity;

    public Vector3 Scale
    {
        get;
        set
        {
            field = value;
            controller.Resize();
        }
    } = Vector3.One;

    /// <summary>Sets the size itself, which the scales of others multiply.</summary>
    public void SetAbsoluteScale(Vector3 value) => controller.Resize(value);
}
