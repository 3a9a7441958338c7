using ExponeaEvents;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Tests.Progression;

public sealed class AnalyticsTests
{
    [Test]
    public void The_counters_without_a_level_are_those_of_the_level_named_last()
    {
        using var game = TestGame.Start();
        SagaStatistics.AddTotalAttempts("first");
        Assert.That(SagaStatistics.TotalAttempts, Is.EqualTo(1));
        SagaStatistics.AddLevelLosingStreak("second");
        SagaStatistics.ConsecutiveAttempts = 4;
        Assert.That((SagaStatistics.levelID, SagaStatistics.TotalAttempts, SagaStatistics.LevelLosingStreak),
            Is.EqualTo(("second", 0, 1)));
        Assert.That(SagaStatistics.GetConsecutiveAttempts("second"), Is.EqualTo(4));
    }

    [Test]
    public void The_highest_level_never_sinks_and_the_regular_one_ignores_later_repetitions()
    {
        using var game = TestGame.Start();
        foreach (var number in (int[])[12, 1_000_003, 5]) SagaStatistics.SetMaxLevel(number);
        SagaStatistics.SetMaxLevel(1_000_001);
        Assert.That((SagaStatistics.MaxLevelString, SagaStatistics.MaxRegularLevel), Is.EqualTo(("1000003", 5)));
    }

    [Test]
    public void Levels_count_for_a_day_and_are_forgotten_after_three()
    {
        using var game = TestGame.Start();
        var now = SagaStatistics.UnixTimeNow;
        SagaStatistics.TotalLevelsWon = [now - 259_201, now - 259_200, now - 86_401, now - 86_400, now + 50];
        Assert.That((SagaStatistics.GetLevelsWonLast24Hours(), SagaStatistics.TotalLevelsWon.Count),
            Is.EqualTo((2, 5)));
        Assert.That((SagaStatistics.GetLevelsWonLast72Hours(), SagaStatistics.TotalLevelsWon.Count),
            Is.EqualTo((4, 4)));
    }

    [Test]
    public void A_level_is_told_with_its_words_and_the_best_stars()
    {
        using var game = TestGame.Start();
        var node = StoryPathConfig.Instance.GetStoryPathNode("Tutorial-Level1");
        StoryPathConfig.Instance.SetNodeCompleted(node.identifier, 2);
        var before = game.Events.Count;
        ExponeaWrapper.LogLevelStart(GameMode.SagaModeClassic, node: node);
        ExponeaWrapper.LogLevelEnd(new GameResults { result = "win", stars = 3, wordsFound = 4 });
        var told = game.Events.Skip(before).ToList();
        Assert.That(told, Has.Count.EqualTo(4), string.Join("\n", told));
        Assert.That(told[0],
            Does.StartWith("""level_start {"most_stars_acquired":2,"word_count":4,"world_name":"Tutorial","""));
        Assert.That(told[1], Is.EqualTo("level_start_2"));
        Assert.That(told[2], Does.Contain("""{"most_stars_acquired":3,""").And.Contain(""","result_stars":3,"""));
    }

    [Test]
    public void Payments_and_the_shop_write_their_lines_and_other_calls_record_nothing()
    {
        using var game = TestGame.Start();
        var (events, lines) = (game.Events.Count, new List<string>());
        EngineLog.Written += Listen;
        ExponeaWrapper.LogCoinsPayment("item_purchase", 20, 1, "hint");
        ExponeaWrapper.LogShopOpen("small_shop");
        ExponeaWrapper.LogShopItemClicked("chest_00", 50, "Hard");
        ExponeaWrapper.LogException("broken", "here");
        ExponeaWrapper.LogTutorialSkip("step", "main");
        EngineLog.Written -= Listen;

        Assert.That(lines, Has.Count.EqualTo(3));
        Assert.That(lines[0], Does.Contain("Coins_payment: Key: cause Value: item_purchase/nKey: price Value: 20/n"));
        Assert.That(lines[1], Does.EndWith("shop_opened: Key: shop_id ,Value: small_shop"));
        Assert.That(lines[2], Does.EndWith("shop_item_clicked: Key: currency Value: gems, Key: price Value: 50, "
            + "Key: item_id Value: chest_00, Key: rarity Value: , "));
        Assert.That(game.Events, Has.Count.EqualTo(events));

        void Listen(LogLine line) => lines.Add(line.Text);
    }

