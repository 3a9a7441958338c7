namespace Wordtug.Engine;

/// <summary>Values of items that change together, under a name.</summary>
public sealed class MotionClip
{
    public string name = "";
    public bool loops;

    /// <summary>The clip that follows when this one is over; none leaves everything as it stands.</summary>
    public string? next;

    public List<MotionTrack> tracks = [];

    internal float Seconds =>
        tracks.Select(track => track.curve.keys is [.., var last] ? last.time : 0).DefaultIfEmpty().Max();
}

/// <summary>What a track changes: places and angles are added to how the item stands, the others multiply it.</summary>
public enum MotionValue
{
    X, Y, Angle, Scale, ScaleX, ScaleY, Alpha,
}

/// <summary>One value of one item over time.</summary>
public sealed class MotionTrack
{
    public SceneItem item = null!;
    public MotionValue value;
    public Curve curve = new();

    private float rest;

    internal void Begin() => rest = Value;

    internal void Show(float time)
    {
        var now = curve.At(time);
        Value = value <= MotionValue.Angle ? rest + now : rest * now;
    }

    internal void End() => Value = rest;

    private float Value
    {
        get => value switch
        {
            MotionValue.X => item.Placement.AnchoredPosition.X,
            MotionValue.Y => item.Placement.AnchoredPosition.Y,
            MotionValue.Angle => item.Placement.LocalAngles.Z,
            MotionValue.Scale or MotionValue.ScaleX => item.Placement.LocalScale.X,
            MotionValue.ScaleY => item.Placement.LocalScale.Y,
            _ => item.Get<CanvasGroup>()?.Alpha ?? item.Get<Graphic>()?.Color.a ?? 1,
        };
        set
        {
            var placement = item.Placement;
            switch (this.value)
            {
                case MotionValue.X:
                    placement.AnchoredPosition = placement.AnchoredPosition with { X = value };
                    break;
                case MotionValue.Y:
                    placement.AnchoredPosition = placement.AnchoredPosition with { Y = value };
                    break;
                case MotionValue.Angle:
                    placement.LocalAngles = placement.LocalAngles with { Z = value };
                    break;
                case MotionValue.Scale:
                    placement.LocalScale = new(value, value, 1);
                    break;
                case MotionValue.ScaleX:
                    placement.LocalScale = placement.LocalScale with { X = value };
                    break;
                case MotionValue.ScaleY:
                    placement.LocalScale = placement.LocalScale with { Y = value };
                    break;
                case MotionValue.Alpha when item.Get<CanvasGroup>() is { } group:
                    group.Alpha = value;
                    break;
                case MotionValue.Alpha when item.Get<Graphic>() is { } graphic:
                    graphic.Color = graphic.Color.WithAlpha(value);
                    break;
            }
        }
    }
}
