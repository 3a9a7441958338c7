using System.Numerics;

namespace Trelvane.Networking;

/// <summary>Moves and turns its item steadily with each fixed step. It knows no forces and no collisions.</summary>
public sealed class Rigidbody : FrameBehaviour
{
    /// <summary>In world units a second.</summary>
    public Vector3 velocity;

    /// <summary>The axis, as long as the radians a second.</summary>
    public Vector3 angularVelocity;

    /// <summary>A kinematic body is moved only by others.</summary>
    public bool isKinematic;

    protected override void OnFixedStep()
    {
        if (isKinematic) return;
        Placement.Position += velocity * GameTime.FixedStep;
        if (angularVelocity.Length() is not (> 0 and var speed)) return;
        var turn = Quaternion.CreateFromAxisAngle(angularVelocity / speed, speed * GameTime.FixedStep);
        Placement.Rotation = Quaternion.Normalize(turn * Placement.Rotation);
    }
}
