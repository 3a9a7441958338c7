using Trelvane.Plugins;
using Trelvane.Plugins.Privacy;

namespace Trelvane.TestPlugins;

/// <summary>What the simulated device says of itself.</summary>
public sealed class SystemConfig
{
    public string deviceLocalization = "US";
    public string deviceLanguage = "en";
    public string deviceTypeString = "iPhone8,2";
}

/// <summary>The messages that a server is supposed to have sent.</summary>
public sealed class PushNotificationsConfig
{
    public List<Push> notifications = [];
    public string pushToken = "";
}

/// <summary>The player's simulated account with the system.</summary>
public sealed class GameServicesConfig
{
    public bool isAvailable, isLoggedIn, autoLoginOnInitialization;
    public string playerName = "Player1";
    public string playerUniqueId = Guid.NewGuid().ToString();
    public ActionResult loginResult;
    public List<AchievementState> achievementStates = [];
}

public sealed class AchievementState
{
    public const float MaxAchievementProgress = 1;

    public string achievementId = "";
    public float achievementProgress;
}

/// <summary>The consents that the plug-ins are supposed to have been given.</summary>
public sealed class PrivacyConfig
{
    public bool consentsReady = true;
    public List<ConsentState> consentsStates = [];
}

public sealed class ConsentState
{
    public ConsentType consentType;
    public bool hasConsent;
}
