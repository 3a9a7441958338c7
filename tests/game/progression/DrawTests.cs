using WeightedRandomization;
using Wordtug.Cards;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests.Progression;

/// <summary>What comes out of chests and boosters.</summary>
public sealed class DrawTests
{
    // As the configuration has them: the price in coins, and the value of a booster at card level 0.
    private static readonly (string ID, int Price, int Value)[] boosters =
        [("booster_00", 1000, 20), ("booster_01", 2500, 50), ("booster_02", 6000, 120)];

    [TestCase(0, "b")]
    [TestCase(0.25, "b")]
    [TestCase(0.2501, "c")]
    [TestCase(0.6, "a")]
    [TestCase(1.5, "a")]
    public void The_lightest_value_covers_the_lowest_draws_and_the_heaviest_all_above(double draw, string expected)
    {
        var chooser = new WeightedRandomizer<string> { Provider = new LoadedDice(draw) };
        foreach (var (value, weight) in new[] { ("a", 0.1f), ("gone", 0.1f), ("b", 0.25f), ("c", 0.25f) })
            chooser.AddOrUpdateWeight(value, weight);
        chooser.GetNext();
        chooser.AddOrUpdateWeight("a", 0.5f);
        chooser.RemoveWeight("gone");
        Assert.That(chooser.GetNext(), Is.EqualTo(expected));
        Assert.That(() => chooser.AddOrUpdateWeight("never", 0), Throws.ArgumentException);
        chooser.ClearWeights();
        Assert.That(chooser.GetNext, Throws.InvalidOperationException);
    }

    [Test, Explicit]
    public void Ten_thousand_of_each_booster_do_so_too() =>
        Boosters_hold_three_different_things_within_their_budget_and_make_no_money(10_000);

    [TestCase(150)]
    public void Boosters_hold_three_different_things_within_their_budget_and_make_no_money(int draws)
    {
        using var game = TestGame.Start();
        // Among new cards only one copy of each counts; with all at their last level gems and hints are left.
        foreach (var (level, share) in new[] { (0, 0), (3, 0.9), (9, 0.2) })
        {
            foreach (var card in CardsManager.FilterCards().Where(_ => level > 0))
            {
                PlayerCards.UnlockCard(card.ID);
                PlayerCards.GetCard(card.ID)!.Level = level - 1;
            }
            foreach (var (id, price, value) in boosters)
            {
                var all = Repeat(draws, () => BoosterRewardsManager.GetRandomBoosterRewards(id));
                Assert.That(all.Select(rewards => rewards.DistinctBy(NameOf).Count()), Is.All.EqualTo(3));
                Assert.That(all.Max(rewards => rewards.Sum(ValueOf)), Is.LessThanOrEqualTo(2.5 * value * (level + 1)));
                Assert.That(all.Average(rewards => rewards.Sum(ValueOf)), Is.AtLeast(share * value * (level + 1)));
                Assert.That(all.SelectMany(rewards => rewards).All(IsWhole));
                // At best a gem comes back as 117 coins, in a chest.
                var gems = all.Average(rewards => rewards.Where(got => got.rewardID == "Hard").Sum(got => got.amount));
                Assert.That(117 * gems, Is.LessThan(price), $"{id} at level {level}");
            }
        }

        bool IsWhole(ChestReward reward) => reward switch
        {
            { card: { } card } => reward.isNew != PlayerCards.IsCardAvailable(card.ID)
                && (!reward.isNew || reward.amount == 1),
            { type: ChestReward.Type.Avatar } => reward.amount == 1
                && reward.rewardID.StartsWith($"{reward.rarity}", StringComparison.OrdinalIgnoreCase),
            _ => reward is { amount: > 0, rewardID: "Hard" or "hint" },
        };
    }

    [Test]
    public void A_player_with_every_captain_draws_none()
    {
        using var game = TestGame.Start();
        AvatarsManager.UnlockAllAvatars();
        var drawn = Enumerable.Range(0, 100).SelectMany(_ => BoosterRewardsManager.GetRandomBoosterRewards("booster_02")
            .Concat(SimpleChestRewardsManager.GetRandomChestRewards("chest_02", "shop")));
        Assert.That(drawn.Select(reward => reward.type), Has.None.EqualTo(ChestReward.Type.Avatar));
    }

