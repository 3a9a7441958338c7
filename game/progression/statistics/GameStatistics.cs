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

    public static int WordsFoundInTotal { get => Counter(WordsFound).Value; set => Counter(WordsFound).Value = value; }

    /// <summary>The whole time played, in seconds.</summary>
    public static int TimePlayedInTotal { get => Counter(TimePlayed).Value; set => Counter(TimePlayed).Value = value; }

    public static int CardsUsedInTotal { get => Counter(CardsUsed).Value; set => Counter(CardsUsed).Value = value; }
    public static int EndlessPlaysInTotal
    {
        get => Counter(EndlessPlayed).Value;
        set => Counter(EndlessPlayed).Value = value;
    }
    public static int SagaPlaysInTotal { get => Counter(SagaPlayed).Value; set => Counter(SagaPlayed).Value = value; }
    public static int SagaLevelsCompletedInTotal
    {
        get => Counter(SagaCompleted).Value;
        set => Counter(SagaCompleted).Value = value;
    }
    public static int EndlessRecordBeatenInTotal
    {
        get => Counter(RecordsBeaten).Value;
        set => Counter(RecordsBeaten).Value = value;
    }

    public static void AddWordFound() => Counter(WordsFound).Value++;

    public static void AddTimePlayed(int seconds) => Counter(TimePlayed).Value += seconds;

    public static void AddCardsUsed() => Counter(CardsUsed).Value++;

    public static void AddEndlessPlays() => Counter(EndlessPlayed).Value++;

    public static void AddSagaPlays() => Counter(SagaPlayed).Value++;

    public static void AddSagaLevelCompleted() => Counter(SagaCompleted).Value++;

    public static void AddEndlessRecordBeaten() => Counter(RecordsBeaten).Value++;

    private static SmartProperty<int> Counter(string key) => Core.Data.GetProperty<int>(key);
}
