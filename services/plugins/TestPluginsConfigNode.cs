using Trelvane.Plugins;

namespace Trelvane.TestPlugins;

/// <summary>
/// What the simulated outside world answers. Logins change it for the rest of the run; nothing is saved.
/// </summary>
public sealed class TestPluginsConfigNode : ConfigNode
{
    public const string ConfigKey = "testPlugins", DefaultNodeFileName = "Test Plugins Config";

    public GameState gameState = GameState.MainMenu;
    public AdsConfig ads = new();
    public ConfigurationConfig config = new();
    public SystemConfig system = new();
    public SocialConfig social = new();
    public PushNotificationsConfig pushNotification = new();
    public GameServicesConfig gameServices = new();
    public PrivacyConfig privacyConfig = new();

    public override string Key => ConfigKey;

    public static TestPluginsConfigNode Read() =>
        Core.Config.GetDeserializedPropertyTree<TestPluginsConfigNode>(ConfigKey);
}

public enum ActionResult
{
    Success = 0,
    Fail = 1,
}

public enum ActionResultExtended
{
    Success = 0,
    Fail = 1,
    Cancel = 2,
}