    [Test]
    public void No_booster_holds_copies_that_a_card_cannot_take()
    {
        const int AllCopies = 160;   // what the last level takes
        using var game = TestGame.Start();
        PlayerCards.AddCards("Blink", AllCopies);
        PlayerCards.AddCards("Mirror", AllCopies - 3);
        var copies = DrawCopies();
        Assert.That((copies.Contains("Blink"), copies["Mirror"].Max()), Is.EqualTo((false, 3)));

        var cards = CardsManager.FilterCards().ToLookup(card => card.group == Rarity.Normal, card => card.ID);
        foreach (var id in cards[true]) PlayerCards.AddCards(id, AllCopies);
        copies = DrawCopies();
        Assert.That(copies.Select(card => card.Key), Is.EquivalentTo(cards[false]));
        Assert.That(copies.Sum(card => card.Count()), Is.AtLeast(300), "half of all rewards are cards, as ever");

        foreach (var id in cards[false]) PlayerCards.AddCards(id, AllCopies);
        Assert.That(DrawCopies(), Is.Empty);

        static ILookup<string, int> DrawCopies() =>
            Repeat(200, () => BoosterRewardsManager.GetRandomBoosterRewards("booster_02"))
                .SelectMany(rewards => rewards).Where(reward => reward.card is not null)
                .ToLookup(NameOf, reward => reward.amount);
    }

    [Test]
    public void A_broken_table_is_named_and_gives_what_there_is()
    {
        using var game = TestGame.Start();
        foreach (var row in BoosterRewardsManager.config.rewardWeights.Where(row => row.ID != "hint")) row.weight = 0;
        Assert.That(BoosterRewardsManager.GetRandomBoosterRewards("booster_00").Select(NameOf),
            Is.EqualTo(new[] { "hint" }));
        Assert.That(game.Problems.Select(problem => problem.Text), Has.Some.Contains("'Hard'"));
    }

    [Test]
    public void The_first_booster_fills_a_deck_even_where_no_attack_suits()
    {
        using var game = TestGame.Start();
        var drawn = Repeat(40, BoosterRewardsManager.GetTutorialBoosterRewards)
            .Select(rewards => string.Join(' ', rewards.Select(NameOf)));
        Assert.That(drawn.Distinct(),
            Is.EquivalentTo(new[] { "Blink", "Mirror", "Rotate" }.Select(id => $"{id} Eraser FirstLetter")));
        CardsManager.cardsConfig.cards.RemoveAll(card => card.type == CardType.Attack);
        Assert.That(BoosterRewardsManager.GetTutorialBoosterRewards().Select(NameOf), Is.Unique.And.Exactly(3).Items);
    }

    [TestCase(0, "normalAvatar")]
    [TestCase(1, "rareAvatar")]
    [TestCase(2, "epicAvatar")]
    public void A_heavy_chest_holds_tens_of_coins_and_a_captain_of_its_grade(int grade, string avatar)
    {
        using var game = TestGame.Start();
        var chest = ChestRewardsManager.config.chests[grade];
        chest.weight = 35;
        var all = Repeat(80, () => SimpleChestRewardsManager.GetRandomChestRewards(chest.ID, ""));
        Assert.That(all.Select(rewards => rewards[0].amount).Distinct(),
            Is.EquivalentTo(new[] { 10, 20, 30, 40, 50, 60, 70 }));
        Assert.That(all.Select(rewards => rewards[1].PaidAmount).Distinct(), Is.EquivalentTo(new[] { 2600, 3900 }));
        Assert.That(all.Select(rewards => rewards[2].rewardID), Is.All.EqualTo(avatar));
        (chest.unlockedTopic, chest.unlockedOnBoardEffect) = ("food", "Ice");
        Assert.That(SimpleChestRewardsManager.GetRandomChestRewards(chest.ID, "").Select(NameOf),
            Is.EqualTo(new[] { "food", "Ice", avatar }));
    }

    private static List<List<ChestReward>> Repeat(int times, Func<List<ChestReward>> draw) =>
        [.. Enumerable.Range(0, times).Select(_ => draw())];

    private static string NameOf(ChestReward reward) => reward.card?.ID ?? reward.rewardID;

    private static int ValueOf(ChestReward reward) => reward.amount * (reward.rewardID, reward.rarity) switch
    {
        ("hint", _) => 3,
        ("Hard", _) or ("Card", Rarity.Normal) => 5,
        ("normalAvatar", _) => 10,
        ("Card", Rarity.Rare) => 15,
        ("rareAvatar", _) => 20,
        _ => 40,
    };

    private sealed record LoadedDice(double Value) : IRandomizationProvider
    {
        public double NextRandomValue() => Value;
    }
}
