using System.Numerics;

namespace Wordtug.Engine;

/// <summary>Catmull-Rom: at each point the line runs in the direction from the point before to the one after.</summary>
public static class Spline
{
    public static Vector3 Between(Vector3 before, Vector3 from, Vector3 to, Vector3 after, float share)
    {
        var (square, cube) = (share * share, share * share * share);
        return (2 * from + (to - before) * share + (2 * before - 5 * from + 4 * to - after) * square
            + (3 * from - before - 3 * to + after) * cube) / 2;
    }

    public static Vector2 Between(Vector2 before, Vector2 from, Vector2 to, Vector2 after, float share) => Between(
        new Vector3(before, 0), new Vector3(from, 0), new Vector3(to, 0), new Vector3(after, 0), share).AsVector2();
}
