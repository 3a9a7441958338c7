using System.Globalization;
using Trelvane;
using Trelvane.Effects;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The highest score of a kind of endless round, and what the next word will bring.</summary>
public sealed class HighScoreIndicator : FrameBehaviour
{
    private const float CountDownSeconds = 1;

    public Label oldHighScoreLabel = null!, highScoreNameLabel = null!;

    /// <summary>In the place of the old one, once that is beaten.</summary>
    public Label newHighScore = null!;

    public Effect bumpEffect = null!;

    /// <summary>What the next word brings; and what the last one did, which flies off.</summary>
    public Label plusScoreLabel = null!, plusScoreEffectLabel = null!;

    public Effect plusScoreBump = null!, plusScoreFlight = null!;

    private Tween? counting;

    /// <summary>Begins a round.</summary>
    /// <param name="pointsForWord">What its first word will bring.</param>
    public void ResetHighScore(int pointsForWord)
    {
        counting?.Stop();
        oldHighScoreLabel.Text = GameSave.Highscore.ToString("N0", CultureInfo.InvariantCulture);
        newHighScore.Item.IsActive = false;
        oldHighScoreLabel.Item.IsActive = highScoreNameLabel.Item.IsActive = true;
        plusScoreEffectLabel.Text = "";
        ShowNext(pointsForWord);
    }

    /// <summary>The score is the highest now. Only the first time in a round is worth a fanfare.</summary>
    public void SetNewHighScore()
    {
        if (newHighScore.Item.IsActive) return;
        newHighScore.Item.IsActive = true;
        oldHighScoreLabel.Item.IsActive = highScoreNameLabel.Item.IsActive = false;
        bumpEffect.Play();
        Core.Audio.Play("HighScore");
        GameStatistics.AddEndlessRecordBeaten();
    }

    /// <summary>A word was scored.</summary>
    public void PlayPointsGained(int points, int pointsForWord)
    {
        counting?.Stop();
        ShowNext(points + pointsForWord);
        plusScoreEffectLabel.Text = $"+{points}";
        plusScoreFlight.Restart();
        plusScoreBump.Restart();
    }

    /// <summary>A word was lost, and with it what the words in a row had added.</summary>
    public void ResetModifierLabel(int pointsToAdd, int pointForWord)
    {
        if (pointsToAdd > 1) Core.Audio.Play("scoreCounterDown");
        counting?.Stop();
        counting = Motion.Number(pointsToAdd + pointForWord, pointForWord, CountDownSeconds, now => ShowNext((int)now))
            .Ease(Easing.Linear).OwnedBy(this);
    }

    protected override void OnActivated() => UntilDeactivated.Add(GameVariables.HighscoreBeaten.Listen(SetNewHighScore));

    protected override void OnDeactivated() => counting?.Stop();

    private void ShowNext(int points) => plusScoreLabel.Text = $"+{points}";
}
