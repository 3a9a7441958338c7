using System.Runtime.Serialization;
using Trelvane;
using Trelvane.Serialization;

namespace Wordtug.Play;

/// <summary>
/// Writes boards, updates and fillers as the texts that travel between players, and reads only those that can be
/// played: every word must be there to be found.
/// </summary>
public static class MatchPayload
{
    private static StoredTypes Types => new StoredTypes().Add<EndlessWordsearch>().Add<EndlessWordsearchUpdate>()
        .Add<GridCell>().Add<WordInfo>().Add<WordSetting>().Add<Coordinates>().Add<WordsearchSetup>().Add<WordsScope>()
        .Add<CategoryLanguageReplacement>();

    public static string Write<T>(T payload) where T : class => BinarySerializer.SerializeToString(payload, Types);

    /// <summary>The first board of a duel with this setup; none when the text holds anything else.</summary>
    public static EndlessWordsearch? ReadBoard(string text, WordsearchSetup setup)
    {
        if (Read<EndlessWordsearch>(text) is not { } board) return null;
        var size = WordsearchUtil.CapGridSize(setup.gridSize);
        if (board.gridSize != size || board.wordsToFind.Count != size) return null;
        if (!board.cells.Cast<GridCell?>().All(cell => cell is null || IsLetter(cell.letter))) return null;
        for (var row = 0; row < size; row++)
        {
            var word = board.wordsToFind[row];
            var line = board.coordinatesDictionary[word.word];
            if (!IsPlayable(word, line) || !Spells(word, line, cell => board.cells[cell.x, row + cell.y]?.letter))
                return null;
        }
        // This side hides words in the board too, and does so by its own rules.
        board.UseSetup(setup);
        return board;
    }

    /// <summary>The next word of a board; none when it would not fit, or would spoil a word that waits.</summary>
    public static EndlessWordsearchUpdate? ReadUpdate(string text, EndlessWordsearch board)
    {
        if (Read<EndlessWordsearchUpdate>(text) is not { } update) return null;
        var (word, line) = (update.wordInfo, update.newCoordinates);
        return WordPlacer.IsLineOf(word, line, board.gridSize) && IsPlayable(word, line)
            && !board.IsQueuedOrVisible(word.word) && AreFillers(update.randomLettersQueue)
            && line.Index().All(cell => LetterAfterMove(cell.Item) is not { } letter
                || letter == word.LetterAt(cell.Index))
                ? update : null;

        // All rows move down before the word is laid.
        string? LetterAfterMove(Coordinates cell) => cell.y == 0 ? null : board.cells[cell.x, cell.y - 1]?.letter;
    }

    /// <summary>A full queue of fillers; none when the text holds anything else.</summary>
    public static List<string>? ReadFillers(string text) =>
        Read<List<string>>(text) is { Count: RandomLettersQueue.queueLength } letters && AreFillers(letters)
            ? letters : null;

    private static T? Read<T>(string text) where T : class
    {
        try
        {
            return BinarySerializer.Deserialize<T>(text, Types);
        }
        catch (SerializationException)
        {
            Log.Warning($"The opponent sent a text that is no {typeof(T).Name}.");
            return null;
        }
    }

    private static bool IsLetter(string? text) => text is [var letter] && char.IsLetter(letter);

    private static bool AreFillers(List<string>? letters) =>
        letters is { Count: <= RandomLettersQueue.queueLength } && letters.TrueForAll(IsLetter);

    private static bool IsPlayable(WordInfo word, Coordinates[] line) =>
        word.word.All(char.IsLetter) && IsStraight(line)
        && word.categoryID is not null && WordsBaseManager.categoryNames.ContainsKey(word.categoryID);

    private static bool IsStraight(Coordinates[] line)
    {
        if (line is not [var first, var second, ..]) return false;
        var (x, y) = (second.x - first.x, second.y - first.y);
        return Math.Max(Math.Abs(x), Math.Abs(y)) == 1 && line.Index().All(cell =>
            cell.Item.x == first.x + cell.Index * x && cell.Item.y == first.y + cell.Index * y);
    }

    private static bool Spells(WordInfo word, Coordinates[] line, Func<Coordinates, string?> letterOf) =>
        line.Index().All(cell => letterOf(cell.Item) == word.LetterAt(cell.Index));
}
