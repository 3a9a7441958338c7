using System.Numerics;

namespace Wordtug.Play;

/// <summary>A straight line of tiles from the one where the drag began.</summary>
public sealed class WordsearchSelectedTiles : SelectedTiles
{
    private DragLine line;

    public override void SetFirstSelected(Tile tile)
    {
        base.SetFirstSelected(tile);
        line = default;
    }

    public override bool TryStepTowards(Vector2 pointer, Tile[,] tiles)
    {
        var first = FirstSelected!;
        var meant = line.Towards(pointer - new Vector2(first.x, first.y)).Within(tiles.GetLength(0), first);
        if (meant == line) return false;
        // A quick flick skips tiles. A word on its way counts as if it had been drawn slowly.
        var steps = meant.HasSameWay(line) ? line.Steps + 1 : line.Steps <= 1 ? 1 : meant.Steps;
        SelectWord(meant with { Steps = Math.Min(steps, meant.Steps) }, first, tiles);
        return true;
    }

    private void SelectWord(DragLine next, Tile first, Tile[,] tiles)
    {
        KeepFirst(1 + (next.HasSameWay(line) ? Math.Min(next.Steps, line.Steps) : 0));
        for (var i = Count; i <= next.Steps; i++)
            Add(tiles[first.x + i * next.X, first.y + i * next.Y]);
        line = next;
    }
}
