/*
 * Turns its item about the Z axis in proportion to each frame's time.
 */
using System.Numerics;

namespace Wordtug.Screens;

/// <summary>Spins its item at an even speed.</summary>
public sealed class TwirlRotator : FrameBehaviour
{
    private const float DegreesPerSecond = 150;

    /// <summary>
    /// A factor of 2 gives 300 degrees per second; a negative one reverses the spin.
    /// </summary>
    public float rotateFactor = 1;

    protected override void OnFrame() => Placement.LocalRotation *=
        Angles.Rotation(new Vector3(0, 0, GameTime.Delta * DegreesPerSecond * rotateFactor));
}
