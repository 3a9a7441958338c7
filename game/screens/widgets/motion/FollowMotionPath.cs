using System.Numerics;

namespace Wordtug.Screens;

/// <summary>Moves its item along a path at an even speed.</summary>
public sealed class FollowMotionPath : FrameBehaviour
{
    public MotionPath? motionPath;

    /// <summary>The share of the path's length at which it begins.</summary>
    public float startPosition;

    /// <summary>Units of the path a second; below 0 it travels backwards.</summary>
    public float speed;

    public bool loop;

    /// <summary>Turns the item's x axis the way it travels; off for what must stay upright.</summary>
    public bool turns = true;

    /// <summary>The share of the path's length that lies behind it.</summary>
    public float uv { get; private set; }

    protected override void OnStarted() => (uv, IsOn) = (startPosition, motionPath is not null);

    protected override void OnFixedStep()
    {
        if (motionPath is not { length: > 0 } path) return;
        uv += speed / path.length * GameTime.FixedStep;
        if (loop) uv -= MathF.Floor(uv);
        else if (uv > 1) IsOn = false;
        Placement.Position = path.PointOnNormalizedPath(uv);
        if (!turns) return;
        var way = path.NormalOnNormalizedPath(uv) * (speed > 0 ? 1 : -1);
        Placement.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, way.X));
    }
}
