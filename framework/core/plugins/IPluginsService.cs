using Trelvane.Plugins.Privacy;

namespace Trelvane.Plugins;

/// <summary>What the outside world offers to the game.</summary>
[ServiceTypeKey("servicesFacade/servicesConfig/pluginsServiceType", "Trelvane.TestPlugins.TestPluginsService")]
public interface IPluginsService : ICoreService
{
    event Action? Initialized;

    GameState GameState { get; }
    IAds Ads { get; }
    ISocial Social { get; }
    ISystem System { get; }
    IPushNotification PushNotification { get; }
    ILocalNotification LocalNotification { get; }
    ITracking Tracking { get; }
    IConfig Config { get; }
    IGameServices GameServices { get; }
    IPrivacy Privacy { get; }

    void SetGameState(GameState state);
}

/// <summary>Where in the game the player is, as far as the plug-ins care.</summary>
public enum GameState
{
    Gameplay = 0,
    MainMenu = 1,
    Store = 2,
}
