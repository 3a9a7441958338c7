using Trelvane;
using WeightedRandomization;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Progression;

/// <summary>Draws what a booster holds: three different things within a budget that grows with the cards.</summary>
public static class BoosterRewardsManager
{
    private const int RewardCount = 3, AttemptsEachRaise = 101;

    // The first rows of the table, in the order of the rarities. Legendary cards are in no booster.
    private static readonly string[] cardRows = ["normalCard", "rareCard", "epicCard"];

    public static RewardsConfig config => WSResourcesManager.rewardsConfig;

    public static List<ChestReward> GetRandomBoosterRewards(string id)
    {
        var cards = CardsToGrow();
        var budget = DrawBudget(id) * (cards is [] ? config.shareWithoutCards : 1);
        var picked = Pick([.. cards.Concat(OtherRewards()).DistinctBy(row => row.ID)], ref budget);
        var rewards = picked.ConvertAll(row => GetRewardFromID(row.ID));
        TopUp([.. rewards.Zip(picked, (reward, row) => (reward, row.weight))], budget);
        foreach (var reward in rewards)
        {
            if (reward.card is not { } card) continue;
            reward.amount = Math.Min(reward.amount, PlayerCards.GetMissingCopies(card.ID));
            if (PlayerCards.IsCardAvailable(card.ID)) continue;
            reward.isNew = true;
            if (GameConstants.isRedundantUnitsOfNewCardFromBoosterDestroyingEnabled) reward.amount = 1;
        }
        return rewards;
    }

    /// <summary>The first booster fills the deck: an attack that is easily understood, a defence and a help.</summary>
    public static List<ChestReward> GetTutorialBoosterRewards()
    {
        var attacks = CardsManager.FilterCards(Rarity.Normal, CardType.Attack).FindAll(card => card.ID != "HideWord");
        Card?[] wishes =
        [
            attacks.PickRandom(Dice.Deal) ?? CardsManager.GetRandomCard(CardType.Attack),
            CardsManager.GetCard("Eraser"),
            CardsManager.GetCard("FirstLetter"),
        ];
        // Any card stands in for one that the catalogue lacks.
        var cards = wishes.OfType<Card>().Union(CardsManager.GetRandomCards(RewardCount)).Take(RewardCount);
        return [.. cards.Select(card => new ChestReward(card, 1))];
    }

    public static ChestReward GetRewardFromID(string id) =>
        CardsManager.GetCard(id) is { } card ? new ChestReward(card, 1)
        : id is DefinedStrings.softCurrency or DefinedStrings.hardCurrency or DefinedStrings.hintCurrency
            ? new ChestReward(ChestReward.Type.Currency, id, 1, Rarity.Normal)
            : AvatarRewards.Of(id);

    public static Color GetRarityParticlesColor(Rarity rarity) =>
        rarity <= Rarity.Epic ? ColorsManager.ColorOf(rarity) : Color.White;

    private static float DrawBudget(string id)
    {
        var baseValue = id switch
        {
            DefinedStrings.booster_00 => config.bronzeBoosterWeight,
            DefinedStrings.booster_01 => config.silverBoosterWeight,
            DefinedStrings.booster_02 => config.goldBoosterWeight,
            _ => 0,
        };
        var average = 2 * baseValue * (PlayerCards.AverageCardLevel + 1);
        var pairs = config.FTBVPairs.FindAll(pair => pair.chance > 0);
        var budget = average * (pairs is [] ? 1 : ChooserOf(pairs, pair => pair.chance).GetNext().multiplyFactor);
        Log.InfoFormat("ABTV: {0}", average);
        Log.InfoFormat("FBTV: {0}", budget);
        return budget;
    }

    // A complete card leaves its chance to the others of its rarity, and a complete rarity to the other two. Passed on
    // to the gems, it would soon make a booster hold more of them than it costs.
    private static List<RewardWeight> CardsToGrow()
    {
        var rarities = config.rewardWeights.Where(row => cardRows.Contains(row.ID) && IsSound(row)).Select(row =>
        {
            var cards = CardsManager.FilterCards((Rarity)Array.IndexOf(cardRows, row.ID));
            return (row.weight, Chance: row.drawingWeight * cards.Count, Cards: cards.FindAll(MissesCopies));
        }).ToList();
        var growing = rarities.FindAll(rarity => rarity.Cards is not []);
        var share = rarities.Sum(rarity => rarity.Chance) / growing.Sum(rarity => rarity.Chance);
        return
        [
            .. from rarity in growing
               from card in rarity.Cards
               let chance = rarity.Chance / rarity.Cards.Count * share
               select new RewardWeight { ID = card.ID, weight = rarity.weight, drawingWeight = chance },
        ];

        static bool MissesCopies(Card card) => PlayerCards.GetMissingCopies(card.ID) > 0;
    }

    // Those that the player can still get.
    private static IEnumerable<RewardWeight> OtherRewards() =>
        config.rewardWeights.Skip(cardRows.Length).Where(row => row.ID != DefinedStrings.softCurrency
            && !SimpleChestRewardsManager.IsDrawnRewardUnavailableAvatar(row.ID) && IsSound(row));

    private static bool IsSound(RewardWeight row)
    {
        if (row is { weight: > 0, drawingWeight: > 0 }) return true;
        Log.ErrorFormat("The reward '{0}' needs a weight and a drawing weight above 0; no booster holds it.", row.ID);
        return false;
    }

    // Three that are too dear are thrown back together. The budget creeps up, so that some three fit in the end.
    private static List<RewardWeight> Pick(List<RewardWeight> candidates, ref float budget)
    {
        if (candidates.Count <= RewardCount) return candidates;
        var chooser = ChooserOf(candidates, row => row.drawingWeight);
        List<RewardWeight> picked = [];
        for (var attempt = 1; picked.Count < RewardCount || picked.Sum(row => row.weight) > budget; attempt++)
        {
            if (picked.Count == RewardCount) picked.Clear();
            if (chooser.GetNext() is var next && !picked.Contains(next)) picked.Add(next);
            if (attempt % AttemptsEachRaise == 0) budget++;
        }
        Log.InfoFormat("Drawn: {0}", string.Join(", ", picked.Select(row => row.ID)));
        return picked;
    }

    private static void TopUp(List<(ChestReward Reward, float UnitValue)> growing, float budget)
    {
        var spent = growing.Sum(entry => entry.UnitValue);
        growing.RemoveAll(entry => entry.Reward.type == ChestReward.Type.Avatar);   // a panel holds one captain
        while (growing.Count > 0)
        {
            var index = Dice.Deal.Range(0, growing.Count);
            var (reward, unitValue) = growing[index];
            if (spent + unitValue > budget) growing.RemoveAt(index);
            else (spent, reward.amount) = (spent + unitValue, reward.amount + 1);
        }
    }

    private static WeightedRandomizer<T> ChooserOf<T>(List<T> rows, Func<T, float> weightOf)
    {
        var (chooser, sum) = (new WeightedRandomizer<T>(), rows.Sum(weightOf));
        foreach (var row in rows)
            chooser.AddOrUpdateWeight(row, weightOf(row) / sum);
        return chooser;
    }
}
