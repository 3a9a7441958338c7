namespace Wordtug.Play;

/// <summary>The rules of one round.</summary>
public interface IScenario
{
    /// <summary>The scenario's name as testers see it.</summary>
    string GetName();

    WordsVerifier Verifier { get; }

    GameResults GameResults { get; }

    /// <summary>The level that the round plays for stars; none when it has no stars.</summary>
    StarLevel? StarLevel { get; }

    /// <summary>Against whom the round is played; null for a single player.</summary>
    MultiplayerMode? currentMultiplayerMode { get; set; }

    /// <summary>The hint button is offered.</summary>
    bool HasHints { get; }

    /// <summary>The round is decided, and its last moments are shown before it finishes.</summary>
    bool IsEnding { get; }

    /// <summary>Lays out the board and begins as soon as its letters are there.</summary>
    /// <param name="finished">Hears the score, if there is one, when the round is decided.</param>
    void Start(Action<int?> finished);

    /// <summary>Ends the round because the player left it early.</summary>
    void Terminate();

    /// <summary>The letter that falls into a column next; none when the column has all of its letters.</summary>
    GridCell? RefillGridCell(int column);

    /// <summary>The words that the list still shows; the <see cref="Verifier"/> knows a single one.</summary>
    IReadOnlyList<string> GetCurrentWordsToFind();

    /// <summary>1 when the next word that is found ends the round.</summary>
    int GetCurrentWordsToFindCount();

    /// <summary>The word is asked for and not decided: either side can score it now.</summary>
    bool CanBeFound(string word);

    /// <summary>The subject of the list; none where each word has its own.</summary>
    string? GetCurrentCategory();

    /// <summary>The cells of a hidden word, from the start of its line.</summary>
    Coordinates[] GetWordCoordinates(string word);

    Coordinates[] GetWordCoordinates(int wordID);

    /// <summary>A word by its place among all of the round; none beyond the last one.</summary>
    string? GetWord(int wordID);

    /// <summary>The place of a word among all of the round; -1 when the round has no such word.</summary>
    int GetWordID(string word);

    /// <summary>On which kind of line a hidden word lies.</summary>
    WordSetting GetWordSetting(string word);

    /// <summary>The player found a word.</summary>
    void WordScored();

    /// <summary>The player lost a word: to the opponent, to the clock, or it was skipped.</summary>
    void WordLost();
}
