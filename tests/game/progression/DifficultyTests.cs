using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Tests.Progression;

public sealed class DifficultyTests
{
    private TestGame game = null!;

    [SetUp]
    public void SetUp()
    {
        game = TestGame.Start();
        game.RunUntil(() => Core.IsInitialized);
        SagaTweaker.config.starsSpeedingFactorOffset = [0.05f, 0.02f, -0.05f];
    }

    [TearDown]
    public void TearDown() => game.Dispose();

    [TestCase(1, 1f, 1.05f)]
    [TestCase(2, 1f, 1f)]
    [TestCase(2, 0f, 1.02f)]
    [TestCase(3, 1f, 0.95f)]
    [TestCase(3, 0f, 1f)]
    public void Times_follow_how_a_level_was_won(int stars, float timeLeft, float expected)
    {
        SagaTweaker.TweakForStars(stars, timeLeft);
        Assert.That(SagaTweaker.CurrentSpeedingFactor, Is.EqualTo(expected).Within(0.0001f));
    }

    [TestCase(3, 1f)]
    [TestCase(2, 1.05f)]
    [TestCase(1, 1.05f)]
    public void Leaving_a_level_with_few_stars_gives_more_time(int stars, float expected)
    {
        SagaTweaker.TweakRageQuitForStars(stars, 1);
        Assert.That(SagaTweaker.CurrentSpeedingFactor, Is.EqualTo(expected).Within(0.0001f));
    }

    [TestCase(0.05f, 0.8f)]
    [TestCase(1.5f, 1.5f)]
    [TestCase(3f, 2f)]
    public void The_factor_stays_within_its_bounds(float wanted, float expected)
    {
        SagaTweaker.CurrentSpeedingFactor = wanted;
        Assert.That(SagaTweaker.CurrentSpeedingFactor, Is.EqualTo(expected));
    }

    [TestCase(0, 7, CluesVisibility.HalfWords, 8f, 50, "chest_00")]
    [TestCase(1, 9, CluesVisibility.FirstLetters, 12f, 75, "chest_01")]
    [TestCase(2, 11, CluesVisibility.FirstLetters, 18f, 112, "chest_02")]
    public void Each_repetition_makes_a_level_harder(
        int repetition, int size, CluesVisibility clues, float time, int coins, string reward)
    {
        GameSave.SetWorldRepetition("World9", repetition);
        var level = new Level
        {
            levelId = "World9-Level1",
            wordsearchSetup = new WordsearchSetup { gridSize = 7 },
            cluesVisibility = CluesVisibility.HalfWords,
            timeForTwoStar = 8,
            currencyForLevel = [0, 50, 0],
            newGamePlusProgress = new NewGamePlusProgress
            {
                gridSizeOffset = 2,
                cluesVisibilityOffset = 0.5f,
                timeFactor = 1.5f,
                currencyRewardsFactor = 1.5f,
                chestBoosterRewardsOffset = 1,
            },
        };
        Assert.That((level.GridSize, level.CluesVisibility), Is.EqualTo((size, clues)));
        Assert.That((level.TimeForTwoStar, level.GetCurrencyForLevel(1), level.ItemReward),
            Is.EqualTo((time, coins, reward)));
        (level.numberOfWords, level.newGamePlusProgress.timeChallengeWordsNumberOffset) = (6, 3);
        Assert.That(level.NumberOfWords, Is.EqualTo(6 + 3 * repetition), "a time challenge gets longer");
    }
}
