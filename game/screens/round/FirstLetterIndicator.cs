using System.Collections;
using System.Numerics;
using Trelvane;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>
/// A sight that marks a letter of a hidden word, for a hint or a card. Its rays lie along the word and across it.
/// </summary>
public sealed class FirstLetterIndicator : FrameBehaviour
{
    private const float HopSeconds = 0.7f, ArriveSeconds = 0.5f, LeaveSeconds = 0.3f, EighthTurn = 45;
    private const float PulseSeconds = 1;

    public Placement rotateParentTransform = null!;
    public SceneItem firstLetterGradientsTransform = null!;

    /// <summary>Sparks that keep drawing the eye to the marked letter.</summary>
    public Particles gradientsParticles = null!;

    private Routine? searchingEnumerator, gradientSlideEnumerator;

    /// <summary>The word in which a letter is marked; none while there is no mark.</summary>
    public string? MarkedWord { get; private set; }

    private CanvasGroup Look => Item.Get<CanvasGroup>()!;

    private static BoardGrid Board => BoardGrid.Instance;

    /// <summary>Lets the sight hop from tile to tile.</summary>
    public void StartSearching()
    {
        Appear();
        rotateParentTransform.Position = PlaceOf(AnyTile());
        searchingEnumerator = GameManager.Steps.Start(Search());
    }

    public void StopSearching() => searchingEnumerator?.Stop();

    /// <summary>Marks one of the words that are still to be found.</summary>
    /// <param name="hint">A hint marks its first letter, a card any.</param>
    public void HighlightLetterEffect(bool hint)
    {
        var scenario = GameManager.Instance.currentScenario;
        if (scenario?.Verifier.GetRandomUnfoundWord() is not { } word) return;
        MarkedWord = word;
        var line = scenario.GetWordCoordinates(word);
        var cell = hint ? FirstCell(line, word) : line[Dice.Luck.Range(0, line.Length)];
        var isDiagonal = line[0].x != line[^1].x && line[0].y != line[^1].y;
        Appear();
        Core.Audio.Play("letterSuccess");
        rotateParentTransform.TurnTo(new Vector3(0, 0, isDiagonal ? EighthTurn : 0), ArriveSeconds);
        rotateParentTransform.MoveTo(PlaceOf(Board.tiles[cell.x, cell.y]), ArriveSeconds);
        gradientSlideEnumerator = GameManager.Steps.Start(Shine());
    }

    public void ReverseEffect()
    {
        StopSearching();
        gradientSlideEnumerator?.Stop();
        MarkedWord = null;
        if (IsDestroyed || !Item.IsActive) return;
        Look.StopTweens();
        Look.FadeTo(0, LeaveSeconds).Then(() => Item.IsActive = false);
    }

    private static Vector3 PlaceOf(Tile tile) =>
        Board.frameRectTransform.ToWorld(new Vector3(tile.centerOfRectTransform, 0));

    // The search keeps off the last row and the last column.
    private static Tile AnyTile()
    {
        var (tiles, dice) = (Board.tiles, Dice.Looks);
        return tiles[dice.Range(0, tiles.GetLength(0) - 1), dice.Range(0, tiles.GetLength(1) - 1)];
    }

    // A word can be laid out backwards.
    private static Coordinates FirstCell(Coordinates[] line, string word)
    {
        var letters = line.Select(cell => Board.tiles[cell.x, cell.y].currentCharacter?.displayedGridCell?.letter);
        return string.Concat(letters) == word ? line[0] : line[^1];
    }

    private void Appear()
    {
        StopSearching();
        gradientSlideEnumerator?.Stop();
        rotateParentTransform.StopTweens();
        rotateParentTransform.LocalScale = Board.frameRectTransform.LocalScale;
        if (!Item.IsActive) Look.Alpha = 0;
        (firstLetterGradientsTransform.IsActive, Item.IsActive) = (false, true);
        Look.StopTweens();
        Look.FadeTo(1, ArriveSeconds);
    }

    private IEnumerator Shine()
    {
        yield return Wait.Seconds(ArriveSeconds);
        firstLetterGradientsTransform.IsActive = true;
        while (true)
        {
            yield return Wait.Seconds(PulseSeconds);
            if (GameWindow.Current.IsFocused) gradientsParticles.Play();
        }
    }

    private IEnumerator Search()
    {
        while (true)
        {
            rotateParentTransform.MoveTo(PlaceOf(AnyTile()), HopSeconds).Ease(Easing.InOutCubic);
            rotateParentTransform.TurnBy(new Vector3(0, 0, EighthTurn), ArriveSeconds);
            yield return Wait.Seconds(HopSeconds);
        }
    }
}
