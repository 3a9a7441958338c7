using System.Numerics;
using Trelvane;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>The loops around the words that were found.</summary>
public sealed class FoundWordsIndicator : FrameBehaviour
{
    /// <summary>Holds what fills the loops, below all ropes.</summary>
    public SceneItem foundFills = null!;

    /// <summary>Holds the ropes, and sinks with the letters.</summary>
    public SceneItem indicatorsParent = null!;

    private readonly List<Indicator> currentIndicators = [];
    private int rows;

    /// <summary>The board that the loops lie on.</summary>
    public BoardGrid? grid { get; private set; }

    /// <summary>Begins without loops, for a board.</summary>
    public void Initialize(BoardGrid board)
    {
        grid = board;
        Clear();
    }

    /// <summary>Draws a loop around a word in the colour of the one who found it.</summary>
    public void SetIndicator(Coordinates[] line, ScoredStatus status)
    {
        if (!GameManager.IsPlaying) return;
        var loop = Blueprints.Clone(WSResourcesManager.indicatorBlueprint, indicatorsParent).Get<Indicator>()!;
        loop.Initialize(isCurrentWordIndicator: false);
        loop.SetColor(ColorOf(status));
        loop.SetPosition([new(line[0].x, line[0].y - rows), new(line[^1].x, line[^1].y - rows)]);
        loop.Enable(true);
        loop.Close();
        currentIndicators.Add(loop);
        Core.Audio.Play("pen");
        (loop.playParticle, loop.particleBoost) = (status == ScoredStatus.Player, IsLastOfBoard);
        loop.SetFoundWordParticles(line);
    }

    /// <summary>Recolours the newest loop, once it is clear who found the word first.</summary>
    public void VerifyLastIndicator(ScoredStatus status)
    {
        if (currentIndicators is [.., var loop]) loop.SetColor(ColorOf(status));
    }

    public void Clear()
    {
        foreach (var loop in currentIndicators)
            loop.Item.Destroy();
        currentIndicators.Clear();
        rows = 0;
        Sink(0);
    }

    /// <summary>Moves all loops down by one row, together with the letters.</summary>
    public void MoveIndicatorsParent(float seconds)
    {
        rows++;
        Sink(seconds);
        foreach (var loop in currentIndicators)
        {
            loop.AddTTL();
            // The board's edge would cut it open.
            if (loop.BottomRow + rows == grid?.tiles.GetLength(1)) loop.LetGo();
        }
    }

    public void RemoveIndicator(Indicator loop)
    {
        currentIndicators.Remove(loop);
        loop.Item.Destroy();
    }

    private static bool IsLastOfBoard => GameManager.Instance.currentScenario?.GetCurrentWordsToFindCount() == 1;

    private static Color ColorOf(ScoredStatus status) => status == ScoredStatus.Player
        ? ColorsManager.playerBackground : ColorsManager.opponentBackground;

    private void Sink(float seconds)
    {
        foreach (var layer in (SceneItem[])[indicatorsParent, foundFills])
        {
            layer.StopTweens();
            layer.Placement.MoveAnchoredTo(new Vector2(0, -rows * Tile.Side), seconds).Ease(Easing.Linear).InRealTime();
        }
    }
}
