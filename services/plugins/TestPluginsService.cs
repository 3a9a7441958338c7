/*
 * Creates the simulated plug-ins and runs them as one service. Initialize starts them in the order
 * of Plugins and then raises Initialized; Deinitialize drops the delayed answers and stops them in
 * that same order.
 */
using Trelvane.FilteredLoggerConfigurator;
using Trelvane.Motor;
using Trelvane.Plugins;
using Trelvane.Plugins.Privacy;
using Trelvane.TestPlugins.Adverts;
using Trelvane.TestPlugins.Social;
using Trelvane.TestPlugins.Utilities;

namespace Trelvane.TestPlugins;

/// <summary>Stands in for the outside world: answers from the configuration and writes to the log.</summary>
[RequiredServices(typeof(IFrameBehaviourHostService))]
[InitializeAfterServices(typeof(ILoggerConfiguratorService))]
public sealed class TestPluginsService : CoreService, IPluginsService
{
    /// <summary>
    /// Read when the service is created, so GameState can answer before Initialize; the plug-ins
    /// built on TestPlugin read the node only in their own Initialize.
    /// </summary>
    private readonly TestPluginsConfigNode testPluginsConfigNode = TestPluginsConfigNode.Read();

    public event Action? Initialized;

    public GameState GameState => testPluginsConfigNode.gameState;

    public IAds Ads { get; } = new Ads();
    public ISocial Social { get; } = new SocialPlugins();
    public ISystem System { get; } = new SystemNative();
    public IPushNotification PushNotification { get; } = new PushNotification();
    public ILocalNotification LocalNotification { get; } = new LocalNotification();
    public ITracking Tracking { get; } = new Tracking();
    public IConfig Config { get; } = new Configuration.Config();
    public IGameServices GameServices { get; } = new GameServicesPlugin();
    public IPrivacy Privacy { get; } = new Privacy();

    /// <summary>
    /// A plug-in is started and stopped by the service only when it is listed here.
    /// </summary>
    private IPlugin[] Plugins => [Ads, Tracking, System, PushNotification, Config, Social, GameServices, Privacy];

    /// <summary>
    /// Only logs; GameState goes on answering from the node.
    /// </summary>
    public void SetGameState(GameState state) => Log.InfoFormat("Set game state to {0}", state);

    protected override void Initialize()
    {
        Array.ForEach(Plugins, plugin => plugin.Initialize());
        Initialized?.Invoke();
    }

    protected override void Deinitialize()
    {
        // Comes first, so that no delayed answer reaches a plug-in that has already stopped.
        Utils.CancelAllPendingActions();
        Array.ForEach(Plugins, plugin => plugin.Deinitialize());
    }
}
