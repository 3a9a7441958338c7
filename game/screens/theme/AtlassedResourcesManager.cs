using Wordtug.Cards;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Finds the pictures of what the configuration names; null for what has none.</summary>
public sealed class AtlassedResourcesManager : Singleton<AtlassedResourcesManager>
{
    private const string AnyTheme = "All", Gallery = "Gallery/";

    /// <summary>The stage's one, made at its first use: single blueprints are drawn without any scene.</summary>
    public static AtlassedResourcesManager Current =>
        Me ?? new SceneItem(nameof(AtlassedResourcesManager)).Add<AtlassedResourcesManager>();

    /// <summary>The mark that leads to a card's details.</summary>
    public Picture? cardInfoSprite => Resources.Picture("symbols/info");

    /// <summary>The white symbols of the types of cards, in the order of <see cref="CardType"/>.</summary>
    public Picture?[] cardTypeImages =>
    [
        Resources.Picture("symbols/lifebuoy"), Resources.Picture("symbols/sword"), Resources.Picture("symbols/shield"),
    ];

    /// <summary>The same symbols; whoever shows one greys it.</summary>
    public Picture?[] cardTypeInactiveImages => cardTypeImages;

    public SpriteList ItemsSpritesList => new("items/");
    public SpriteList ShopItemsSpritesList => ItemsSpritesList;
    public SpriteList CurrencySpritesList => new("currencies/");
    public SpriteList stakeLevelPictures => new("themes/");
    public SpriteList leagueBadgesSpritesList => new("leagues/");
    public SpriteList medalsSpritesList => new("medals/");
    public SpriteList mapSpritesList => new("map/");
    public SpriteList buttonSpritesList => new("art/button-");
    public SpriteList stakeWordSprites => new("stakes/");

    public IEnumerable<AvatarSprite> avatarSpritesList =>
        from item in Captains select new AvatarSprite(item.ID, item.sprite);

    public IEnumerable<RewardsContainerSprites> rewardsContainersList =>
        ItemsSpritesList.Select(item => GetContainerSprites(item.ID)).OfType<RewardsContainerSprites>();

    public IEnumerable<TutorialSprite> tutorialSpritesList =>
        from path in Resources.BlueprintPaths
        where path.StartsWith(Gallery, StringComparison.Ordinal)
        select new TutorialSprite(path[Gallery.Length..], path);

    public IEnumerable<WorldBosses> WorldBossesList =>
        SagaTweaker.config.bosses.Select(boss => new WorldBosses(boss));

    private static SpriteList Captains => new("avatars/");

    /// <summary>The picture of a currency; the prefix "flying" gives the same picture, "ad" that of a video.</summary>
    public Picture? GetCurrencySprite(string currencyID) => currencyID switch
    {
        "ad" => Resources.Picture("icons/video"),
        "flyingSoft" => CurrencySpritesList[DefinedStrings.softCurrency],
        "flyingHard" => CurrencySpritesList[DefinedStrings.hardCurrency],
        "flyingHint" => CurrencySpritesList[DefinedStrings.hintCurrency],
        _ => CurrencySpritesList[currencyID],
    };

    /// <summary>The picture of a chest, a booster, a pack or anything else that the shop sells.</summary>
    public Picture? GetItemSprite(string itemID) => ItemsSpritesList[itemID];

    public Picture? GetShopItemSprite(string itemID) => ShopItemsSpritesList[itemID];

    /// <summary>The three parts of a chest or a booster.</summary>
    public RewardsContainerSprites? GetContainerSprites(string containerID) =>
        new RewardsContainerSprites(containerID) is { bottomSprite: not null } sprites ? sprites : null;

    public Picture? GetStakeWormImage(string stakeID) => stakeWordSprites[stakeID];

    public Picture? GetLeagueBadgeSprite(string itemID) => leagueBadgesSpritesList[itemID];

    public Picture? GetMedalSprite(string itemID) => medalsSpritesList[itemID];

    /// <summary>The picture of a theme or category of words; without one, that of all themes.</summary>
    public Picture? GetStakeLevelSprite(string? themeID) => stakeLevelPictures[themeID ?? AnyTheme];

    /// <summary>The picture of a theme's things drifting away, for a lost level.</summary>
    public Picture? GetLostCargoSprite(string? themeID) => Resources.Picture($"afloat/{themeID ?? AnyTheme}");

    /// <summary>A picture of the gallery. It is made of the game's own parts, so this is a blueprint's path.</summary>
    public string? GetTutorialSprite(string imageID) =>
        Gallery + imageID is var path && Resources.Text(path) is not null ? path : null;

    /// <summary>A small picture of the map: what a star pays, by currency and star, or the mark "end".</summary>
    public Picture? GetMapSprite(string spriteId) => mapSpritesList[spriteId];

    /// <summary>The art of a world's boss; for an unknown world the first one.</summary>
    public WorldBosses GetWorldBosses(string worldID) =>
        WorldBossesList.FirstOrDefault(art => art.ID == worldID) ?? WorldBossesList.First();

    /// <summary>The plate of a kind of button, such as a tab that is "active", "inactive" or "disabled".</summary>
    public Picture? GetButtonSprite(string buttonType) => buttonSpritesList[buttonType];

    public Picture? GetAvatarSprite(string avatarID) => Captains[avatarID];

    public Picture? GetCardMediumSprite(string cardID) => new CardSprites(cardID).mediumSprite;

    public IEnumerable<CardSprites> CardsSpritesList =>
        CardsManager.cardsConfig.cards.Select(card => new CardSprites(card.ID));

    public Picture? GetCardPanelSprite(string cardID) => new CardSprites(cardID).cardPanel;

    public Picture? GetCardInactiveMediumSprite(string cardID) => new CardSprites(cardID).mediumSpriteInactive;

    public Picture? GetCardUnavaliableMediumSprite(string cardID) =>
        new CardSprites(cardID).mediumSpriteUnavalible;

    public Picture? GetCardSmallEffectSprite(string cardID) => new CardSprites(cardID).smallEffectSprite;

    protected override void OnCreated()
    {
        Me = this;
        Item.SurviveSceneChanges();
    }
}
