using System.Numerics;
using Trelvane;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>Follows the player's drag across the board and draws the loop around the selected letters.</summary>
internal sealed class WordDrag(BoardGrid board)
{
    private SelectedTiles selection = new WordsearchSelectedTiles();

    // How far beside the first tile the pointer was set down.
    private Vector2 miss;

    public bool IsOpen => selection.Count > 0;

    // A loop has no bends: a path is told by its tiles alone.
    private Indicator? Loop => selection is WordsearchSelectedTiles ? board.currentWordIndicator : null;

    public void SetMode(SelectingMode mode)
    {
        Cancel();
        selection = SelectedTiles.Of(mode);
    }

    /// <param name="pointer">Counted in tiles from the board's corner.</param>
    public void Begin(Tile tile, Vector2 pointer)
    {
        if (IsOpen || !GameManager.TakesInput) return;
        var middle = new Vector2(tile.x, tile.y);
        miss = pointer - Vector2.Clamp(pointer, middle - new Vector2(0.5f), middle + new Vector2(0.5f));
        selection.SetFirstSelected(tile);
        Loop?.Open(tile.Centre, ColorsManager.playerBackground);
        GameVariables.SetRandomPitchOffset();
        PlayPop();
    }

    /// <summary>
    /// Selects the tiles up to the pointer, whose position is counted in tiles from the board's corner. True when
    /// that has changed the selection.
    /// </summary>
    public bool Follow(Vector2 pointer)
    {
        if (!IsOpen) return false;
        if (!GameManager.TakesInput)   // a dialog, a card or the end of the round took the board away
        {
            CleanSelected();
            return false;
        }
        pointer = Vector2.Clamp(pointer - miss, Vector2.Zero, new Vector2(board.tiles.GetLength(0) - 1));
        var hasChanged = false;
        for (; selection.TryStepTowards(pointer, board.tiles); hasChanged = true)
            if (WSGameSettings.isAutoScoringWordsEnabled && TryScore()) return true;
        if (!hasChanged) return false;
        Loop?.StretchTo(selection.LastSelected!.Centre);
        PlayPop();
        return true;
    }

    /// <summary>Ends the drag: a word is scored, anything else is rejected.</summary>
    public void CleanSelected()
    {
        if (!IsOpen) return;
        if (!GameManager.TakesInput) Loop?.LetGo();
        else if (TryScore()) return;
        else Refuse();
        board.ResetBoard();
    }

    public void Cancel()
    {
        Loop?.Enable(false);
        board.ResetBoard();
    }

    public void Deselect() => selection.Clear();

    private bool TryScore()
    {
        var verifier = GameManager.Instance.currentScenario?.Verifier;
        if (verifier is null || !selection.CheckCurrentWord(verifier)) return false;
        PlayPop();
        var (word, line) = (selection.Letters.ToArray(), selection.GetCoordinates());
        // Over before the word is scored: whatever that sets off finds the board free, and nothing counts twice.
        Cancel();
        verifier.EliminateCurrentWord(word, line);
        return true;
    }

    private void Refuse()
    {
        Loop?.Reject();
        selection.PlayNoEffect();
        Core.Audio.Play("wrong");
    }

    // Each letter sounds a little higher than the one before.
    private void PlayPop()
    {
        Vibrations.Vibrate(HapticTypes.Selection);
        Core.Audio.Play(board.testSound ? "pop2" : "pop1")?.Pitch =
            0.5f + GameVariables.randomPitchOffset + 0.02f * (selection.Count - 1);
    }
}
