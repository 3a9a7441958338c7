/*
 * Simulates a game account whose log-in state is kept in the configuration node. LogIn and LogOut
 * take effect at once and raise their events before returning. Initialize can also schedule a
 * log-in, and a flag lets Deinitialize cancel it while it is still waiting. Without a node the
 * queries use fixed defaults and LogIn does nothing.
 */
using Trelvane.Plugins;

namespace Trelvane.TestPlugins;

/// <summary>An account whose log-in ends as the node says; it keeps no achievements and no scores.</summary>
public sealed class GameServicesPlugin : TestPlugin, IGameServices
{
    private const float AutoLoginSeconds = 1;

    private bool isAutoLoginPending;

    public event Action? LoginSuccess;
    public event Action? LoginFail;
    public event Action? LoggedOut;

    private GameServicesConfig? Account => configNode?.gameServices;

    /// <summary>
    /// True without a node, whereas a node's own isAvailable starts as false.
    /// </summary>
    public bool IsAvailable() => Account?.isAvailable ?? true;

    public string GetPlayerName() => Account?.playerName ?? "Player1";

    public string GetPlayerUniqueId() => Account?.playerUniqueId ?? "Player1UniqueIdentifier";

    public bool IsLoggedIn() => Account?.isLoggedIn ?? false;

    public void ShowAchievements() => Log.Info("Show Achievements Window");

    /// <summary>
    /// Progress must equal the maximum of 1 exactly, so 0.5 is not complete. An unknown id or a
    /// missing node yields null, which fails the pattern and gives false.
    /// </summary>
    public bool IsAchivementCompleted(string achievementId) =>
        Account?.achievementStates.Find(state => state.achievementId == achievementId)
            is { achievementProgress: AchievementState.MaxAchievementProgress };

    public void ReportAchievement(string achievementId, float progressPercentage) =>
        Log.Warning("Reporting achievement progress does not work with test plugins at the moment");

    public void ReportAchievement(string achievementId, int progressStep) =>
        ReportAchievement(achievementId, (float)progressStep);

    public void ResetAchievements() => Log.Info("Resetting Achievements");

    public void ShowLeaderboards(TimeScope timeScope) =>
        Log.InfoFormat("Showing leaderboards of timescope {0}", timeScope);

    public void ShowLeaderboard(string leaderboardId) => Log.InfoFormat("Showing leaderboards {0}", leaderboardId);

    public void ReportLeaderboardsScore(int score, string leaderboardId) =>
        Log.InfoFormat("Showing leaderboards score of {0} in leaderboard {1}", score, leaderboardId);

    public void LogIn()
    {
        // A result other than Success or Fail, like a missing node, leaves the log-in state alone
        // and raises no event.
        if (Account is not { loginResult: ActionResult.Success or ActionResult.Fail } account) return;
        // Written before the event, so handlers that ask IsLoggedIn see the new state.
        account.isLoggedIn = account.loginResult == ActionResult.Success;
        (account.isLoggedIn ? LoginSuccess : LoginFail)?.Invoke();
    }

    public void LogOut()
    {
        Account?.isLoggedIn = false;
        LoggedOut?.Invoke();
    }

    public override void Initialize()
    {
        base.Initialize();
        isAutoLoginPending = Account is { autoLoginOnInitialization: true };
        if (isAutoLoginPending) Core.FrameBehaviourHost.InvokeAfterRealtime(LogInAutomatically, AutoLoginSeconds);
    }

    public override void Deinitialize()
    {
        // A delegate made from the same method and instance equals the scheduled one; a lambda
        // written here would not.
        if (isAutoLoginPending) Core.FrameBehaviourHost.CancelInvokeAfter(LogInAutomatically);
    }

    private void LogInAutomatically()
    {
        // Cleared before LogIn, so a handler that calls Deinitialize does not try to cancel a call
        // that is already running.
        isAutoLoginPending = false;
        LogIn();
    }
}
