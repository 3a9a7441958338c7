/*
 * Stores saga progress in the saved data in three ways: two level numbers, two lists of times for
 * levels begun and won, and three counters for each level under keys built from its identifier.
 * Each access to a level's counters passes through CounterOf, which also remembers the identifier
 * in a State owned by the current stage. The properties that take no level work on that remembered
 * one, so their result depends on the calls before them. Starts and wins are passed on to
 * GameStatistics, whose totals outlast the pruned lists.
 */
using System.Globalization;
using Trelvane;
using Wordtug.Screens;

namespace Wordtug.Progression;

/// <summary>Counts for each level how often it was tried, and for the whole saga how far the player came.</summary>
public static class SagaStatistics
{
    private const string MaxLevelKey = "saga_max_level", MaxRegularLevelKey = "saga_max_regular_level";

    // Numbers above belong to later repetitions.
    private const int LastRegularLevel = 999_999;
    private const long WindowSeconds = 3 * SavedTimes.DaySeconds;

    private static readonly SavedTimes played = new("saga_total_levels_played"), won = new("saga_total_levels_won");

    /// <summary>The highest level played, by its analytics number, which grows with the repetition.</summary>
    public static int MaxLevel
    {
        get => Counter(MaxLevelKey).Value;
        // Overwrites without comparing; the rule that the number only rises is kept by
        // SetMaxLevel.
        set => Counter(MaxLevelKey).Value = value;
    }

    /// <summary>The last level that was played in the first repetition.</summary>
    public static int MaxRegularLevel
    {
        get => Counter(MaxRegularLevelKey).Value;
        set => Counter(MaxRegularLevelKey).Value = value;
    }

    /// <summary>
    /// Pads with zeros to seven digits: 12 becomes 0000012, while 1000005 already fills them.
    /// </summary>
    public static string MaxLevelString => MaxLevel.ToString("D7", CultureInfo.InvariantCulture);

    /// <summary>When levels were begun lately, in Unix seconds.</summary>
    public static IReadOnlyList<long> TotalLevelsPlayed { get => played.All; set => played.Replace(value); }

    public static IReadOnlyList<long> TotalLevelsWon { get => won.All; set => won.Replace(value); }

    /// <summary>The level that was counted or asked about last; the next three counters are its own.</summary>
    public static string levelID => Stage.Current.Own<State>().LevelID;

    public static int TotalAttempts
    {
        get => TotalAttemptsOf(levelID).Value;
        set => TotalAttemptsOf(levelID).Value = value;
    }

    public static int ConsecutiveAttempts
    {
        get => ConsecutiveAttemptsOf(levelID).Value;
        set => ConsecutiveAttemptsOf(levelID).Value = value;
    }

    public static int LevelLosingStreak
    {
        get => LosingStreakOf(levelID).Value;
        set => LosingStreakOf(levelID).Value = value;
    }

    public static long UnixTimeNow => SavedTimes.UnixTimeNow;

    public static void SetMaxLevel(int levelNumber)
    {
        if (levelNumber > MaxLevel) MaxLevel = levelNumber;
        // The two numbers part here. After 1,000,005 and then 12, MaxLevel stays at 1,000,005
        // while MaxRegularLevel becomes 12, since it takes the latest number without comparing.
        // Numbers from 1,000,000 on leave it and the avatar data untouched.
        if (levelNumber > LastRegularLevel) return;
        MaxRegularLevel = levelNumber;
        AvatarsManager.UpdateCustomData();
    }

    public static void AddTotalAttempts(string levelID) => TotalAttemptsOf(levelID).Value++;

    public static void ResetTotalAttempts(string levelID) => TotalAttemptsOf(levelID).Value = 0;

    public static int GetTotalAttempts(string levelID) => TotalAttemptsOf(levelID).Value;

    public static void AddConsecutiveAttempts(string levelID, int number = 1) =>
        ConsecutiveAttemptsOf(levelID).Value += number;

    public static void ResetConsecutiveAttempts(string levelID) => ConsecutiveAttemptsOf(levelID).Value = 0;

    public static int GetConsecutiveAttempts(string levelID) => ConsecutiveAttemptsOf(levelID).Value;

    public static void AddLevelLosingStreak(string levelID, int number = 1) => LosingStreakOf(levelID).Value += number;

    public static void ResetLevelLosingStreak(string levelID) => LosingStreakOf(levelID).Value = 0;

    public static int GetLevelLosingStreak(string levelID) => LosingStreakOf(levelID).Value;

    /// <summary>
    /// Records the start twice: as a time, which can be pruned later, and in a lifetime count.
    /// </summary>
    public static void AddLevelPlayed()
    {
        played.Add();
        GameStatistics.AddSagaPlays();
    }

    public static void AddLevelWon()
    {
        won.Add();
        GameStatistics.AddSagaLevelCompleted();
    }

    public static int GetLevelsPlayedLast24Hours() => played.Count(SavedTimes.DaySeconds);

    /// <summary>
    /// Reading also trims: Prune drops times older than the window from the list, so
    /// TotalLevelsPlayed may be shorter afterwards. The 24-hour count does not suffer, because its
    /// span lies within the 72 hours.
    /// </summary>
    public static int GetLevelsPlayedLast72Hours() => played.Prune(WindowSeconds);

    public static int GetLevelsWonLast24Hours() => won.Count(SavedTimes.DaySeconds);

    public static int GetLevelsWonLast72Hours() => won.Prune(WindowSeconds);

    private static SmartProperty<int> TotalAttemptsOf(string levelID) => CounterOf(levelID, "_total_attempts");

    private static SmartProperty<int> ConsecutiveAttemptsOf(string levelID) =>
        CounterOf(levelID, "_consecutive_attempts");

    private static SmartProperty<int> LosingStreakOf(string levelID) => CounterOf(levelID, "_level_losing_streak");

    private static SmartProperty<int> CounterOf(string levelID, string suffix)
    {
        // Even a plain read moves the remembered level: after GetTotalAttempts("57"),
        // TotalAttempts and LevelLosingStreak refer to level 57, with the keys 57_total_attempts
        // and 57_level_losing_streak.
        Stage.Current.Own<State>().LevelID = levelID;
        return Counter(levelID + suffix);
    }

    private static SmartProperty<int> Counter(string key) => Core.Data.GetProperty<int>(key);

    private sealed class State
    {
        public string LevelID = "";
    }
}
