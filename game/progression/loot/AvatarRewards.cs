namespace Wordtug.Progression;

/// <summary>An avatar is drawn as a rarity; which one it is shows only when it is granted.</summary>
internal static class AvatarRewards
{
    public const string Normal = "normalAvatar", Rare = "rareAvatar", Epic = "epicAvatar";

    /// <summary>None for the identifier of any other reward.</summary>
    public static Rarity? RarityOf(string rewardID) => rewardID switch
    {
        Normal => Rarity.Normal,
        Rare => Rarity.Rare,
        Epic => Rarity.Epic,
        _ => null,
    };

    public static ChestReward Of(string rewardID) =>
        new(ChestReward.Type.Avatar, rewardID, 1, RarityOf(rewardID) ?? Rarity.Normal);
}
