/*
 * Reads a language's word database straight from its JSON into records, for tests that check the
 * content itself. Languages gives the names that Read accepts, and Spellings pairs each word with
 * its form on a board.
 */
using System.Text.Json;
using Wordtug.Play;

namespace Wordtug.Tests.Content;

/// <summary>A word database as its file names things.</summary>
internal sealed record WordFile(string[] languageAlphabet, WordFile.Category[] categories)
{
    /// <summary>
    /// A property given twice, or one missing that a record's constructor requires, throws instead
    /// of being passed over.
    /// </summary>
    private static readonly JsonSerializerOptions strict =
        new() { AllowDuplicateProperties = false, RespectRequiredConstructorParameters = true };

    public static IReadOnlyList<string> Languages { get; } =
        JsonDocument.Parse(Resources.Text("Core/config")!).RootElement.GetProperty("Game")
            .GetProperty("wordsBasesLanguages").Deserialize<string[]>()!;

    public static WordFile Read(string language) =>
        JsonSerializer.Deserialize<WordFile>(Resources.Text("WordsDataBase/WordsDataBase-" + language)!, strict)!;

    /// <summary>All words as they are written, and as boards have them.</summary>
    public IEnumerable<(string Written, string OnBoard)> Spellings =>
        categories.SelectMany(category => category.words)
            .Select(entry => (entry.word, Letters.OnBoard(entry.word, languageAlphabet)));

    /// <summary>
    /// The parameters are matched to the JSON properties by exact name, so renaming one here breaks
    /// the reading.
    /// </summary>
    internal sealed record Category(string ID, string name, string theme, Word[] words);

    internal sealed record Word(string word, int difficulty);
}
