using Wordtug.Cards;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Finds the pictures of what the configuration names; null for what has none.</summary>
public static class AtlassedResourcesManager
{
    private const string AnyTheme = "All", Gallery = "Gallery/";

    /// <summary>The mark that leads to a card's details.</summary>
    public static Picture? cardInfoSprite => Resources.Picture("symbols/info");

    /// <summary>The white symbols of the types of cards, in the order of <see cref="CardType"/>.</summary>
    public static Picture?[] cardTypeImages =>
    [
        Resources.Picture("symbols/lifebuoy"), Resources.Picture("symbols/sword"), Resources.Picture("symbols/shield"),
    ];

    /// <summary>The same symbols; whoever shows one greys it.</summary>
    public static Picture?[] cardTypeInactiveImages => cardTypeImages;

    public static SpriteList ItemsSpritesList => new("items/");
    public static SpriteList ShopItemsSpritesList => ItemsSpritesList;
    public static SpriteList CurrencySpritesList => new("currencies/");
    public static SpriteList stakeLevelPictures => new("themes/");
    public static SpriteList leagueBadgesSpritesList => new("leagues/");
    public static SpriteList medalsSpritesList => new("medals/");
    public static SpriteList mapSpritesList => new("map/");
    public static SpriteList buttonSpritesList => new("art/button-");
    public static SpriteList stakeWordSprites => new("stakes/");

    public static IEnumerable<AvatarSprite> avatarSpritesList =>
        from item in Captains select new AvatarSprite(item.ID, item.sprite);

    public static IEnumerable<RewardsContainerSprites> rewardsContainersList =>
        ItemsSpritesList.Select(item => GetContainerSprites(item.ID)).OfType<RewardsContainerSprites>();

    /// <summary>The identifiers of the gallery's pictures.</summary>
    public static IEnumerable<string> tutorialSpritesList =>
        from path in Resources.BlueprintPaths
        where path.StartsWith(Gallery, StringComparison.Ordinal)
        select path[Gallery.Length..];

    public static IEnumerable<WorldBosses> WorldBossesList =>
        SagaTweaker.config.bosses.Select(boss => new WorldBosses(boss));

    private static SpriteList Captains => new("avatars/");

    /// <summary>The picture of a currency; the prefix "flying" gives the same picture, "ad" that of a video.</summary>
    public static Picture? GetCurrencySprite(string currencyID) => currencyID switch
    {
        "ad" => Resources.Picture("icons/video"),
        "flyingSoft" => CurrencySpritesList[DefinedStrings.softCurrency],
        "flyingHard" => CurrencySpritesList[DefinedStrings.hardCurrency],
        "flyingHint" => CurrencySpritesList[DefinedStrings.hintCurrency],
        _ => CurrencySpritesList[currencyID],
    };

    /// <summary>The picture of a chest, a booster, a pack or anything else that the shop sells.</summary>
    public static Picture? GetItemSprite(string itemID) => ItemsSpritesList[itemID];

    public static Picture? GetShopItemSprite(string itemID) => ShopItemsSpritesList[itemID];

    /// <summary>The three parts of a chest or a booster.</summary>
    public static RewardsContainerSprites? GetContainerSprites(string containerID) =>
        new RewardsContainerSprites(containerID) is { bottomSprite: not null } sprites ? sprites : null;

    public static Picture? GetStakeWormImage(string stakeID) => stakeWordSprites[stakeID];

    public static Picture? GetLeagueBadgeSprite(string itemID) => leagueBadgesSpritesList[itemID];

    public static Picture? GetMedalSprite(string itemID) => medalsSpritesList[itemID];

    /// <summary>The picture of a theme or category of words; without one, that of all themes.</summary>
    public static Picture? GetStakeLevelSprite(string? themeID) => stakeLevelPictures[themeID ?? AnyTheme];

    /// <summary>The picture of a theme's things drifting away, for a lost level.</summary>
    public static Picture? GetLostCargoSprite(string? themeID) => Resources.Picture($"afloat/{themeID ?? AnyTheme}");

    /// <summary>A picture of the gallery. It is made of the game's own parts, so this is a blueprint's path.</summary>
    public static string? GetTutorialSprite(string imageID) =>
        Gallery + imageID is var path && Resources.Text(path) is not null ? path : null;

    /// <summary>A small picture of the map: what a star pays, by currency and star, or the mark "end".</summary>
    public static Picture? GetMapSprite(string spriteId) => mapSpritesList[spriteId];

    /// <summary>The art of a world's boss; for an unknown world the first one.</summary>
    public static WorldBosses GetWorldBosses(string worldID) =>
        WorldBossesList.FirstOrDefault(art => art.ID == worldID) ?? WorldBossesList.First();

    /// <summary>The plate of a kind of button, such as a tab that is "active", "inactive" or "disabled".</summary>
    public static Picture? GetButtonSprite(string buttonType) => buttonSpritesList[buttonType];

    public static Picture? GetAvatarSprite(string avatarID) => Captains[avatarID];

    public static Picture? GetCardMediumSprite(string cardID) => new CardSprites(cardID).mediumSprite;

    public static IEnumerable<CardSprites> CardsSpritesList =>
        CardsManager.cardsConfig.cards.Select(card => new CardSprites(card.ID));

    public static Picture? GetCardPanelSprite(string cardID) => new CardSprites(cardID).cardPanel;

    public static Picture? GetCardInactiveMediumSprite(string cardID) => new CardSprites(cardID).mediumSpriteInactive;

    public static Picture? GetCardUnavaliableMediumSprite(string cardID) =>
        new CardSprites(cardID).mediumSpriteUnavalible;

    public static Picture? GetCardSmallEffectSprite(string cardID) => new CardSprites(cardID).smallEffectSprite;
}
