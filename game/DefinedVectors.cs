using System.Numerics;

namespace Wordtug;

/// <summary>The directions on the screen, whose y runs upwards.</summary>
public static class DefinedVectors
{
    public static Vector3 vectorZero => Vector3.Zero;
    public static Vector3 vectorUp => Vector3.UnitY;
    public static Vector3 vectorDown => -Vector3.UnitY;
    public static Vector3 vectorRight => Vector3.UnitX;
    public static Vector3 vectorLeft => -Vector3.UnitX;
    public static Vector3 vectorOne => Vector3.One;
}
