using Trelvane;

namespace Wordtug.Progression;

/// <summary>Counts what the player did since the first start.</summary>
public static class GameStatistics
{
    private const string
        WordsFound = "Stats_Words_Found_In_Total",
        TimePlayed = "Stats_Time_Played_In_Total",
        CardsUsed = "Stats_Cards_Used_In_Total",
        EndlessPlayed = "Stats_Endless_Mode_Played_In_Total",
        SagaPlayed = "Stats_Saga_Mode_Played_In_Total",
        SagaCompleted = "Stats_Saga_Mode_Levels_Completed_In_Total",
        RecordsBeaten = "Stats_Endless_Mode_Records_Beaten";

    public static int WordsFoundInTotal => Counter(WordsFound).Value;

    /// <summary>In seconds.</summary>
    public static int TimePlayedInTotal => Counter(TimePlayed).Value;

    public static int CardsUsedInTotal => Counter(CardsUsed).Value;
    public static int EndlessPlaysInTotal => Counter(EndlessPlayed).Value;
    public static int SagaPlaysInTotal => Counter(SagaPlayed).Value;
    public static int SagaLevelsCompletedInTotal => Counter(SagaCompleted).Value;
    public static int EndlessRecordBeatenInTotal => Counter(RecordsBeaten).Value;

    public static void AddWordFound() => Counter(WordsFound).Value++;

    public static void AddTimePlayed(int seconds) => Counter(TimePlayed).Value += seconds;

    public static void AddCardsUsed() => Counter(CardsUsed).Value++;

    public static void AddEndlessPlays() => Counter(EndlessPlayed).Value++;

    public static void AddSagaPlays() => Counter(SagaPlayed).Value++;

    public static void AddSagaLevelCompleted() => Counter(SagaCompleted).Value++;

    public static void AddEndlessRecordBeaten() => Counter(RecordsBeaten).Value++;

    private static SmartProperty<int> Counter(string key) => Core.Data.GetProperty<int>(key);
}
