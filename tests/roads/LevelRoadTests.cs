using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Services.Outside;

namespace Wordtug.Tests;

/// <summary>
/// From the intro of a level through the round to the next one, with all that can go wrong on the way.
/// </summary>
public sealed class LevelRoadTests
{
    private TestGame game = null!;

    [SetUp]
    public void SetUp() => game = TestGame.StartInMenu();

    [TearDown]
    public void TearDown() => game.Dispose();

    [Test]
    public void A_won_level_pays_and_the_next_one_follows()
    {
        Win();
        game.RunUntil(() => game.Shows("Continue"));
        Assert.That(game.Coins, Is.EqualTo(500));
        game.Click("Continue");
        game.RunUntil(() => game.Shows("Level 2") && game.Shows("Play"));
        game.Run(1);
        Assert.That((game.Coins, game.Figure("levels")), Is.EqualTo((650, 1)));
        game.Restart();
        game.RunUntil(() => game.Shows("Level 2"));
        Assert.That(game.Coins, Is.EqualTo(650));
    }

    // The stars pay 30, 50 and 70.
    [TestCase(2, 570)]
    [TestCase(3, 500)]
    public void Only_new_stars_pay(int starsBefore, int coins)
    {
        StoryPathConfig.Instance.SetNodeCompleted("Tutorial-Level1", starsBefore);
        Win();
        game.RunUntil(() => game.Shows("Continue"));
        Assert.That((game.Shows("Stop the gull"), game.Shows("you have them all")),
            Is.EqualTo((coins > 500, coins == 500)));
        game.Click("Continue");
        game.Run(1);
        Assert.That(game.Shows("Well hauled"), Is.EqualTo(coins > 500), "nobody waits for coins that do not fly");
        game.RunUntil(() => game.Shows("Level 2"));
        Assert.That(game.Coins, Is.EqualTo(coins));
    }

    // In seconds after the last word; the player takes the coins after 7.
    [TestCase(0.5)]
    [TestCase(4)]
    [TestCase(7.3)]
    [TestCase(8.5)]
    public void Whenever_the_program_dies_after_a_win_the_coins_come_once(double moment)
    {
        game.RunUntilSaved(Win);
        game.Run(Math.Min(moment, 7));
        if (moment > 7) game.RunUntilSaved(() =>
        {
            game.Click("Continue");
            game.Run(moment - 7);
        });
        game.Crash();
        game.RunUntil(() => game.Shows("Level 2"));
        Assert.That((game.Coins, game.Figure("levels")), Is.EqualTo((650, 1)));
        game.Crash();
        game.RunUntil(() => game.Shows("Level 2"));
        Assert.That(game.Coins, Is.EqualTo(650));
    }

    [Test]
    public void A_video_multiplies_the_coins_once()
    {
        Win();
        game.RunUntil(() => game.Shows("for a short video"));
        game.Click("doubleRewardsButton");
        game.RunUntil(() => game.Shows("Level 2"));
        Assert.That(game.Coins, Is.AnyOf(800, 950, 1100, 1250));
    }

    [TestCase(AdvertOutcome.Cancel)]
    [TestCase(AdvertOutcome.Fail)]
    public void Without_the_video_the_coins_are_paid_all_the_same(AdvertOutcome outcome)
    {
        game.Adverts = outcome;
        Win();
        game.RunUntil(() => game.Shows("for a short video"));
        game.Click("doubleRewardsButton");
        game.RunUntil(() => game.Shows("Hold on!"));
        game.Click("OK");
        game.Run(0.5);
        game.Click("Continue");
        game.RunUntil(() => game.Shows("Level 2"));
        Assert.That(game.Coins, Is.EqualTo(650));
    }

    [Test]
    public void A_lost_level_can_go_on_with_its_words_or_be_played_again()
    {
        Play();
        game.DragAcross(game.HiddenWords()[0]);
        (Timer.timeTracked, Timer.time) = (0, 1.01f);   // the time runs out in the frame that completes a second
        RunOutOfTime();
        game.Click("More time");
        game.RunUntil(() => game.HiddenWords().Count == 3);
        Assert.That((LosingStreak(), SagaTweaker.CurrentSpeedingFactor, GameStatistics.TimePlayedInTotal),
            Is.EqualTo((0, 1, 0)), "whoever goes on has not lost");
        RunOutOfTime();
        game.RunUntil(() => game.Shows("Replay"));
        game.Click("Replay");
        game.RunUntil(() => game.HiddenWords().Count == 4);
        var easier = SagaTweaker.CurrentSpeedingFactor;
        Assert.That((LosingStreak(), easier > 1), Is.EqualTo((1, true)));
        RunOutOfTime();
        game.Click("close");
        game.RunUntil(() => game.Shows("Level 1") && Sight.FindButton("playButton") is not null);
        Assert.That(game.Coins, Is.EqualTo(500));
        Assert.That((LosingStreak(), SagaTweaker.CurrentSpeedingFactor > easier), Is.EqualTo((2, true)));
        Assert.That(game.Events.Count(line => line.Contains("\"lose\"")), Is.EqualTo(2));
    }

    [Test]
    public void A_lost_level_counts_once_even_if_the_game_ends_before_the_player_decides([Values] bool watchesVideo)
    {
        Play();
        game.RunUntilSaved(RunOutOfTime);
        if (watchesVideo)
        {
            game.Adverts = AdvertOutcome.Manual;
            game.Click("More time");
            game.RunUntilSaved(() => game.RunUntil(() => game.Shows("Your reward is ready")));
        }
        var (seconds, easier) = (GameStatistics.TimePlayedInTotal, SagaTweaker.CurrentSpeedingFactor);
        game.Crash();
        game.RunUntil(() => game.Shows("Level 1"));
        Assert.That((LosingStreak(), GameStatistics.TimePlayedInTotal, SagaTweaker.CurrentSpeedingFactor),
            Is.EqualTo((1, seconds, easier)));
        Assert.That((seconds > 0, easier > 1, game.Figure("hints")),
            Is.EqualTo((true, true, watchesVideo ? 4 : 3)), "a hint takes the place of the time");
    }

    [Test]
    public void A_closed_intro_leaves_the_quiet_sea_and_Play_brings_it_back()
    {
        game.Click("close");
        game.RunUntil(() => !game.Shows("Level 1"));
        game.Do("press Escape");
        game.Run(1);
        game.Click("Play");
        game.RunUntil(() => game.Shows("Level 1"));
    }

    private static int LosingStreak() => SagaStatistics.GetLevelLosingStreak("Tutorial-Level1");

    private void Play()
    {
        game.Do("click Play in LevelInfoWindow");
        game.RunUntil(() => game.HiddenWords().Count > 0);
    }

    private void RunOutOfTime()
    {
        game.Run(game.Figure("time"));
        game.RunUntil(() => game.Shows("Time’s up!"));
    }

    private void Win()
    {
        Play();
        foreach (var word in game.HiddenWords()) game.DragAcross(word);
    }
}
