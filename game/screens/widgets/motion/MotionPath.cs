using System.Numerics;

namespace Wordtug.Screens;

/// <summary>A smooth path through points, which can be walked by the share of its length.</summary>
public sealed class MotionPath : FrameBehaviour
{
    private const int LengthStepsPerPoint = 20;

    /// <summary>In the item's own units. The path is closed when the last one equals the first.</summary>
    public List<Vector3> controlPoints = [];

    /// <summary>How often each segment is measured.</summary>
    public int samples = 10;

    public bool initAtStart = true;

    // The parameter at which the path has covered each measured share of its length.
    private readonly List<float> shares = [], parameters = [];

    public bool looping { get; private set; }

    public float length { get; private set; }

    public Vector3 centerPoint => controlPoints.Aggregate(Vector3.Add) / controlPoints.Count;

    public void Init()
    {
        if (controlPoints.Count < 2) controlPoints = [new(0, 0, -5), new(0, 0, 5)];
        Rebuild();
    }

    /// <summary>Measures the path anew, after its points have changed.</summary>
    public void Rebuild()
    {
        looping = controlPoints[0] == controlPoints[^1];
        length = Measure(LengthStepsPerPoint * controlPoints.Count)[^1];
        var steps = Math.Max(samples, 2) * (controlPoints.Count - 1);
        var distances = Measure(steps);
        shares.Clear();
        parameters.Clear();
        for (var step = 0; step <= steps; step++)
        {
            shares.Add(length > 0 ? distances[step] / distances[^1] : (float)step / steps);
            parameters.Add((float)step / steps);
        }
    }

    /// <summary>The parameter at a share of the path's length.</summary>
    public float NormalizedUV(float uv)
    {
        var next = shares.BinarySearch(Math.Clamp(uv, 0, 1));
        if (next >= 0) return parameters[next];
        next = ~next;
        var between = (uv - shares[next - 1]) / (shares[next] - shares[next - 1]);
        return float.Lerp(parameters[next - 1], parameters[next], between);
    }

    /// <summary>The point in the world at a parameter, in which all segments have an equal share.</summary>
    public Vector3 PointOnPath(float uv) => Placement.ToWorld(LocalPoint(uv));

    public Vector3 PointOnNormalizedPath(float uv) => PointOnPath(NormalizedUV(uv));

    /// <summary>The direction of travel in the world at a parameter.</summary>
    public Vector3 NormalOnPath(float uv)
    {
        const float Near = 0.001f;
        var way = LocalPoint(uv + Near) - LocalPoint(uv - Near);
        return way == Vector3.Zero ? way : Vector3.Transform(Vector3.Normalize(way), Placement.Rotation);
    }

    public Vector3 NormalOnNormalizedPath(float uv) => NormalOnPath(NormalizedUV(uv));

    protected override void OnStarted()
    {
        if (initAtStart) Init();
    }

    private float[] Measure(int steps)
    {
        var distances = new float[steps + 1];
        for (var step = 1; step <= steps; step++)
            distances[step] = distances[step - 1]
                + Vector3.Distance(LocalPoint((step - 1f) / steps), LocalPoint((float)step / steps));
        return distances;
    }

    private Vector3 LocalPoint(float uv)
    {
        var reach = Math.Clamp(uv, 0, 1) * (controlPoints.Count - 1);
        var at = Math.Min((int)reach, controlPoints.Count - 2);
        return Spline.Between(Point(at - 1), Point(at), Point(at + 1), Point(at + 2), reach - at);
    }

    // Beyond its ends an open path is mirrored, and a closed one goes on across the joint.
    private Vector3 Point(int index) =>
        index < 0 ? looping ? controlPoints[^2] : 2 * controlPoints[0] - controlPoints[1]
        : index < controlPoints.Count ? controlPoints[index]
        : looping ? controlPoints[1] : 2 * controlPoints[^1] - controlPoints[^2];
}
