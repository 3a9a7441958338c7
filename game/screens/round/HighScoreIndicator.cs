using System.Numerics;
using Trelvane;
using Trelvane.Effects;
using Trelvane.Localization;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The highest score of a kind of endless round, and what the next word will bring.</summary>
public sealed class HighScoreIndicator : FrameBehaviour
{
    private const float CountDownSeconds = 1, FlightSeconds = 0.8f, FlightHeight = 90;

    public Label oldHighScoreLabel = null!, highScoreNameLabel = null!;

    /// <summary>The label that replaces the old high score once that is beaten.</summary>
    public Label newHighScore = null!;

    public Effect bumpEffect = null!;

    /// <summary>What the next word brings, in its panel; and what the last one did, which flies off.</summary>
    public Label plusScoreLabel = null!, plusScoreEffectLabel = null!;

    public Effect plusScoreBump = null!, plusScoreFlight = null!;

    private Tween? counting;
    private float? flightStart;
    private bool hasScoreToBeat;

    /// <summary>Resets the display for a new round.</summary>
    /// <param name="pointsForWord">What its first word will bring.</param>
    public void ResetHighScore(int pointsForWord)
    {
        counting?.Stop();
        hasScoreToBeat = GameSave.Highscore > 0;
        oldHighScoreLabel.SetNumber(GameSave.Highscore);
        newHighScore.Item.IsActive = false;
        oldHighScoreLabel.Item.IsActive = highScoreNameLabel.Item.IsActive = true;
        plusScoreEffectLabel.Text = "";
        ShowNext(pointsForWord);
    }

    /// <summary>Shows the score as the new high score; the fanfare plays only the first time in a round.</summary>
    public void SetNewHighScore()
    {
        if (newHighScore.Item.IsActive) return;
        newHighScore.Item.IsActive = true;
        oldHighScoreLabel.Item.IsActive = highScoreNameLabel.Item.IsActive = false;
        bumpEffect.Play();
        Core.Audio.Play("HighScore");
    }

    /// <summary>Shows the points that a word brought, and what the next one will bring.</summary>
    public void PlayPointsGained(int points, int pointsForWord)
    {
        counting?.Stop();
        ShowNext(points + pointsForWord);
        plusScoreEffectLabel.Text = $"+{Numbers.Write(points)}";
        plusScoreFlight.Restart();
        var flying = plusScoreEffectLabel.Placement;
        flying.StopTweens();
        flying.AnchoredPosition = flying.AnchoredPosition with { Y = flightStart ??= flying.AnchoredPosition.Y };
        flying.MoveBy(new Vector3(0, FlightHeight, 0), FlightSeconds).Ease(Easing.OutCubic);
        plusScoreBump.Restart();
    }

    /// <summary>Resets the next word's points after a lost word has broken the row.</summary>
    public void ResetModifierLabel(int pointsToAdd, int pointForWord)
    {
        if (pointsToAdd > 1) Core.Audio.Play("scoreCounterDown");
        counting?.Stop();
        counting = Motion.Number(pointsToAdd + pointForWord, pointForWord, CountDownSeconds, now => ShowNext((int)now))
            .Ease(Easing.Linear).OwnedBy(this);
    }

    protected override void OnActivated()
    {
        UntilDeactivated.Add(GameVariables.HighscoreBeaten.Listen(FollowScore));
        plusScoreLabel.Item.IsActive = true;
        UntilDeactivated.Add(() => plusScoreLabel.Item.IsActive = false);
    }

    protected override void OnDeactivated() => counting?.Stop();

    // Every word of the very first round beats the score; that is nothing to cheer.
    private void FollowScore()
    {
        if (hasScoreToBeat) SetNewHighScore();
        else oldHighScoreLabel.SetNumber(GameSave.Highscore);
    }

    private void ShowNext(int points) => plusScoreLabel.Text = $"+{Numbers.Write(points)}";
}
