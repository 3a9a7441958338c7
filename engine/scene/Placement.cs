using System.Numerics;

namespace Wordtug.Engine;

/// <summary>Position, rotation and scale in the world.</summary>
public readonly record struct Pose(Vector3 Position, Quaternion Rotation, Vector3 Scale);

/// <summary>
/// Where an item is: a rectangle anchored in its parent's rectangle, turned and scaled about its pivot.
/// The y axis points up. Everything is worked out on demand, so it is right at any time of the frame.
/// </summary>
public sealed class Placement(SceneItem item)
{
    private Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f);
    private Vector2 anchoredPosition, sizeDelta;
    private float depth;
    private Quaternion rotation = Quaternion.Identity;
    private Vector3 scale = Vector3.One;

    private bool isFresh;
    private Vector2 size, position;
    private Matrix4x4 toWorld;

    /// <summary>The item that is placed.</summary>
    public SceneItem Item => item;

    /// <summary>Raised by every change of place, shape or scale, for those who keep finished pictures.</summary>
    internal int Version { get; private set; }

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }

    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    /// <summary>The point that the position tells and about which the item turns, as a share of its size.</summary>
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>The pivot's place, counted from the same point of the anchor rectangle.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => Set(ref anchoredPosition, value); }

    /// <summary>How much larger the rectangle is than its anchor rectangle.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>The lower left corner's offset from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - pivot * sizeDelta;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The upper right corner's offset from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + (Vector2.One - pivot) * sizeDelta;
        set => SetOffsets(OffsetMin, value);
    }

    public Vector2 Size
    {
        get { Refresh(); return size; }
        set => SizeDelta = value - (anchorMax - anchorMin) * ParentRect.Size;
    }

    /// <summary>The item's own rectangle, seen from its pivot.</summary>
    public Box Rect { get { Refresh(); return new Box(-pivot * size, size); } }

    public Vector3 LocalPosition
    {
        get { Refresh(); return new Vector3(position, depth); }
        set
        {
            Refresh();
            if (depth != value.Z) { depth = value.Z; Invalidate(); }
            AnchoredPosition += new Vector2(value.X, value.Y) - position;
        }
    }

    public Quaternion LocalRotation { get => rotation; set => Set(ref rotation, value); }

    /// <summary>Degrees about x, y and z; applied in the order z, x, y.</summary>
    public Vector3 LocalAngles { get => Angles.Of(rotation); set => LocalRotation = Angles.Rotation(value); }

    public Vector3 LocalScale { get => scale; set => Set(ref scale, value); }

    /// <summary>A factor on the scale that is the pointer's alone, so that it crosses no motion of the item.</summary>
    public float Swell { get; internal set => Set(ref field, value); } = 1;

    public Matrix4x4 ToWorldMatrix { get { Refresh(); return toWorld; } }

    public Vector3 Position
    {
        get => ToWorldMatrix.Translation;
        set => LocalPosition = Parent is { } parent ? parent.ToLocal(value) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? parent.Rotation * rotation : rotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Inverse(parent.Rotation) * value : value;
    }

    /// <summary>The product of all scales from the top down to here.</summary>
    public Vector3 WorldScale => Parent is { } parent ? parent.WorldScale * scale : scale;

    internal Pose WorldPose
    {
        get => new(Position, Rotation, WorldScale);
        set
        {
            Position = value.Position;
            Rotation = value.Rotation;
            var above = Parent?.WorldScale ?? Vector3.One;
            LocalScale = new Vector3(
                Share(value.Scale.X, above.X), Share(value.Scale.Y, above.Y), Share(value.Scale.Z, above.Z));
        }
    }

    private Placement? Parent => item.Parent?.Placement;

    private Box ParentRect => Parent?.Rect ?? default;

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, ToWorldMatrix);

    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(ToWorldMatrix, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;

    /// <summary>Sets both anchors, the pivot, place and size in one step.</summary>
    public void Anchor(Vector2 min, Vector2 max, Vector2 about, Vector2 place, Vector2 delta)
    {
        (anchorMin, anchorMax, pivot, anchoredPosition, sizeDelta) = (min, max, about, place, delta);
        Invalidate();
    }

    /// <summary>Covers the whole parent, less a margin.</summary>
    public void Fill(float margin = 0) =>
        Anchor(Vector2.Zero, Vector2.One, new Vector2(0.5f), Vector2.Zero, new Vector2(-2 * margin));

    internal void CopyFrom(Placement other)
    {
        Anchor(other.anchorMin, other.anchorMax, other.pivot, other.anchoredPosition, other.sizeDelta);
        (depth, rotation, scale) = (other.depth, other.rotation, other.scale);
    }

    // What is stale has only stale items below it, so the way down ends early.
    internal void Invalidate()
    {
        Version++;
        if (!isFresh) return;
        isFresh = false;
        foreach (var child in item.ChildSpan)
            child.Placement.Invalidate();
    }

    private static float Share(float whole, float part) => part == 0 ? 0 : whole / part;

    private void Set<T>(ref T field, T value) where T : struct, IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        Invalidate();
    }

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + pivot * sizeDelta;
    }

    private void Refresh()
    {
        if (isFresh) return;
        var outer = ParentRect;
        var anchorSize = (anchorMax - anchorMin) * outer.Size;
        size = anchorSize + sizeDelta;
        position = outer.Min + anchorMin * outer.Size + anchorSize * pivot + anchoredPosition;
        toWorld = Matrix4x4.CreateScale(scale * Swell) * Matrix4x4.CreateFromQuaternion(rotation)
            * Matrix4x4.CreateTranslation(position.X, position.Y, depth);
        if (Parent is { } parent) toWorld *= parent.ToWorldMatrix;
        isFresh = true;
    }
}
