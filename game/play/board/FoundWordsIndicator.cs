using System.Numerics;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>The loops around the words that were found.</summary>
public sealed class FoundWordsIndicator : FrameBehaviour
{
    private const string Blueprint = "Blueprints/Indicator";

    /// <summary>Holds what fills the loops, below all ropes.</summary>
    public SceneItem foundFills = null!;

    private readonly List<(Indicator Loop, int Row)> currentIndicators = [];
    private int rows;

    /// <summary>Draws a loop around a word in the colour of the one who found it.</summary>
    public void SetIndicator(Coordinates[] line, ScoredStatus status)
    {
        if (!GameManager.IsPlaying) return;
        var loop = Blueprints.Build(Blueprint, Item)!.Get<Indicator>()!;
        loop.Initialize(foundFills);
        loop.SetColor(ColorOf(status));
        loop.SetPosition(Tile.CentreOf(line[0].x, line[0].y - rows), Tile.CentreOf(line[^1].x, line[^1].y - rows));
        loop.Enable(true);
        loop.Close();
        currentIndicators.Add((loop, rows));
    }

    /// <summary>Dyes the newest loop anew, once it is clear who found the word first.</summary>
    public void VerifyLastIndicator(ScoredStatus status)
    {
        if (currentIndicators is [.., var (loop, _)]) loop.SetColor(ColorOf(status));
    }

    public void Clear()
    {
        foreach (var (loop, _) in currentIndicators)
            loop.Item.Destroy();
        currentIndicators.Clear();
        rows = 0;
        Sink(0);
    }

    /// <summary>Sinks by one row, together with the letters.</summary>
    public void MoveIndicatorsParent(float seconds)
    {
        rows++;
        Sink(seconds);
        // By then it has left the board.
        while (currentIndicators is [var (loop, row), ..] && rows - row > WordsearchUtil.LargestGrid)
        {
            loop.Item.Destroy();
            currentIndicators.RemoveAt(0);
        }
    }

    private static Color ColorOf(ScoredStatus status) => status == ScoredStatus.Player
        ? ColorsManager.GameColors.playerBackground : ColorsManager.colorsConfig.opponentBackground;

    private void Sink(float seconds)
    {
        foreach (var layer in (SceneItem[])[Item, foundFills])
        {
            layer.StopTweens();
            layer.Placement.MoveAnchoredTo(new Vector2(0, -rows * Tile.Side), seconds).Ease(Easing.Linear).InRealTime();
        }
    }
}
