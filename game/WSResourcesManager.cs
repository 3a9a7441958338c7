using Avatars;
using OstrelStore.Config;
using Trelvane;
using Wordtug.Screens;
using Wordtug.Tutorials;

namespace Wordtug;

/// <summary>Leads to the nodes of the game's configuration, and to what lives as long as the program.</summary>
public static class WSResourcesManager
{
    private static QvSdkWrapper? adverts;
    private static CardsConfig? cards;

    public static GameConfig config => Node<GameConfig>(GameConfig.ConfigKey);

    /// <summary>Without the cards that are switched off.</summary>
    public static CardsConfig cardsConfig => cards ??= RemoveDisabledCards(Node<CardsConfig>(CardsConfig.ConfigKey));

    public static ColorsConfig colorsConfig => Node<ColorsConfig>(ColorsConfig.ConfigKey);
    public static AvatarsConfig avatarsConfig => Node<AvatarsConfig>(AvatarsConfig.ConfigKey);
    public static ShopConfig shopConfig => Node<ShopConfig>(ShopConfig.ConfigKey);
    public static StoreConfig storeConfig => Node<StoreConfig>(StoreConfig.ConfigKey);
    public static RewardsConfig rewardsConfig => Node<RewardsConfig>(RewardsConfig.ConfigKey);
    public static StandardRulesConfig rulesConfig => Node<StandardRulesConfig>(StandardRulesConfig.ConfigKey);
    public static TutorialConfig tutorialConfig => Node<TutorialConfig>(TutorialConfig.ConfigKey);
    public static AIBalanceConfig aIBalanceConfig => Node<AIBalanceConfig>(AIBalanceConfig.ConfigKey);
    public static EndlessConfig endlessConfig => Node<EndlessConfig>(EndlessConfig.ConfigKey);
    public static MultiplayerConfig multiplayerConfig => Node<MultiplayerConfig>(MultiplayerConfig.ConfigKey);
    public static CardsPreviewConfig previewConfig => Node<CardsPreviewConfig>(CardsPreviewConfig.ConfigKey);

    public static InvisibleChestCycleConfig chestCycleConfig =>
        Node<InvisibleChestCycleConfig>(InvisibleChestCycleConfig.ConfigKey);

    public static RateMeConfig rateMeConfig => Node<RateMeConfig>(RateMeConfig.ConfigKey);
    public static SagaConfig sagaConfig => Node<SagaConfig>(SagaConfig.ConfigKey);

    public static QvSdkWrapper qvSdkWrapper =>
        adverts ?? throw new InvalidOperationException("The game has not begun yet.");

    public static BettingScheme? GetBettingSchemeOfLevel(string levelName) =>
        multiplayerConfig.bettingSchemes.Find(scheme => scheme.ID == levelName);

    public static EndlessScheme? GetEndlessSchemeOfLevel(string levelID) =>
        endlessConfig.endlessSchemes.Find(scheme => scheme.ID == levelID);

    /// <summary>Begins a run of the program, as soon as the services run.</summary>
    internal static void LoadConfigAndResources()
    {
        (adverts, cards) = (new QvSdkWrapper(), null);
        ColorsManager.Reset();
    }

    internal static CardsConfig RemoveDisabledCards(CardsConfig config)
    {
        config.cards.RemoveAll(card => !card.isEnabled);
        return config;
    }

    private static T Node<T>(string key) where T : class, new() => Core.Config.GetDeserializedPropertyTree<T>(key);
}
