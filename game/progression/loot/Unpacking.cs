using ExponeaEvents;
using Wordtug.Cards;
using Wordtug.Screens;

namespace Wordtug.Progression;

/// <summary>
/// Turns an owed container into what the player owns, in two saved steps: the draw and the grant. Wherever the program
/// ends, the container is neither lost, nor doubled, nor drawn again.
/// </summary>
public sealed class Unpacking
{
    private readonly OwedContainer owed;

    private Unpacking(OwedContainer owed, List<ChestReward> rewards) => (this.owed, Rewards) = (owed, rewards);

    public RewardsContainer Container => owed.container;

    public IReadOnlyList<ChestReward> Rewards { get; }

    /// <summary>Draws the rewards of the next owed container, if any, unless an earlier run has.</summary>
    public static Unpacking? Begin()
    {
        if (OwedRewards.NextContainer is not { } owed) return null;
        var rewards = owed.rewards ?? Draw(owed.container);
        ExponeaWrapper.Container = Describe(owed.container, rewards);
        OwedRewards.KeepDraw(owed, rewards);
        return new Unpacking(owed, rewards);
    }

    /// <summary>
    /// Drops the container and answers with its rewards, once. Grant them in the same frame, and so in the same save.
    /// </summary>
    public IReadOnlyList<ChestReward> Settle() => OwedRewards.Settle(owed) ? Rewards : [];

    /// <summary>Gives cards and avatars at once. A currency becomes an owed amount, to be paid as it flies.</summary>
    public static GrantedReward Grant(ChestReward reward)
    {
        switch (reward)
        {
            case { type: ChestReward.Type.Card, card: { } card }:
                var isNew = !PlayerCards.IsCardAvailable(card.ID);
                PlayerCards.AddCards(card.ID, reward.amount);
                return new GrantedReward(isNew);
            case { type: ChestReward.Type.Avatar }:
                return new GrantedReward(AvatarID: AvatarsManager.UnlockRandomAvatar(reward.rarity)?.id);
            case { type: ChestReward.Type.Currency }:
                OwedRewards.Owe((reward.rewardID, reward.PaidAmount));
                break;
        }
        return new GrantedReward();
    }

    private static List<ChestReward> Draw(RewardsContainer container) =>
        container.type == RewardsContainer.Type.Chest
            ? SimpleChestRewardsManager.GetRandomChestRewards(container.ID, container.source)
        : PlayerCards.IsAnyCardOfTypeAvailable(CardType.Attack)
            ? BoosterRewardsManager.GetRandomBoosterRewards(container.ID)
            : BoosterRewardsManager.GetTutorialBoosterRewards();

    private static ContainerParameters Describe(RewardsContainer container, List<ChestReward> rewards)
    {
        const string Action = ExponeaEvents.DefinedStrings.containerActionOriginalOpen;
        return container.type == RewardsContainer.Type.Booster
            ? new(Action, container.ID, container.source, rewardRecieved: true, rewards)
            : new(Action, container.ID, container.source, container.usedSpeedup, container.gemsSpeedupUsed,
                container.adSpeedupsUsed, rewardRecieved: true, rewards);
    }
}

/// <summary>What only the granting of a reward tells.</summary>
/// <param name="AvatarID">The captain that an avatar reward turned out to be.</param>
public sealed record GrantedReward(bool IsNewCard = false, string? AvatarID = null);
