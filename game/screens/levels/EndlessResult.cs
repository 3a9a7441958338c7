using System.Numerics;
using Trelvane;
using Trelvane.Localization;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>The score of an endless round: it counts up while the tug sails towards the high score.</summary>
public sealed class EndlessResult : FrameBehaviour
{
    private const float HopSeconds = 0.5f, HopHeight = 120;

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

    private int highscore;
    private Vector2? trophyPlace;

    /// <param name="score">Of the round that has ended.</param>
    /// <param name="bestScore">The best one until then, or already this one.</param>
    public void Prepare(int score, int bestScore, int bonus)
    {
        highscore = Math.Max(score, bestScore);
        best.SetNumber(highscore);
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
        if (score == 0) Judge(score, isRecord: false);
    }

    /// <summary>Ends the count, and says what the score is worth.</summary>
    public void Finish(int points, bool isRecord)
    {
        Sail(points);
        tiles.CloseLoop();
        Judge(points, isRecord);
        if (!isRecord) return;
        Core.Audio.Play("HighScore");
        particle.Play();
        trophyFoam.IsActive = false;
        goal.IsActive = true;
        var way = trophy.Item.Parent!.Placement.ToLocal(roof.Position) - trophy.LocalPosition;
        trophy.JumpTo(trophy.AnchoredPosition + new Vector2(way.X, way.Y), HopHeight, 1, HopSeconds);
        trophy.TurnTo(new Vector3(0, 0, 7), HopSeconds);
    }

    /// <summary>Shows so many points, and the tug as far on its way to the high score.</summary>
    public void Sail(float points)
    {
        tiles.Show((int)points);
        var reached = Math.Min(1, points / Math.Max(1, highscore));
        // It never leaves the picture, however short the way.
        tug.AnchoredPosition = tug.AnchoredPosition with
        {
            X = tug.Size.X / 2 + Math.Max(0, WayStart + (WayEnd - WayStart) * reached - Bow),
        };
        for (var i = 0; i < floats.Count; i++)
            floats[i].IsActive = (i + 1) / 10f > reached;
    }

    private void Judge(int points, bool isRecord)
    {
        var (title, text) = points switch
        {
            0 => ("ResultZeroTitle", "ResultZeroText"),
            _ when isRecord => ("ResultRecordTitle", "ResultRecordText"),
            _ when points >= CloseShare * highscore => ("ResultCloseTitle", "ResultShortText"),
            _ => ("ResultFarTitle", "ResultShortText"),
        };
        winnerLabel.SetText(title);
        comment.SetText(text, highscore - points);
        verdict.SpringUp();
    }
}
