using Trelvane;
using Wordtug.Cards;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests.Progression;

/// <summary>Whether what the game sells and gives is worth having, by the configured figures.</summary>
public sealed class EconomyTests
{
    private const int Voyages = 200;

    // The weak, the average and the strong one.
    private static readonly Habits[] players =
    [
        new(FewestStars: 1, MostStars: 2, HintsALevel: 1.5, LevelsADay: 4, VideoShare: 0),
        new(FewestStars: 2, MostStars: 3, HintsALevel: 0.4, LevelsADay: 6, VideoShare: 0.3),
        new(FewestStars: 3, MostStars: 3, HintsALevel: 0, LevelsADay: 8, VideoShare: 0.5),
    ];

    [TestCase("chest_00")]
    [TestCase("chest_01")]
    [TestCase("chest_02")]
    public void A_chest_holds_a_little_more_coins_than_its_gems_would_buy(string id)
    {
        using var game = TestGame.Start();
        var goods = WSResourcesManager.shopConfig.segments.SelectMany(segment => segment.items).ToArray();
        var coinsForAGem = goods.Where(item => item is { itemID: "Soft", currency: ShopItem.Currency.Hard })
            .Max(item => item.numberOfItems / item.cost);
        var coins = Enumerable.Range(0, 3000).Average(_ => SimpleChestRewardsManager.GetRandomChestRewards(id, "")
            .Where(reward => reward.rewardID == "Soft").Sum(reward => reward.PaidAmount));
        Assert.That(coins / (coinsForAGem * goods.Single(item => item.ID == id).cost), Is.InRange(1, 1.2));
    }

    /// <summary>Writes the table of content/config/economy.md into the file that ECONOMY_TABLE names.</summary>
    [Test, Explicit("Writes a table")]
    public void Three_players_sail_the_whole_story()
    {
        using var game = TestGame.Start();
        using var table = Keepsakes.Place("ECONOMY_TABLE") is { } file ? File.CreateText(file) : TextWriter.Null;
        var voyages = players
            .Select(habits => Enumerable.Range(0, Voyages).Select(_ => Sail(habits)).ToList()).ToList();
        foreach (var level in (int[])[3, 7, 19, 31, 43, 55, 67])
        {
            table.Write($"| {level} |");
            for (var column = 0; column < voyages[0][0][level].Length; column++)
            {
                var cells = voyages.Select(of => Math.Round(of.Average(one => one[level][column]), 1));
                table.Write($" {string.Join(" / ", cells)} |");
            }
            table.WriteLine();
        }
    }

    // What the player has after each level.
    private static Dictionary<int, double[]> Sail(Habits habits)
    {
        foreach (var id in PlayerCards.availableCards.Keys.ToArray()) PlayerCards.LockCard(id);
        Core.Data.GetProperty<List<string>>("owned_avatars").Value = [];
        var (player, log) = (new Player(), new Dictionary<int, double[]>());
        foreach (var level in StoryPathConfig.Instance.nodes.Select(node => node.level))
        {
            if (log.Count > 0 && log.Count % habits.LevelsADay == 0) player.Open(DefinedStrings.chest_timed);
            if (level.levelType == LevelType.BossFight) player.Open(level.itemReward);
            else player.Win(level, habits);
            player.Spend();
            log[log.Count + 1] = player.Figures;
        }
        return log;
    }

    private sealed record Habits(
        int FewestStars, int MostStars, double HintsALevel, int LevelsADay, double VideoShare);

    private sealed class Player
    {
        private double coins = 500, gems = 10, hints = 3, earned;
        private int upgrades, boosters, chests;

        public double[] Figures =>
        [
            coins, upgrades, boosters, chests, PlayerCards.AvailableCardsCount,
            PlayerCards.availableCards.Values.Select(card => card.Level + 1).DefaultIfEmpty().Max(), earned,
        ];

        public void Win(Level level, Habits habits)
        {
            var won = level.currencyForLevel.Take(Dice.Luck.Range(habits.FewestStars, habits.MostStars + 1)).Sum();
            Earn(Dice.Luck.Value < habits.VideoShare ? won * Dice.Luck.Range(2, 6) : won);
            for (var (left, price) = ((int)(habits.HintsALevel + Dice.Luck.Value), 20); left > 0; left--)
                if (hints > 0) hints--;
                else if (coins >= price) (coins, price) = (coins - price, 3 * price);
        }

        public void Open(string containerID)
        {
            var isBooster = DefinedStrings.IsBoosterID(containerID);
            if (isBooster) boosters++;
            else chests++;
            var rewards = !isBooster ? SimpleChestRewardsManager.GetRandomChestRewards(containerID, "")
                : PlayerCards.IsAnyCardOfTypeAvailable(CardType.Attack)
                    ? BoosterRewardsManager.GetRandomBoosterRewards(containerID)
                    : BoosterRewardsManager.GetTutorialBoosterRewards();
            foreach (var reward in rewards)
                if (reward.card is { } card) PlayerCards.AddCards(card.ID, reward.amount);
                else if (reward.type == ChestReward.Type.Avatar) AvatarsManager.UnlockRandomAvatar(reward.rarity);
                else if (reward.rewardID == DefinedStrings.softCurrency) Earn(reward.PaidAmount);
                else if (reward.rewardID == DefinedStrings.hardCurrency) gems += reward.amount;
                else hints += reward.amount;
        }

        public void Spend()
        {
            while (true)
            {
                var upgrade = PlayerCards.availableCards.Values.Where(card => CardUpgrade.IsOffered(card.cardID))
                    .MinBy(card => PlayerCards.GetUpgradeCost(card.cardID));
                if (upgrade is not null && PlayerCards.GetUpgradeCost(upgrade.cardID) is var price && price <= coins)
                {
                    (coins, upgrades) = (coins - price, upgrades + 1);
                    upgrade.TryLevelUp();
                }
                else if (gems >= 10)
                {
                    gems -= 10;
                    Open(DefinedStrings.chest_00);
                }
                else if (coins >= 1000 && PlayerCards.AvailableCardsCount > 0)
                {
                    coins -= 1000;
                    Open(DefinedStrings.booster_00);
                }
                else return;
            }
        }

        private void Earn(double amount) => (coins, earned) = (coins + amount, earned + amount);
    }
}
