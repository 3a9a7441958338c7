using Trelvane;
using Wordtug.Cards;
using Wordtug.Screens;

namespace Wordtug.Progression;

/// <summary>Draws what a chest holds: three heaps of coins, unless a theme, a card or an avatar replaces one.</summary>
public static class SimpleChestRewardsManager
{
    // A chest of the first weight holds each unit of coins once; one of the second always holds an avatar.
    private const float UnitWeight = 3.5f, SureAvatarWeight = 30;

    public static List<ChestReward> GetRandomChestRewards(string id, string source)
    {
        if (ChestRewardsManager.GetChestData(id) is not { } data)
        {
            Log.ErrorFormat("There is no chest '{0}' (from '{1}'); it holds as much as the smallest.", id, source);
            data = new ChestData { weight = UnitWeight };
        }
        var hasAvatar = Dice.Deal.Value < data.weight / SureAvatarWeight;
        List<ChestReward> rewards =
        [
            data.unlockedTopic.Length > 0
                ? new ChestReward(ChestReward.Type.Theme, data.unlockedTopic, 1, Rarity.Normal)
                : Coins(1, 7),
            CardsManager.GetCard(data.unlockedOnBoardEffect) is { } card ? new ChestReward(card, 1) : Coins(2, 3),
            Coins(2, 3),
        ];
        if (hasAvatar && AvatarOf(id) is { } avatar) rewards[^1] = AvatarRewards.Of(avatar);
        return rewards;

        ChestReward Coins(int fewest, int most) => new(ChestReward.Type.Currency, DefinedStrings.softCurrency,
            (int)(data.weight / UnitWeight * Dice.Deal.Range(fewest, most + 1)), Rarity.Normal);
    }

    /// <summary>Whether it stands for an avatar of a rarity of which the player owns all.</summary>
    public static bool IsDrawnRewardUnavailableAvatar(string drawnReward) =>
        AvatarRewards.RarityOf(drawnReward) is { } rarity && !AvatarsManager.IsAnyAvatarAvailableToUnlock(rarity);

    private static string? AvatarOf(string chestID)
    {
        string[] wishes = chestID switch
        {
            DefinedStrings.chest_02 => [AvatarRewards.Epic, AvatarRewards.Normal],
            DefinedStrings.chest_01 => [AvatarRewards.Rare, AvatarRewards.Normal],
            _ => [AvatarRewards.Normal],
        };
        return wishes.FirstOrDefault(wish => !IsDrawnRewardUnavailableAvatar(wish));
    }
}
