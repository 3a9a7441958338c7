using System.Numerics;

namespace Wordtug.Play;

/// <summary>How a drag selects letters.</summary>
public enum SelectingMode
{
    /// <summary>The drag selects a straight line of tiles.</summary>
    Wordsearch = 0,
    /// <summary>The drag selects a path from one neighbouring tile to the next.</summary>
    NeighbourTile = 1,
}

/// <summary>The tiles that the player drags over, in the order of the drag.</summary>
public abstract class SelectedTiles
{
    private readonly List<Tile> selectedTiles = [];
    private char[] letters = new char[WordsearchUtil.LargestGrid];

    public int Count => selectedTiles.Count;

    public Tile? FirstSelected => selectedTiles is [var first, ..] ? first : null;

    public Tile? PreviousSelected => selectedTiles is [.., var previous, _] ? previous : null;

    public Tile? LastSelected => selectedTiles is [.., var last] ? last : null;

    /// <summary>What the tiles spell in the order of the drag.</summary>
    public ReadOnlySpan<char> Letters => letters.AsSpan(0, Count);

    public static SelectedTiles Of(SelectingMode mode) =>
        mode == SelectingMode.Wordsearch ? new WordsearchSelectedTiles() : new NeighbourSelectedTiles();

    public virtual void SetFirstSelected(Tile tile)
    {
        Clear();
        Add(tile);
    }

    /// <summary>
    /// Moves the selection one step towards the pointer, whose position is counted in tiles from the board's corner.
    /// False when the selection has reached it.
    /// </summary>
    public abstract bool TryStepTowards(Vector2 pointer, Tile[,] tiles);

    public bool Contains(Tile tile) => selectedTiles.Contains(tile);

    public Coordinates[] GetCoordinates() => [.. selectedTiles.Select(tile => tile.coordinates)];

    public bool IsLastSelected(Tile tile) => tile == LastSelected;

    /// <summary>Whether the tiles spell a word that is still to be found.</summary>
    public bool CheckCurrentWord(WordsVerifier verifier) => verifier.IsCurrentWordCorrect(Letters);

    /// <summary>Shakes the letters, which spell nothing.</summary>
    public void PlayNoEffect()
    {
        foreach (var tile in selectedTiles)
            tile.currentCharacter?.PlayNoEffect();
    }

    public void Clear() => KeepFirst(0);

    protected void KeepFirst(int count)
    {
        for (; Count > count; selectedTiles.RemoveAt(Count - 1))
            selectedTiles[^1].Deselect();
    }

    protected void Add(Tile tile)
    {
        if (Count == letters.Length) Array.Resize(ref letters, 2 * Count);
        letters[Count] = tile.currentCharacter?.displayedGridCell?.letter[0] ?? ' ';
        selectedTiles.Add(tile);
        tile.Select();
    }
}
