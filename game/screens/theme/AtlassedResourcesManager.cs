using Wordtug.Cards;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Finds the pictures of what the configuration names; null for what has none.</summary>
public static class AtlassedResourcesManager
{
    private const string AnyTheme = "All";

    /// <summary>The mark that leads to a card's details.</summary>
    public static Picture? cardInfoSprite => Resources.Picture("symbols/info");

    /// <summary>The picture of a currency; the prefix "flying" gives the same picture, "ad" that of a video.</summary>
    public static Picture? GetCurrencySprite(string currencyID) => currencyID switch
    {
        "ad" => Resources.Picture("icons/video"),
        "flyingSoft" => Resources.Picture("currencies/Soft"),
        "flyingHard" => Resources.Picture("currencies/Hard"),
        "flyingHint" => Resources.Picture("currencies/hint"),
        _ => Resources.Picture($"currencies/{currencyID}"),
    };

    /// <summary>The picture of a chest, a booster, a pack or anything else that the shop sells.</summary>
    public static Picture? GetItemSprite(string itemID) => Resources.Picture($"items/{itemID}");

    public static Picture? GetShopItemSprite(string itemID) => GetItemSprite(itemID);

    /// <summary>The three parts of a chest or a booster.</summary>
    public static RewardsContainerSprites? GetContainerSprites(string containerID) =>
        new RewardsContainerSprites(containerID) is { bottomSprite: not null } sprites ? sprites : null;

    public static Picture? GetStakeWormImage(string stakeID) => Resources.Picture($"stakes/{stakeID}");

    public static Picture? GetLeagueBadgeSprite(string itemID) => Resources.Picture($"leagues/{itemID}");

    public static Picture? GetMedalSprite(string itemID) => Resources.Picture($"medals/{itemID}");

    /// <summary>The picture of a theme or category of words; without one, that of all themes.</summary>
    public static Picture? GetStakeLevelSprite(string? themeID) => Resources.Picture($"themes/{themeID ?? AnyTheme}");

    /// <summary>The picture of a theme's things drifting away, for a lost level.</summary>
    public static Picture? GetLostCargoSprite(string? themeID) => Resources.Picture($"afloat/{themeID ?? AnyTheme}");

    /// <summary>A picture of the gallery. It is made of the game's own parts, so this is a blueprint's path.</summary>
    public static string? GetTutorialSprite(string imageID) =>
        $"Gallery/{imageID}" is var path && Resources.Text(path) is not null ? path : null;

    /// <summary>A small picture of the map: what a star pays, by currency and star, or the mark "end".</summary>
    public static Picture? GetMapSprite(string spriteId) => Resources.Picture($"map/{spriteId}");

    /// <summary>The boss of a world, whose identifier names its figure; for an unknown world the first one.</summary>
    public static Boss GetWorldBosses(string worldID) =>
        SagaTweaker.config.bosses.Find(boss => boss.worldID == worldID) ?? SagaTweaker.config.bosses[0];

    /// <summary>The plate of a kind of button, such as a tab that is "active", "inactive" or "disabled".</summary>
    public static Picture? GetButtonSprite(string buttonType) => Resources.Picture($"art/button-{buttonType}");

    /// <summary>The white symbol of a type of cards.</summary>
    public static Picture? GetCardTypeSprite(CardType type) => Resources.Picture(type switch
    {
        CardType.Attack => "symbols/sword",
        CardType.Defence => "symbols/shield",
        _ => "symbols/lifebuoy",
    });

    public static Picture? GetAvatarSprite(string avatarID) => Resources.Picture($"avatars/{avatarID}");

    public static Picture? GetCardMediumSprite(string cardID) => Resources.Picture($"cards/{cardID}");

    // A card has one picture; whoever shows it greys or scales it for its state.
    public static Picture? GetCardPanelSprite(string cardID) => GetCardMediumSprite(cardID);

    public static Picture? GetCardInactiveMediumSprite(string cardID) => GetCardMediumSprite(cardID);

    public static Picture? GetCardUnavaliableMediumSprite(string cardID) => GetCardMediumSprite(cardID);

    public static Picture? GetCardSmallEffectSprite(string cardID) => GetCardMediumSprite(cardID);
}
