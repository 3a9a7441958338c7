using System.Globalization;
using Trelvane;
using Wordtug.Cards;
using Wordtug.Progression;

namespace Wordtug.Play;

/// <summary>
/// A level that is played for three stars: its clock, and what its start and its end mean for the player.
/// </summary>
public sealed class StarLevel
{
    /// <summary>What every won level reports; its stars tell how well it went.</summary>
    public const int WinningScore = 70;

    private readonly LevelAttempt attempt;
    private float? speedBeforeLoss;

    public StarLevel(StoryPathNode node, StarCountdown stars, GameResults results)
    {
        (attempt, Stars) = (new LevelAttempt(node, results), stars);
        stars.Endangered += _ => GameManager.Instance.PlayStarBlink(true);
        stars.Lost += LoseStar;
    }

    public Level Level => attempt.Level;

    public StarCountdown Stars { get; }

    /// <summary>Counts an attempt at the level.</summary>
    public void Begin(GameMode mode) => attempt.Begin(mode);

    /// <summary>Sets the level's obstacles, and tells testers its times.</summary>
    public void Prepare()
    {
        OnBoardEffectsManager.SetEffects(Level);
        if (WSResourcesManager.config.isTestModeEnabled)
            SagaTweaker.additionalDebugText = string.Create(CultureInfo.InvariantCulture,
                $"""
                Time for 3*: {Stars.TimeOf(3)}
                Time for 2*: {Stars.TimeOf(2)}
                Word time for 3*: {Stars.TimeOf(3) / Level.NumberOfWords}
                Word time for 2*: {Stars.TimeOf(2) / Level.NumberOfWords}
                """);
    }

    /// <summary>Gives the level its full time and all stars, and opens the board, also that of a lost level.</summary>
    public void BeginCountdown(Action<float> timeUpdated)
    {
        TakeBackLoss();
        Stars.Restart();
        Timer.StartCountdownTimer(Stars.FullTime, timeUpdated);
        GameVariables.InputBlocked = false;
        GameManager.Instance.ContinueGame();
    }

    /// <summary>Saves the win with its stars and rewards.</summary>
    public void Win() => attempt.Win(Stars.Stars);

    /// <summary>Records that the player left the level.</summary>
    public void Quit()
    {
        EaseNextTry();
        attempt.Quit();
    }

    /// <summary>Reports that the player has not gone on after the time was out.</summary>
    public void GiveUp() => attempt.ReportLoss();

    /// <summary>The time is out, or the player gives up. It counts at once, unless the player then goes on.</summary>
    public void Lose()
    {
        GameVariables.InputBlocked = true;
        speedBeforeLoss = SagaTweaker.CurrentSpeedingFactor;
        EaseNextTry();
        attempt.Lose();
        GameManager.Instance.RunOutOfTime();
    }

    private void TakeBackLoss()
    {
        if (speedBeforeLoss is not { } speed) return;
        speedBeforeLoss = null;
        SagaTweaker.CurrentSpeedingFactor = speed;
        attempt.TakeBackLoss();
    }

    private void EaseNextTry() =>
        SagaTweaker.TweakRageQuitForStars(Math.Max(1, Stars.Stars), SagaTweaker.TimeLeftOnStar);

    private void LoseStar(int star)
    {
        GameManager.Instance.PlayStarBlink(false);
        Core.Audio.Play("StarOut");
        if (star == 1) Lose();
    }
}
