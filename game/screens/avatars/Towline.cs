using System.Numerics;

namespace Wordtug.Screens;

/// <summary>A rope that flies out from a tug to a lifebuoy.</summary>
public sealed class Towline : FrameBehaviour
{
    public const float FlyingSeconds = 0.35f;

    private const int Steps = 24;

    // Seen from its lifebuoy, from the middle of its way and from the tug, on the tug's left.
    private static readonly Vector2 grip = new(-50, -132), high = new(-130, -330), low = new(-90, 86);

    public Rope rope = null!;

    /// <summary>The other end of the tug, seen from this item: for what lies on that side.</summary>
    public Vector2 bow;

    public void ThrowTo(Vector3 world)
    {
        var (x, y) = (Placement.ToLocal(world).X, Placement.ToLocal(world).Y);
        var isOnTheRight = x > 0.6f * bow.X;
        var (start, side) = isOnTheRight ? (bow, new Vector2(-1, 1)) : (Vector2.Zero, Vector2.One);
        var place = new Vector2(x, y);
        var (goal, bend, sag) = (place + grip * side, place + high * side, new Vector2(x, start.Y) + low * side);
        rope.StopTweens();
        rope.Item.IsActive = true;
        Motion.Number(0, 1, FlyingSeconds, share => Draw(start, sag, bend, goal, share))
            .Ease(Easing.OutCubic).OwnedBy(rope);
    }

    private void Draw(Vector2 start, Vector2 sag, Vector2 bend, Vector2 goal, float share)
    {
        rope.points.Clear();
        for (var i = 0; i <= Steps; i++)
        {
            var t = share * i / Steps;
            var rest = 1 - t;
            rope.points.Add(rest * rest * rest * start + 3 * rest * rest * t * sag + 3 * rest * t * t * bend
                + t * t * t * goal);
        }
        rope.Redraw();
    }
}
