using System.Numerics;

namespace Wordtug.Screens;

/// <summary>A rope that flies out from a tug to a lifebuoy.</summary>
public sealed class Towline : FrameBehaviour
{
    public const float FlyingSeconds = 0.35f;

    private const int Steps = 24;

    // Seen from its lifebuoy, from the middle of its way and from the tug.
    private static readonly Vector2 grip = new(-50, -132), high = new(-130, -330), low = new(-90, 86);

    public Rope rope = null!;

    public void ThrowTo(Vector3 world)
    {
        var place = new Vector2(Placement.ToLocal(world).X, Placement.ToLocal(world).Y);
        var (goal, bend, sag) = (place + grip, place + high, low with { X = place.X + low.X });
        rope.StopTweens();
        rope.Item.IsActive = true;
        Motion.Number(0, 1, FlyingSeconds, share => Draw(sag, bend, goal, share))
            .Ease(Easing.OutCubic).OwnedBy(rope);
    }

    private void Draw(Vector2 sag, Vector2 bend, Vector2 goal, float share)
    {
        rope.points.Clear();
        for (var i = 0; i <= Steps; i++)
        {
            var t = share * i / Steps;
            var rest = 1 - t;
            rope.points.Add(3 * rest * rest * t * sag + 3 * rest * t * t * bend + t * t * t * goal);
        }
        rope.Redraw();
    }
}
