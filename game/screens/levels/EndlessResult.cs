using System.Collections;
using System.Numerics;
using Trelvane;
using Trelvane.Localization;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>The score of an endless round: it counts up while the tug sails towards the high score.</summary>
public sealed class EndlessResult : FrameBehaviour
{
    private const float CountingSeconds = 1, HopSeconds = 0.5f, HopHeight = 120;

    // From the pier to the high score; the tug's bow lies this far ahead of its left edge.
    private const float WayStart = 60, WayEnd = 800, Bow = 318;

    // A score of this share of the best one was nearly a record.
    private const float CloseShare = 0.9f;

    public ScoreTiles tiles = null!;
    public Placement tug = null!, roof = null!, trophy = null!;
    public SceneItem trophyFoam = null!, goal = null!, verdict = null!;
    public Image captain = null!;
    public List<SceneItem> floats = null!;
    public Particles particle = null!;
    public Label best = null!, winnerLabel = null!, comment = null!, bonusLabel = null!;

    private int points, highscore;
    private Vector2? trophyPlace;

    private bool IsRecord => points > 0 && points >= highscore;

    /// <param name="score">Of the round that has ended.</param>
    /// <param name="bestScore">The best one until then, or already this one.</param>
    public void Prepare(int score, int bestScore, int bonus)
    {
        (points, highscore) = (score, bestScore);
        best.SetNumber(Math.Max(score, bestScore));
        bonusLabel.Text = bonus > 0 ? $"{Core.Locale.GetString("BonusLabel")}: {Numbers.Write(bonus)}" : "";
        captain.Picture = AvatarsManager.UserAvatar;
        trophy.StopTweens();
        trophy.AnchoredPosition = trophyPlace ??= trophy.AnchoredPosition;
        trophy.LocalAngles = Vector3.Zero;
        trophyFoam.IsActive = true;
        goal.IsActive = false;
        verdict.IsActive = false;
        tiles.Prepare(score);
        Sail(0);
        if (score == 0) Judge();
    }

    /// <summary>Counts the points up; no balance changes.</summary>
    public IEnumerator AddCurrency()
    {
        if (verdict.IsActive) yield break;
        yield return Wait.Seconds(1);
        Core.Audio.Play("ScoreCounter");
        yield return Motion.Number(0, 1, CountingSeconds, Sail).Ease(Easing.Linear).OwnedBy(this);
        Finish();
    }

    /// <summary>Ends the count and shows the final score at once.</summary>
    public void Finish()
    {
        Sail(1);
        tiles.CloseLoop();
        Judge();
        if (!IsRecord) return;
        Core.Audio.Play("HighScore");
        particle.Play();
        trophyFoam.IsActive = false;
        goal.IsActive = true;
        var way = trophy.Item.Parent!.Placement.ToLocal(roof.Position) - trophy.LocalPosition;
        trophy.JumpTo(trophy.AnchoredPosition + new Vector2(way.X, way.Y), HopHeight, 1, HopSeconds);
        trophy.TurnTo(new Vector3(0, 0, 7), HopSeconds);
    }

    private void Sail(float share)
    {
        tiles.Show((int)(points * share));
        var reached = highscore > points ? share * points / highscore : points > 0 ? share : 0;
        // It never leaves the picture, however short the way.
        tug.AnchoredPosition = tug.AnchoredPosition with
        {
            X = tug.Size.X / 2 + Math.Max(0, WayStart + (WayEnd - WayStart) * reached - Bow),
        };
        for (var i = 0; i < floats.Count; i++)
            floats[i].IsActive = (i + 1) / 10f > reached;
    }

    private void Judge()
    {
        var (title, text) = points switch
        {
            0 => ("ResultZeroTitle", "ResultZeroText"),
            _ when IsRecord => ("ResultRecordTitle", "ResultRecordText"),
            _ when points >= CloseShare * highscore => ("ResultCloseTitle", "ResultShortText"),
            _ => ("ResultFarTitle", "ResultShortText"),
        };
        winnerLabel.SetText(title);
        comment.SetText(text, highscore - points);
        verdict.SpringUp();
    }
}
