using Avatars;
using Trelvane;
using Wordtug.Screens;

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
    public static SagaConfig sagaConfig => Node<SagaConfig>(SagaConfig.ConfigKey);

    public static QvSdkWrapper qvSdkWrapper =>
        adverts ?? throw new InvalidOperationException("The game has not begun yet.");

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
