using System.Numerics;
using Trelvane;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>The loops around the words that were found.</summary>
public sealed class FoundWordsIndicator : FrameBehaviour
{
    /// <summary>Holds what fills the loops, below all ropes.</summary>
    public SceneItem foundFills = null!;

    /// <summary>Splashes where the last word of a board ends.</summary>
    public Particles foundWordEndParticles = null!;

    /// <summary>Sprays along a word that the player has found.</summary>
    public Particles particleRect = null!;

    private readonly List<Indicator> currentIndicators = [];
    private int rows;

    /// <summary>Draws a loop around a word in the colour of the one who found it.</summary>
    public void SetIndicator(Coordinates[] line, ScoredStatus status)
    {
        if (!GameManager.IsPlaying) return;
        var loop = Blueprints.Clone(WSResourcesManager.indicatorBlueprint, Item).Get<Indicator>()!;
        loop.Initialize(foundFills);
        loop.SetColor(ColorOf(status));
        loop.SetPosition(Tile.CentreOf(line[0].x, line[0].y - rows), Tile.CentreOf(line[^1].x, line[^1].y - rows));
        loop.Enable(true);
        loop.Close();
        currentIndicators.Add(loop);
        Core.Audio.Play("pen");
        if (status != ScoredStatus.Player) return;
        SetFoundWordParticles(line);
        if (IsLastOfBoard) SplashAt(line[^1]);
    }

    /// <summary>Recolours the newest loop, once it is clear who found the word first.</summary>
    public void VerifyLastIndicator(ScoredStatus status)
    {
        if (currentIndicators is [.., var loop]) loop.SetColor(ColorOf(status));
    }

    public void Clear()
    {
        this.StopTweens();
        foundWordEndParticles.Clear();
        particleRect.Clear();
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
            loop.AddTTL();
        // By then it has left the board.
        while (currentIndicators is [{ ttl: > WordsearchUtil.LargestGrid } loop, ..])
            RemoveIndicator(loop);
    }

    public void RemoveIndicator(Indicator loop)
    {
        currentIndicators.Remove(loop);
        loop.Item.Destroy();
    }

    private static bool IsLastOfBoard => GameManager.Instance.currentScenario?.GetCurrentWordsToFindCount() == 1;

    private void SetFoundWordParticles(Coordinates[] line)
    {
        var place = particleRect.Placement;
        place.StopTweens();
        place.AnchoredPosition = Tile.CentreOf(line[0].x, line[0].y);
        particleRect.Play();
        place.MoveAnchoredTo(Tile.CentreOf(line[^1].x, line[^1].y), particleRect.duration).Ease(Easing.Linear);
    }

    private void SplashAt(Coordinates cell)
    {
        const float LoopSeconds = 0.437f;
        foundWordEndParticles.Placement.AnchoredPosition = Tile.CentreOf(cell.x, cell.y);
        Motion.Number(0, 1, LoopSeconds, _ => { }).OwnedBy(this).InRealTime().Then(() =>
        {
            foundWordEndParticles.Play();
            Core.Audio.Play("lastFireball");
        });
    }

    private static Color ColorOf(ScoredStatus status) => status == ScoredStatus.Player
        ? ColorsManager.playerBackground : ColorsManager.opponentBackground;

    private void Sink(float seconds)
    {
        foreach (var layer in (SceneItem[])[Item, foundFills])
        {
            layer.StopTweens();
            layer.Placement.MoveAnchoredTo(new Vector2(0, -rows * Tile.Side), seconds).Ease(Easing.Linear).InRealTime();
        }
    }
}
