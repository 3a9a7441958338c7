using System.Text.Json;

namespace Wordtug.Tests.Content;

/// <summary>A word database as its file names things.</summary>
internal sealed record WordFile(string[] languageAlphabet, WordFile.Category[] categories)
{
    private static readonly JsonSerializerOptions strict =
        new() { AllowDuplicateProperties = false, RespectRequiredConstructorParameters = true };

    public static IReadOnlyList<string> Languages { get; } =
        JsonDocument.Parse(Resources.Text("Core/config")!).RootElement.GetProperty("Game")
            .GetProperty("wordsBasesLanguages").Deserialize<string[]>()!;

    public static WordFile Read(string language) =>
        JsonSerializer.Deserialize<WordFile>(Resources.Text("WordsDataBase/WordsDataBase-" + language)!, strict)!;

    internal sealed record Category(string ID, string name, string theme, Word[] words);

    internal sealed record Word(string word, int difficulty);
}
