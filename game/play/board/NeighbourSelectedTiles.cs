using System.Numerics;

namespace Wordtug.Play;

/// <summary>
/// A path of tiles of which each touches the one before, also at a corner. Sliding back along it shortens it.
/// </summary>
public sealed class NeighbourSelectedTiles : SelectedTiles
{
    // The pointer has to come this near, so that a slanted drag does not catch the tiles beside its way.
    private const float Reach = 0.4f;

    public override bool TryStepTowards(Vector2 pointer, Tile[,] tiles)
    {
        var last = LastSelected!;
        OpenNeighbours(last, tiles);
        var way = pointer - new Vector2(last.x, last.y);
        var (x, y) = ((int)MathF.Round(way.X), (int)MathF.Round(way.Y));
        // A quick flick skips tiles; those between belong to the path.
        var isFar = Math.Max(Math.Abs(x), Math.Abs(y)) > 1;
        if ((x, y) == (0, 0) || !isFar && Vector2.Distance(way, new Vector2(x, y)) > Reach) return false;
        var next = tiles[last.x + Math.Sign(x), last.y + Math.Sign(y)];
        if (next == PreviousSelected) RemoveLast();
        else if (Contains(next) || !next.IsEnterable) return false;
        else Add(next);
        return true;
    }

    public void RemoveLast() => KeepFirst(Math.Max(0, Count - 1));

    private static void OpenNeighbours(Tile last, Tile[,] tiles)
    {
        foreach (var tile in tiles)
            if (tile.IsNeighbour(last)) tile.MakeEnterActiveIfUnselected();
            else tile.MakeInactiveIfUnselected();
    }
}
