using System.Numerics;

namespace Wordtug.Engine;

/// <summary>A line through points that can be walked at an even speed.</summary>
internal sealed class Track
{
    private const int StepsBetweenPoints = 20;

    private readonly List<Vector3> steps = [];
    private readonly List<float> lengths = [0];

    public Track(IReadOnlyList<Vector3> points, bool isStraight)
    {
        steps.Add(points[0]);
        for (var i = 0; i < points.Count - 1; i++)
            if (isStraight) Add(points[i + 1]);
            else
                for (var step = 1; step <= StepsBetweenPoints; step++)
                    Add(Between(points, i, (float)step / StepsBetweenPoints));
    }

    public Vector3 At(float share)
    {
        var length = Math.Clamp(share, 0, 1) * lengths[^1];
        var next = lengths.BinarySearch(length);
        if (next < 0) next = ~next;
        if (next == 0) return steps[0];
        if (next >= steps.Count) return steps[^1];
        var before = lengths[next - 1];
        return Vector3.Lerp(steps[next - 1], steps[next], (length - before) / (lengths[next] - before));
    }

    private void Add(Vector3 step)
    {
        var length = Vector3.Distance(steps[^1], step);
        if (length == 0) return;
        lengths.Add(lengths[^1] + length);
        steps.Add(step);
    }

    private static Vector3 Between(IReadOnlyList<Vector3> points, int index, float share)
    {
        var (from, to) = (points[index], points[index + 1]);
        var before = index > 0 ? points[index - 1] : from;
        var after = index + 2 < points.Count ? points[index + 2] : to;
        return Spline.Between(before, from, to, after, share);
    }
}
