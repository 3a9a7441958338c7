using System.Numerics;
using Trelvane;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>A ring on the board around the letter with which a word begins.</summary>
public sealed class FirstLetterIndicator : FrameBehaviour
{
    private const float ArriveSeconds = 0.5f, LeaveSeconds = 0.2f;

    public CanvasGroup ring = null!;

    /// <summary>Marks one of the words that are still to be found.</summary>
    public void HighlightLetterEffect()
    {
        var scenario = GameManager.Instance.currentScenario;
        if (scenario?.Verifier.GetRandomUnfoundWord() is not { } word) return;
        var board = BoardGrid.Instance;
        Item.IsActive = true;
        Placement.Position = board.frameRectTransform.ToWorld(new Vector3(FirstTile(board, scenario, word).Centre, 0));
        Placement.LocalScale = board.frameRectTransform.LocalScale;
        ring.StopTweens();
        ring.FadeTo(1, ArriveSeconds / 2);
        ring.Placement.LocalScale = new Vector3(2.5f);
        // Heard when the ring has arrived, because the hint itself sounds now.
        ring.Placement.ScaleTo(1, ArriveSeconds).Ease(Easing.OutBack).Then(() => Core.Audio.Play("letterSuccess"));
    }

    public void ReverseEffect()
    {
        if (!Item.IsActive) return;
        ring.StopTweens();
        ring.FadeTo(0, LeaveSeconds).Then(() => Item.IsActive = false);
    }

    // A word can be laid out backwards.
    private static Tile FirstTile(BoardGrid board, IScenario scenario, string word)
    {
        var line = scenario.GetWordCoordinates(word);
        var isForward = LetterAt(line[0]) == word[0] && LetterAt(line[1]) == word[1];
        var first = line[isForward ? 0 : ^1];
        return board.tiles[first.x, first.y];

        char? LetterAt(Coordinates cell) => board.tiles[cell.x, cell.y].currentCharacter?.displayedGridCell?.letter[0];
    }
}
