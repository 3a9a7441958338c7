/*
 * Enters the game's own types in the engine's list of types for saves, as one chain of Add calls
 * that Register makes.
 */
using Avatars;
using ExponeaEvents;
using OstrelStore;
using Trelvane.Privacy;
using Trelvane.Serialization;
using Wordtug.Cards;
using Wordtug.Progression;

namespace Wordtug;

/// <summary>The game's own types that saves may hold. Their names stay as they are.</summary>
public static class SavedTypes
{
    /// <summary>
    /// Enums and nested types have entries of their own, such as Rarity beside the Avatar that
    /// holds it.
    /// </summary>
    public static void Register() => StoredTypes.Saved
        .Add<Avatar>()
        .Add<ConsentStatus>()
        .Add<Rarity>()
        .Add<ItemData>()
        .Add<ItemState>()
        .Add<OwedReward>()
        .Add<OwedContainer>()
        .Add<RewardsContainer>()
        .Add<ChestReward>()
        .Add<ChestReward.Type>()
        .Add<Chest>()
        .Add<Chest.ChestState>()
        .Add<Card>()
        .Add<CardType>()
        .Add<PlayerCard>()
        .Add<ContainerParameters>();
}
