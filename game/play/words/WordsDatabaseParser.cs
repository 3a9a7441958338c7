using Trelvane;
using Trelvane.Serialization.Json;

namespace Wordtug.Play;

/// <summary>Keeps the language of the words, and loads its database.</summary>
public static class WordsDatabaseParser
{
    private const string LanguageKey = "wordsLanguage";
    private const string ResourcePath = "WordsDataBase/WordsDataBase-";
    private const int ShortestWord = 2, LongestWord = 10;

    public static List<string> languages => GameConfig.Current.wordsBasesLanguages;

    public static string currentLanguage
    {
        get
        {
            if (string.IsNullOrEmpty(Language.Value)) Language.Value = languages[0];
            return Language.Value == "en" ? "English" : Language.Value;   // as early versions stored it
        }
        set
        {
            if (languages.Contains(value)) Language.Value = value;
            else Log.Error($"Language {value} unsupported!");
        }
    }

    private static SmartProperty<string> Language => Core.Data.GetProperty<string>(LanguageKey);

    /// <summary>Replaces all words by those of the current language. When it fails, the old ones stay.</summary>
    public static void LoadDatabase()
    {
        var text = Resources.Text(ResourcePath + currentLanguage)
            ?? throw new FileNotFoundException($"There are no words for the language '{currentLanguage}'.");
        var database = Json.DeserializeFromString<WordsDataBase>(text);
        var words =
            from category in database.categories
            from entry in category.words
            where entry.word.Length is >= ShortestWord and <= LongestWord
            select new WordInfo
            {
                word = entry.word,
                categoryID = category.ID,
                theme = category.theme,
                difficulty = entry.difficulty,
                isForward = true,
            };
        WordsBaseManager.InitWordsBase(
            words, database.languageAlphabet, database.categories.ToDictionary(category => category.ID, category => category.name));
    }
}
