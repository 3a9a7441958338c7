using Trelvane.Plugins;
using Wordtug;

namespace ExponeaEvents;

// The game tells these moments too, so that there is one place to begin when they are wanted. None is recorded.
public static partial class ExponeaWrapper
{
    public static WSPlayerSettings? playerSettings => null;

    public static WSPlayerSettings? opponentSettings => null;

    public static int GetSessionNumber() => 0;

    public static void UpdateCommonAtributtes() { }

    public static void AddOpponentCardUseCount(string cardID) { }

    public static void LogChestInteraction(string actionType, string chestType, string source, bool usedSpeedup,
        int gemsSpeedupUsed, int adSpeedupsUsed, bool rewardRecieved)
    { }

    public static void LogBoosterInteraction(string actionType, string boosterType, string source, bool rewardRecieved)
    { }

    public static void LogReward(string rewardType, int amount, string sourceType, string sourceID,
        string? reroll = null, string? name = null, string? rarity = null)
    { }

    public static void LogTutorialStep(string tutorialType, string stepName, int secondsSinceLastStep, int stepNumber)
    { }

    public static void LogTutorialSkip(string stepName, string tutorialType) { }

    public static void LogException(string condition, string stackTrace) { }

    public static void LogBossBribed(int levelNumber, int bribeAmount) { }

    public static void LogRateMePopup(string source, bool isRated) { }

    public static void LogOfferInteraction(
        string source, string interactionType, string offerType, string offerName, bool isLastChance)
    { }

    public static void LogFacebookLogin(string userID) { }

    public static void FacebookOnLoginSuccess(FacebookLoginResult? loginResult) { }

    public static void LogLeaderboardsOpened() { }

    public static void LogLeagueInfoOpened() { }
}
