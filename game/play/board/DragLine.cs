using System.Numerics;

namespace Wordtug.Play;

/// <summary>
/// A line from the tile where a drag began: some steps in one of eight directions, rows counted from the top.
/// </summary>
public readonly record struct DragLine(int X, int Y, int Steps)
{
    private const float Eighth = MathF.PI / 4;

    private static readonly (int X, int Y)[] directions =
        [(1, 0), (1, 1), (0, 1), (-1, 1), (-1, 0), (-1, -1), (0, -1), (1, -1)];

    /// <summary>The line from one tile to another in its row, its column or on one of its diagonals.</summary>
    public static DragLine Between(Tile first, Tile last)
    {
        var (x, y) = (last.x - first.x, last.y - first.y);
        return new DragLine(Math.Sign(x), Math.Sign(y), Math.Max(Math.Abs(x), Math.Abs(y)));
    }

    /// <summary>
    /// The line that the player means, with the pointer so many tiles away from the middle of the first one.
    /// </summary>
    public DragLine Towards(Vector2 pointer)
    {
        var reach = MathF.Max(MathF.Abs(pointer.X), MathF.Abs(pointer.Y));
        if (reach >= 1.5f) return Nearest(pointer);
        var (x, y) = ((int)MathF.Round(pointer.X), (int)MathF.Round(pointer.Y));
        // Where four tiles meet, a slanted drag cuts through neighbours that are not meant.
        var isBetween = reach < 1 && Vector2.Distance(pointer, new Vector2(x, y)) > 0.5f;
        return isBetween ? this with { Steps = Math.Min(Steps, 1) } : new DragLine(x, y, x == 0 && y == 0 ? 0 : 1);
    }

    /// <summary>The part of the line that lies on the board.</summary>
    public DragLine Within(int size, Tile first) =>
        this with { Steps = Math.Min(Steps, Math.Min(Room(X, first.x, size), Room(Y, first.y, size))) };

    public bool HasSameWay(DragLine other) => (X, Y) == (other.X, other.Y);

    private static int Room(int step, int from, int size) =>
        step switch { 0 => size, > 0 => size - 1 - from, _ => from };

    private static DragLine Nearest(Vector2 pointer)
    {
        var (x, y) = directions[(int)MathF.Round(MathF.Atan2(pointer.Y, pointer.X) / Eighth) & 7];
        return new DragLine(x, y, (int)MathF.Round((pointer.X * x + pointer.Y * y) / (x * x + y * y)));
    }
}
