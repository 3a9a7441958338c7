using System.Numerics;
using Trelvane;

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
public abstract class SelectedTiles(BoardGrid board)
{
    private readonly List<Tile> selectedTiles = [];
    private char[] letters = new char[WordsearchUtil.LargestGrid];
    private bool isCurrentWordCorrect;

    public int Count => selectedTiles.Count;

    public Tile? PreviousSelected => selectedTiles is [.., var previous, _] ? previous : null;

    public Tile? LastSelected => selectedTiles is [.., var last] ? last : null;

    /// <summary>What the tiles spell in the order of the drag.</summary>
    public ReadOnlySpan<char> Letters => letters.AsSpan(0, Count);

    protected BoardGrid Board => board;

    protected Tile? firstSelected => selectedTiles is [var first, ..] ? first : null;

    private static WordsVerifier? Verifier => GameManager.Instance.currentScenario?.Verifier;

    /// <summary>Reaches out to the pointer, whose position is counted in tiles from the board's corner.</summary>
    public abstract void Follow(Vector2 pointer);

    public bool Contains(Tile tile) => selectedTiles.Contains(tile);

    public Coordinates[] GetCoordinates() => [.. selectedTiles.Select(tile => tile.coordinates)];

    public bool IsLastSelected(Tile tile) => tile.Equals(LastSelected);

    /// <summary>Asks whether the tiles spell a word that is still to be found; one that does ends the drag.</summary>
    public void CheckCurrentWord()
    {
        isCurrentWordCorrect = Verifier?.IsCurrentWordCorrect(this) == true;
        if (isCurrentWordCorrect && WSGameSettings.isAutoScoringWordsEnabled) board.OnSelectingFinished();
    }

    /// <summary>Scores the word or rejects the letters, and lets go of the tiles.</summary>
    public void CleanSelected()
    {
        if (Count == 0) return;
        // A dialog, a card or the end of the round may have taken the board away, which is nobody's mistake.
        if (!GameManager.TakesInput) LetGo();
        else if (isCurrentWordCorrect) Score();
        else Refuse();
        FinishCleaning();
    }

    /// <summary>Empties the selection, and readies the board for the next drag.</summary>
    public void FinishCleaning()
    {
        KeepFirst(0);
        board.ResetBoard();
    }

    internal void KeepFirst(int count)
    {
        for (; Count > count; selectedTiles.RemoveAt(Count - 1))
            selectedTiles[^1].Deselect();
    }

    protected void Append(Tile tile)
    {
        if (Count == letters.Length) Array.Resize(ref letters, 2 * Count);
        letters[Count] = tile.currentCharacter?.displayedGridCell?.letter[0] ?? ' ';
        selectedTiles.Add(tile);
        tile.Select();
    }

    protected virtual void LetGo() { }

    protected virtual void Score() => Verifier?.EliminateCurrentWord(this);

    protected virtual void Refuse()
    {
        foreach (var tile in selectedTiles)
            tile.PlayNoEffect();
        Core.Audio.Play("wrong");
    }
}
