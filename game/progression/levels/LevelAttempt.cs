using ExponeaEvents;
using Wordtug.Play;

namespace Wordtug.Progression;

/// <summary>One attempt at a level of any kind: counts it, and saves what it wins.</summary>
public sealed class LevelAttempt(StoryPathNode node, GameResults results)
{
    private int lostSeconds;

    public Level Level => node.level;

    public void Begin(GameMode mode)
    {
        SagaStatistics.AddLevelPlayed();
        SagaStatistics.AddTotalAttempts(Level.levelId);
        ExponeaWrapper.LogLevelStart(mode, node: node);
    }

    /// <summary>Saves the win together with what the player is owed for it.</summary>
    /// <param name="stars">None for a level without stars: it pays nothing for them and counts as won in full.</param>
    public void Win(int? stars)
    {
        SagaStatistics.AddLevelWon();
        SagaStatistics.AddConsecutiveAttempts(Level.levelId);
        SagaStatistics.ResetLevelLosingStreak(Level.levelId);
        SagaStatistics.SetMaxLevel(node.ExponeaNumberInt);
        (results.result, results.stars) = (DefinedStrings.winResult, stars);
        CountReward(stars ?? 0);
        var container = Level is { levelType: LevelType.BossFight, ItemReward: not "" } ? CountContainer() : null;
        GameStatistics.AddTimePlayed(results.levelDuration);
        if (stars is { } kept) SagaTweaker.TweakForStars(kept, SagaTweaker.TimeLeftOnStar);
        ExponeaWrapper.LogLevelEnd(results);
        StoryPathConfig.Instance.SetNodeCompleted(Level.levelId, stars ?? GameConstants.MAX_STARS);
        UnlockModeModule.Instance.TryAddLevel(Level.levelId);
        if (container is not null) OwedRewards.Owe(container);
        OwedRewards.Owe(
            (DefinedStrings.softCurrency, results.coinsReceived), (DefinedStrings.hardCurrency, results.gemsReceived));
    }

    /// <summary>Counts and saves a loss at once: the game may be closed before the player decides on it.</summary>
    public void Lose()
    {
        results.result = DefinedStrings.loseResult;
        lostSeconds = results.levelDuration;   // the frame that loses can still complete a second
        CountLosses(1);
    }

    /// <summary>Takes the loss back, because the player goes on.</summary>
    public void TakeBackLoss() => CountLosses(-1);

    /// <summary>Reports a loss that is for good.</summary>
    public void ReportLoss() => ExponeaWrapper.LogLevelEnd(results);

    /// <summary>Records that the player left the level.</summary>
    public void Quit()
    {
        results.result = DefinedStrings.quitResult;
        ExponeaWrapper.LogLevelEnd(results);
    }

    private void CountLosses(int number)
    {
        SagaStatistics.AddLevelLosingStreak(Level.levelId, number);
        SagaStatistics.AddConsecutiveAttempts(Level.levelId, number);
        GameStatistics.AddTimePlayed(number * lostSeconds);
        GameSave.SaveNow();
    }

    // Only stars that the level did not have before pay.
    private void CountReward(int stars)
    {
        for (var star = node.NodeData.stars; star < stars; star++)
            if (Level.GetCurrencyIDForStar(star) == DefinedStrings.hardCurrency)
                results.gemsReceived += Level.GetCurrencyForLevel(star);
            else
                results.coinsReceived += Level.GetCurrencyForLevel(star);
        MonetizationStatistics.AddCoinsFromGameplay(results.coinsReceived);
        MonetizationStatistics.AddGemsFromGameplay(results.gemsReceived);
        if (Level.ExperienceForLevel > 0) results.xpGained = Level.ExperienceForLevel;
    }

    private RewardsContainer CountContainer()
    {
        var reward = Level.ItemReward;
        if (DefinedStrings.IsBoosterID(reward)) (results.boosterReceived, results.boosterType) = (true, reward);
        else (results.chestReceived, results.chestType) = (true, reward);
        return new RewardsContainer(reward, "level_reward");
    }
}
