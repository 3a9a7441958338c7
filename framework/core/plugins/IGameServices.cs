/*
 * Declares what the game can ask of the player's account; LogIn and LogOut return nothing, so a
 * caller that needs the outcome subscribes to the events before calling.
 */
namespace Trelvane.Plugins;

/// <summary>The player's account with the system: log-in, achievements and leaderboards.</summary>
public interface IGameServices : IPlugin
{
    event Action? LoginSuccess;
    event Action? LoginFail;
    event Action? LoggedOut;

    bool IsAvailable();
    string GetPlayerName();
    string GetPlayerUniqueId();
    bool IsLoggedIn();
    void ShowAchievements();
    bool IsAchivementCompleted(string achievementId);
    void ReportAchievement(string achievementId, float progressPercentage);
    /// <summary>
    /// The argument's type alone picks the overload: 50 is taken as a step, 50f as a percentage.
    /// </summary>
    void ReportAchievement(string achievementId, int progressStep);
    void ResetAchievements();
    void ShowLeaderboards(TimeScope timeScope);
    void ShowLeaderboard(string leaderboardId);
    void ReportLeaderboardsScore(int score, string leaderboardId);
    void LogIn();
    void LogOut();
}

public enum TimeScope
{
    All = 0,
    Today = 1,
    Week = 2,
}
