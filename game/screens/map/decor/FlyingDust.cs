/*
 * Picks a closed round of random points once, at creation. Each activation then starts the flight
 * anew, from wherever the decoration is to the first point.
 */
using System.Collections;
using System.Numerics;

namespace Wordtug.Screens;

/// <summary>Lets a decoration drift over random waypoints, round and round.</summary>
public sealed class FlyingDust : FrameBehaviour
{
    private const int Width = 350;
    private const float Height = 250;

    public int numberOfWaypoints;

    /// <summary>Despite its name the speed, in units a second.</summary>
    public float flyingDuration = 1;

    public IReadOnlyList<Vector2> waypoints { get; private set; } = [];

    protected override void OnCreated()
    {
        // Below two the list stays empty, so Fly ends at once and the decoration keeps its place.
        if (numberOfWaypoints < 2) return;
        var (level, dice) = (Placement.AnchoredPosition.Y, Dice.Looks);
        Vector2[] points =
        [
            .. Enumerable.Range(1, numberOfWaypoints - 1)
                .Select(_ => new Vector2(dice.Range(-Width, Width), dice.Range(level - Height, level + Height))),
        ];
        // Repeating the first point closes the round: 4 waypoints are three random ones and the
        // repeat.
        waypoints = [.. points, points[0]];
    }

    protected override void OnActivated() => StartRoutine(Fly());

    protected override void OnDeactivated() => Placement.StopTweens();

    private IEnumerator Fly()
    {
        while (waypoints.Count > 0)
            foreach (var point in waypoints)
            {
                // Measured from the present place, so 100 units at speed 50 take 2 seconds,
                // however far apart the points lie.
                var seconds = Vector2.Distance(Placement.AnchoredPosition, point) / flyingDuration;
                Placement.MoveAnchoredTo(point, seconds).Ease(Easing.InOutQuad);
                yield return Wait.Seconds(seconds);
            }
    }
}
