using System.Numerics;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>
/// A path of tiles of which each touches the one before, also at a corner. Sliding back along it shortens it.
/// A loop has no bends, so the path is told by its tiles alone.
/// </summary>
public sealed class NeighbourSelectedTiles(BoardGrid board) : SelectedTiles(board)
{
    // The pointer has to come this near, so that a slanted drag does not catch the tiles beside its way.
    private const float Reach = 0.4f;

    public void Add(Tile tile)
    {
        Append(tile);
        if (Count == 1) Vibrations.Vibrate(HapticTypes.Selection);
        GoOn();
    }

    public void RemoveLast()
    {
        if (Count == 0) return;
        KeepFirst(Count - 1);
        GoOn();
    }

    public override void Follow(Vector2 pointer)
    {
        while (LastSelected is { } last)
        {
            var way = pointer - new Vector2(last.x, last.y);
            var (x, y) = ((int)MathF.Round(way.X), (int)MathF.Round(way.Y));
            // A quick flick skips tiles; those between belong to the path.
            var isFar = Math.Max(Math.Abs(x), Math.Abs(y)) > 1;
            if ((x, y) == (0, 0) || !isFar && Vector2.Distance(way, new Vector2(x, y)) > Reach) return;
            var next = Board.tiles[last.x + Math.Sign(x), last.y + Math.Sign(y)];
            if (Contains(next) && next != PreviousSelected) return;   // crossing the path takes nothing back
            Board.OnTileEntered(next.x, next.y);
            if (IsLastSelected(last)) return;
        }
    }

    private void GoOn()
    {
        CheckCurrentWord();
        if (LastSelected is not { } last) return;
        foreach (var tile in Board.tiles)
            if (tile.IsNeighbour(last)) tile.MakeEnterActiveIfUnselected();
            else tile.MakeInactiveIfUnselected();
    }
}