    [Test]
    public void The_common_attributes_follow_the_statistics()
    {
        using var game = TestGame.Start();
        MonetizationStatistics.AddGemsFromChests(3);
        MonetizationStatistics.AddCoinsFromChests(4);
        var facts = ExponeaWrapper.GetCommonAtributes();
        Assert.That((facts["gems_from_chests"], facts["player_name"], facts.Count), Is.EqualTo((3, (object?)null, 22)));
        MonetizationStatistics.ResetGemsFromChests();
        Assert.That(ExponeaWrapper.GetCommonAtributes(), Is.SameAs(facts));
        Assert.That((facts["gems_from_chests"], facts["coins_from_chests"]), Is.EqualTo((0, 4)));
    }

    [Test]
    public void An_opening_is_kept_until_its_rewards_are_taken()
    {
        using var game = TestGame.Start();
        ChestReward[] hints = [new(ChestReward.Type.Currency, "hint", 2, default)];
        ExponeaWrapper.Container = new ContainerParameters("original_open", "booster_00", "shop", true, hints);
        game.Restart();
        game.RunFrames(2);
        var kept = ExponeaWrapper.Container!;
        Assert.That((kept.containerType, kept.rewards[0].amount), Is.EqualTo(("booster_00", 2)));
        kept.RerollContainer([]);
        kept.AcceptContainer();
        Assert.That((kept.reroll, kept.actionType), Is.EqualTo(("accept", "reroll_open")));
        Assert.That(ExponeaWrapper.Container, Is.Null);
    }

    [Test]
    public void Only_adverts_of_the_last_day_count_as_today()
    {
        using var game = TestGame.Start();
        var now = new DateTimeOffset(2026, 5, 1, 12, 0, 0, TimeSpan.Zero);
        using var clock = DeviceClock.Replace(() => now);
        ExponeaWrapper.LogAdView("finished", "shop", "coins", 100);
        now = now.AddDays(1);
        ExponeaWrapper.LogAdView("canceled", "shop", "coins", 100);
        ExponeaWrapper.LogAdView("finished", "shop", "coins", 100);
        Assert.That(MonetizationStatistics.GetTotalAdsLast24Hours(), Is.EqualTo(2));
        now = now.AddSeconds(1);
        Assert.That(MonetizationStatistics.GetTotalAdsLast24Hours(), Is.EqualTo(1));
        game.Restart();
        game.RunFrames(2);
        Assert.That(MonetizationStatistics.GetTotalAds(), Is.EqualTo(2));
    }

    [Test]
    public void Videos_pay_for_only_so_many_duels_in_an_hour()
    {
        using var game = TestGame.Start();
        var now = new DateTimeOffset(2026, 5, 1, 12, 0, 0, TimeSpan.Zero);
        using var clock = DeviceClock.Replace(() => now);
        for (var i = 0; i < 3; i++)
        {
            Assert.That(MonetizationStatistics.IsPlayForVideoAvailable());
            MonetizationStatistics.AddPlayForVideoAds();
        }
        Assert.That(MonetizationStatistics.IsPlayForVideoAvailable(), Is.False);
        now = now.AddHours(1).AddSeconds(1);
        Assert.That(MonetizationStatistics.IsPlayForVideoAvailable());
        MonetizationStatistics.AddPlayForVideoAds();
        Assert.That(MonetizationStatistics.IsPlayForVideoAvailable());
        Assert.That(MonetizationStatistics.PlayForVideoAds, Has.Count.EqualTo(1), "the old ones are forgotten");
    }
}
