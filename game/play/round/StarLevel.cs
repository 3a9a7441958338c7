using System.Globalization;
using ExponeaEvents;
using Trelvane;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>A level that is played for three stars: its clock, and what its start and its end mean for the player.</summary>
public sealed class StarLevel
{
    private const float ResultDelay = 1.5f;

    // How much of the current star's time is left does not count.
    private const float TimeLeftOnStar = 1;

    private readonly StoryPathNode node;
    private readonly GameResults results;

    public StarLevel(StoryPathNode node, StarCountdown stars, GameResults results)
    {
        (this.node, Stars, this.results) = (node, stars, results);
        stars.Endangered += _ => GameManager.Instance.PlayStarBlink(true);
        stars.Lost += LoseStar;
    }

    public Level Level => node.level;

    public StarCountdown Stars { get; }

    /// <summary>Counts a try.</summary>
    public void Begin(GameMode mode)
    {
        SagaStatistics.AddLevelPlayed();
        SagaStatistics.AddTotalAttempts(Level.levelId);
        ExponeaWrapper.LogLevelStart(mode, node);
        if (WSResourcesManager.config.isTestModeEnabled)
            SagaTweaker.additionalDebugText = string.Create(CultureInfo.InvariantCulture,
                $"""
                Time for 3*: {Stars.TimeOf(3)}
                Time for 2*: {Stars.TimeOf(2)}
                Word time for 3*: {Level.TimeForThreeStar}
                Word time for 2*: {Level.TimeForTwoStar}
                """);
    }

    /// <summary>The letters are there, and the time runs.</summary>
    public void BeginCountdown()
    {
        Stars.Restart();
        Timer.StartCountdownTimer(Stars.FullTime, Stars.Update);
        GameVariables.InputBlocked = false;
    }

    /// <summary>Gives a lost level its full time again, on the same board.</summary>
    public void RealStart()
    {
        BeginCountdown();
        GameManager.Instance.ResumeGame();
    }

    /// <summary>Keeps what was won, and shows it in a moment.</summary>
    public void Win()
    {
        GameVariables.InputBlocked = true;
        SagaStatistics.AddLevelWon();
        SagaStatistics.AddConsecutiveAttempts(Level.levelId);
        SagaStatistics.SetMaxLevel(node.ExponeaNumberInt);
        results.result = "win";
        results.stars = Stars.Stars;
        CountReward();
        GameStatistics.AddTimePlayed(results.levelDuration);
        SagaTweaker.TweakForStars(Stars.Stars, TimeLeftOnStar);
        ExponeaWrapper.LogLevelEnd(results);
        StoryPathConfig.Instance.SetNodeCompleted(Level.levelId, Stars.Stars);
        OwedRewards.Owe(
            (DefinedStrings.softCurrency, results.coinsReceived), (DefinedStrings.hardCurrency, results.gemsReceived));
        Core.FrameBehaviourHost.InvokeAfterRealtime(ShowResult, ResultDelay);
    }

    /// <summary>The player left.</summary>
    public void Quit()
    {
        SagaTweaker.TweakRageQuitForStars(Math.Max(1, Stars.Stars), TimeLeftOnStar);
        results.result = "quit";
        ExponeaWrapper.LogLevelEnd(results);
    }

    private void LoseStar(int star)
    {
        GameManager.Instance.PlayStarBlink(false);
        Core.Audio.Play("StarOut");
        if (star == 1) Lose();
    }

    private void Lose()
    {
        GameVariables.InputBlocked = true;
        results.result = "lose";
        SagaTweaker.TweakRageQuitForStars(1, TimeLeftOnStar);   // or a level that is too hard would stay so
        Timer.StopTimer();
        GameManager.Instance.PauseGame();   // the player may still buy more time
        Core.UI.GetWindow<LevelInfoWindow>()?.ShowFail();
    }

    // Only stars that the level did not have before pay.
    private void CountReward()
    {
        for (var star = node.NodeData.stars; star < Stars.Stars; star++)
            if (Level.GetCurrencyIDForStar(star) == DefinedStrings.hardCurrency)
                results.gemsReceived += Level.GetCurrencyForLevel(star);
            else
                results.coinsReceived += Level.GetCurrencyForLevel(star);
        MonetizationStatistics.AddCoinsFromGameplay(results.coinsReceived);
        MonetizationStatistics.AddGemsFromGameplay(results.gemsReceived);
        if (Level.ExperienceForLevel > 0) results.xpGained = Level.ExperienceForLevel;
    }

    private void ShowResult()
    {
        // Another round may have begun.
        if (GameManager.Instance.currentScenario?.StarLevel == this)
            Core.UI.GetWindow<ResultWindow>()?.SetFinishedLevel(Level.levelId, Stars.Stars);
    }
}
