namespace Wordtug.Play;

/// <summary>What a scenario must know to begin; each has its own record.</summary>
public interface IScenarioArgs;

/// <summary>The rules of one round.</summary>
public interface IScenario
{
    WordsVerifier Verifier { get; }

    GameResults GameResults { get; }

    /// <summary>None for a single player.</summary>
    MultiplayerMode? currentMultiplayerMode { get; set; }

    /// <summary>The letter that falls into a column next; none when the column has all of its letters.</summary>
    GridCell? RefillGridCell(int column);

    string? GetName();

    string[] GetCurrentWordsToFind();

    int GetCurrentWordsToFindCount();

    string? GetCurrentCategory();

    WordSetting GetWordSetting(string word);

    Coordinates[] GetWordCoordinates(int wordId);

    Coordinates[] GetWordCoordinates(string word);

    string? GetWord(int wordId);

    int GetWordID(string word);

    /// <summary>Begins the round; it calls back when it is decided.</summary>
    void Start(Action<int?> finished, IScenarioArgs? args);

    /// <summary>The round was left before its end.</summary>
    void Terminate();

    /// <summary>The player found a word.</summary>
    void WordScored();

    /// <summary>The player lost a word: to the opponent, to the clock, or it was skipped.</summary>
    void WordLost();
}
