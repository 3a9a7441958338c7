/*
 * Caches configuration nodes, sample items and the advert wrapper in a State object that belongs
 * to the current stage. Game.Start calls LoadConfigAndResources once the services run and before
 * it builds the first scene. The properties go through Node and Sample, which give the cached
 * object or load it at first use, so they also work for what was not loaded in advance. The advert
 * wrapper is the exception: asking for it before LoadConfigAndResources has made it throws.
 */
using Avatars;
using OstrelStore.Config;
using Trelvane;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Services;
using Wordtug.Tutorials;

namespace Wordtug;

/// <summary>Gives access to the nodes of the game's configuration, and to what lives as long as the program.</summary>
public static class WSResourcesManager
{
    private const string TilePath = "Blueprints/Tile", LetterPath = "Blueprints/GridCellCharacter",
        IndicatorPath = "Blueprints/Indicator";

    public static GameConfig config => Node<GameConfig>(GameConfig.configKey);

    /// <summary>The cards' configuration, without the cards that are switched off.</summary>
    public static CardsConfig cardsConfig =>
        Now.Cards ??= RemoveDisabledCards(Node<CardsConfig>(CardsConfig.ConfigKey));

    public static ColorsConfig colorsConfig => Node<ColorsConfig>(ColorsConfig.configKey);
    public static AvatarsConfig avatarsConfig => Node<AvatarsConfig>(AvatarsConfig.configKey);
    public static ShopConfig shopConfig => Node<ShopConfig>(ShopConfig.configKey);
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

    public static RateMeConfig rateMeConfig => Node<RateMeConfig>(RateMeConfig.configKey);
    public static SagaConfig sagaConfig => Node<SagaConfig>(SagaConfig.configKey);

    /// <summary>The parts of a board, to be cloned.</summary>
    public static SceneItem tileBlueprint => Sample(TilePath);

    public static SceneItem gridCellCharacterBlueprint => Sample(LetterPath);
    public static SceneItem indicatorBlueprint => Sample(IndicatorPath);

    public static QvSdkWrapper qvSdkWrapper =>
        Now.Adverts ?? throw new InvalidOperationException("The game has not begun yet.");

    private static State Now => Stage.Current.Own<State>();

    /// <summary>
    /// Gives null when no scheme has this identifier, and the first one when several do.
    /// </summary>
    public static BettingScheme? GetBettingSchemeOfLevel(string levelName) =>
        multiplayerConfig.bettingSchemes.Find(scheme => scheme.ID == levelName);

    public static EndlessScheme? GetEndlessSchemeOfLevel(string levelID) =>
        endlessConfig.endlessSchemes.Find(scheme => scheme.ID == levelID);

    /// <summary>Reads nodes and blueprints and starts the adverts, as soon as the services run.</summary>
    public static void LoadConfigAndResources()
    {
        LoadConfig();
        LoadBlueprints();
        // The facts are passed as functions, so that each call reads the present state, such as a
        // purchase made during the run. The number of completed levels below is passed only as it
        // stands now.
        Now.Adverts = new QvSdkWrapper(new AdvertFacts(
            IsTutorialFinished: () => Tutorial.IsFinished,
            NoAdsBought: () => GameSave.NoAdsBought));
        Now.Adverts.Initialize(GameSave.levelsCompleted.Count);
    }

    /// <summary>
    /// Changes the list it is given and returns the same object, so the node cached under the
    /// cards' key loses these cards too.
    /// </summary>
    public static CardsConfig RemoveDisabledCards(CardsConfig config)
    {
        config.cards.RemoveAll(card => !card.isEnabled);
        return config;
    }

    /// <summary>What is read now stays for the run: no later patch changes a price under the player's hands.</summary>
    public static void LoadConfig()
    {
        Now.Nodes.Clear();
        // The filtered cards are kept apart from the nodes; without this step cardsConfig would go
        // on giving the former ones.
        Now.Cards = null;
        // Reading a property is what puts its node into the cache; the tuple itself is thrown
        // away. A node left out here would be read only at its first use, perhaps after a patch.
        _ = (config, cardsConfig, shopConfig, storeConfig, colorsConfig, rewardsConfig, rulesConfig, tutorialConfig,
            aIBalanceConfig, endlessConfig, multiplayerConfig, sagaConfig, avatarsConfig, previewConfig,
            chestCycleConfig, rateMeConfig);
    }

    /// <summary>A missing one stops only whoever asks for it, not the start.</summary>
    public static void LoadBlueprints()
    {
        foreach (var path in (string[])[TilePath, LetterPath, IndicatorPath])
            Now.Samples[path] = Blueprints.BuildAsleep(path);
    }

    /// <summary>
    /// A key belongs to one type: asking for a cached node under another T fails at the cast.
    /// </summary>
    private static T Node<T>(string key) where T : class, new() => (T)(Now.Nodes.GetValueOrDefault(key)
        ?? (Now.Nodes[key] = Core.Config.GetDeserializedContainer<T>(key)));

    /// <summary>
    /// A null left by LoadBlueprints counts like an absent entry: the blueprint is tried again, and
    /// if that fails too, the exception names its path.
    /// </summary>
    private static SceneItem Sample(string path) => Now.Samples.GetValueOrDefault(path) ?? (Now.Samples[path] =
        Blueprints.BuildAsleep(path) ?? throw new FileNotFoundException($"The blueprint '{path}' is missing."));

    private sealed class State
    {
        public readonly Dictionary<string, object> Nodes = [];
        public readonly Dictionary<string, SceneItem?> Samples = [];
        public QvSdkWrapper? Adverts;
        public CardsConfig? Cards;
    }
}
