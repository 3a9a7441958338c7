using System.Numerics;

namespace Wordtug.Engine;

internal struct Particle
{
    public Vector2 Place, Speed;
    public float Life, Size, Angle, Spin;

    /// <summary>How much of its life is over, from 0 to 1.</summary>
    public float Age;

    /// <summary>Where its colour lies between the two start colours.</summary>
    public float Tone;

    public void Move(float seconds, float gravity)
    {
        Age += seconds / Life;
        Speed.Y -= gravity * seconds;
        Place += Speed * seconds;
        Angle += Spin * seconds;
    }
}
