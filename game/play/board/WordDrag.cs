using System.Numerics;
using Trelvane;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>Throws the loop around letters while the pointer is down.</summary>
internal sealed class WordDrag(BoardGrid board)
{
    private readonly WordsearchSelectedTiles selection = new();

    public bool IsOpen => selection.Count > 0;

    // A dialog, a card or the end of the round can take the board away in the middle of a drag.
    private static bool IsAllowed => GameManager.IsPlaying && !GameVariables.InputBlocked;

    public void Begin(Tile tile)
    {
        if (IsOpen || !IsAllowed) return;
        selection.SetFirstSelected(tile);
        board.currentWordIndicator.Open(tile.Centre, ColorsManager.GameColors.playerBackground);
        GameVariables.SetRandomPitchOffset();
        PlayPop();
    }

    /// <summary>Selects what the player means with the pointer there, counted in tiles from the board's corner.</summary>
    public void Follow(Vector2 pointer)
    {
        if (selection.FirstSelected is not { } first) return;
        if (!IsAllowed)
        {
            End();
            return;
        }
        var size = board.tiles.GetLength(0);
        pointer = Vector2.Clamp(pointer, Vector2.Zero, new Vector2(size - 1));
        var (before, line) = (selection.Line, selection.Line.Towards(pointer - new Vector2(first.x, first.y)).Within(size, first));
        if (line == before) return;
        // A quick flick skips tiles. A word on its way counts as if it had been drawn slowly.
        var steps = line.HasSameWay(before) ? before.Steps + 1 : before.Steps <= 1 ? 1 : line.Steps;
        for (steps = Math.Min(steps, line.Steps); steps <= line.Steps; steps++)
        {
            selection.SelectLine(line with { Steps = steps }, board.tiles);
            if (TryScore()) return;
        }
        board.currentWordIndicator.StretchTo(selection.LastSelected!.Centre);
        PlayPop();
    }

    /// <summary>Ends it: what it spells counts, and what spells nothing is refused.</summary>
    public void End()
    {
        if (!IsOpen) return;
        if (!IsAllowed) board.currentWordIndicator.LetGo();
        else if (TryScore()) return;
        else Refuse();
        selection.Clear();
    }

    public void Cancel()
    {
        board.currentWordIndicator.Enable(false);
        selection.Clear();
    }

    private bool TryScore()
    {
        var verifier = GameManager.Instance.currentScenario?.Verifier;
        if (verifier?.IsCurrentWordCorrect(selection.Letters) != true) return false;
        PlayPop();
        var (word, line) = (selection.Letters.ToArray(), selection.GetCoordinates());
        // Over before the word is scored: whatever that sets off finds the board free, and nothing counts twice.
        Cancel();
        verifier.EliminateCurrentWord(word, line);
        return true;
    }

    private void Refuse()
    {
        board.currentWordIndicator.Reject();
        selection.PlayNoEffect();
        Core.Audio.Play("wrong");
    }

    // Each letter sounds a little higher than the one before.
    private void PlayPop() =>
        Core.Audio.Play("pop1")?.Pitch = 0.5f + GameVariables.randomPitchOffset + 0.02f * (selection.Count - 1);
}
