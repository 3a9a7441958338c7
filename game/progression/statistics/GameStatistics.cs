/*
 * Keeps lifetime counts as integers in the game's saved data, one under each string key. The
 * properties read or overwrite a count and the Add methods raise it. Both go through Counter,
 * which looks the entry up by its key at each call, so the class holds no counts of its own.
 * SagaStatistics raises the two saga counts together with its own lists of times.
 */
using Trelvane;

namespace Wordtug.Progression;

/// <summary>Counts what the player did since the first start.</summary>
public static class GameStatistics
{
    /// <summary>
    /// These strings are the names under which the counts are stored. Changing one makes the game
    /// read another entry and leaves the count gathered so far behind.
    /// </summary>
    private const string
        wordsFoundInTotalKey = "Stats_Words_Found_In_Total",
        timePlayedInTotalKey = "Stats_Time_Played_In_Total",
        cardsUsedInTotalKey = "Stats_Cards_Used_In_Total",
        endlessModePlayedInTotalKey = "Stats_Endless_Mode_Played_In_Total",
        sagaModePlayedInTotalKey = "Stats_Saga_Mode_Played_In_Total",
        sagaModeLevelsCompletedInTotalKey = "Stats_Saga_Mode_Levels_Completed_In_Total",
        endlessModeRecordsBeatenKey = "Stats_Endless_Mode_Records_Beaten";

    public static int WordsFoundInTotal
    {
        get => Counter(wordsFoundInTotalKey).Value;
        set => Counter(wordsFoundInTotalKey).Value = value;
    }

    /// <summary>The whole time played, in seconds.</summary>
    public static int TimePlayedInTotal
    {
        get => Counter(timePlayedInTotalKey).Value;
        set => Counter(timePlayedInTotalKey).Value = value;
    }

    public static int CardsUsedInTotal
    {
        get => Counter(cardsUsedInTotalKey).Value;
        set => Counter(cardsUsedInTotalKey).Value = value;
    }

    public static int EndlessPlaysInTotal
    {
        get => Counter(endlessModePlayedInTotalKey).Value;
        set => Counter(endlessModePlayedInTotalKey).Value = value;
    }

    public static int SagaPlaysInTotal
    {
        get => Counter(sagaModePlayedInTotalKey).Value;
        set => Counter(sagaModePlayedInTotalKey).Value = value;
    }

    public static int SagaLevelsCompletedInTotal
    {
        get => Counter(sagaModeLevelsCompletedInTotalKey).Value;
        set => Counter(sagaModeLevelsCompletedInTotalKey).Value = value;
    }

    public static int EndlessRecordBeatenInTotal
    {
        get => Counter(endlessModeRecordsBeatenKey).Value;
        set => Counter(endlessModeRecordsBeatenKey).Value = value;
    }

    public static void AddWordFound() => Counter(wordsFoundInTotalKey).Value++;

    /// <summary>
    /// Adds to the sum without checking the sign: 90 on top of 600 gives 690 seconds, and a
    /// negative argument would lower it.
    /// </summary>
    public static void AddTimePlayed(int seconds) => Counter(timePlayedInTotalKey).Value += seconds;

    public static void AddCardsUsed() => Counter(cardsUsedInTotalKey).Value++;

    public static void AddEndlessPlays() => Counter(endlessModePlayedInTotalKey).Value++;

    /// <summary>
    /// SagaStatistics.AddLevelPlayed calls this after noting the time; a direct call raises the
    /// total without an entry in that list.
    /// </summary>
    public static void AddSagaPlays() => Counter(sagaModePlayedInTotalKey).Value++;

    public static void AddSagaLevelCompleted() => Counter(sagaModeLevelsCompletedInTotalKey).Value++;

    public static void AddEndlessRecordBeaten() => Counter(endlessModeRecordsBeatenKey).Value++;

    private static SmartProperty<int> Counter(string key) => Core.Data.GetProperty<int>(key);
}
