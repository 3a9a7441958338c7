using Wordtug.Play;

namespace Wordtug.Tests.Play;

/// <summary>A word base with only these words, all easy and of one category.</summary>
internal static class TestWords
{
    public static void Load(params string[] words) => WordsBaseManager.InitWordsBase(
        [.. words.Select(word => new WordInfo { word = word, categoryID = "any", theme = "all", difficulty = 1 })],
        ["A", "E", "I", "O"], new Dictionary<string, string> { ["any"] = "Anything" });
}
