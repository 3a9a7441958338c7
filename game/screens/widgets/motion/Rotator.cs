using System.Numerics;

namespace Wordtug.Screens;

/// <summary>Spins its item by a fixed step in each frame.</summary>
public sealed class Rotator : FrameBehaviour
{
    private const float StepDegrees = 10;

    protected override void OnFrame() => Placement.LocalRotation *= Angles.Rotation(new Vector3(0, 0, StepDegrees));
}
