using System.Numerics;

namespace Wordtug.Engine;

/// <summary>Rotations told in degrees about the three axes.</summary>
public static class Angles
{
    /// <summary>Turns about z first, then x, then y.</summary>
    public static Quaternion Rotation(Vector3 degrees)
    {
        var radians = degrees * (MathF.PI / 180);
        return Quaternion.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z);
    }

    /// <summary>The angles, each from 0 up to 360, that give this rotation.</summary>
    public static Vector3 Of(Quaternion q)
    {
        var sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        float y, z;
        if (MathF.Abs(sinX) > 0.99999f)
        {
            // Looking straight up or down, y and z turn about the same axis: all of it is y.
            y = 2 * MathF.Atan2(q.Y, q.W);
            z = 0;
        }
        else
        {
            y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new Vector3(Degrees(MathF.Asin(sinX)), Degrees(y), Degrees(z));
    }

    private static float Degrees(float radians)
    {
        var degrees = radians * (180 / MathF.PI) % 360;
        return degrees < 0 ? degrees + 360 : degrees;
    }
}
