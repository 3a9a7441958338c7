namespace Wordtug.Play;

/// <summary>The tiles under the loop: a straight line from the one where the drag began.</summary>
public sealed class WordsearchSelectedTiles
{
    private readonly List<Tile> selectedTiles = [];
    private readonly char[] letters = new char[WordsearchUtil.LargestGrid];

    /// <summary>From the first tile to the last one.</summary>
    public DragLine Line { get; private set; }

    public int Count => selectedTiles.Count;

    public Tile? FirstSelected => selectedTiles is [var first, ..] ? first : null;

    public Tile? LastSelected => selectedTiles is [.., var last] ? last : null;

    /// <summary>What the tiles spell in the order of the drag.</summary>
    public ReadOnlySpan<char> Letters => letters.AsSpan(0, Count);

    public void SetFirstSelected(Tile tile)
    {
        Clear();
        Line = default;
        Add(tile);
    }

    /// <summary>Selects another line from the same first tile.</summary>
    public void SelectLine(DragLine line, Tile[,] tiles)
    {
        var first = selectedTiles[0];
        var kept = line.HasSameWay(Line) ? Math.Min(line.Steps, Line.Steps) : 0;
        for (; Count > kept + 1; selectedTiles.RemoveAt(Count - 1))
            selectedTiles[^1].Deselect();
        for (var i = kept + 1; i <= line.Steps; i++)
            Add(tiles[first.x + i * line.X, first.y + i * line.Y]);
        Line = line;
    }

    public Coordinates[] GetCoordinates() => [.. selectedTiles.Select(tile => tile.coordinates)];

    /// <summary>Shakes the letters, which spell nothing.</summary>
    public void PlayNoEffect()
    {
        foreach (var tile in selectedTiles)
            tile.currentCharacter?.PlayNoEffect();
    }

    public void Clear()
    {
        foreach (var tile in selectedTiles)
            tile.Deselect();
        selectedTiles.Clear();
    }

    private void Add(Tile tile)
    {
        letters[Count] = tile.currentCharacter?.displayedGridCell?.letter[0] ?? ' ';
        selectedTiles.Add(tile);
        tile.Select();
    }
}
