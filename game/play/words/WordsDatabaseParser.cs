using Trelvane;
using Trelvane.Serialization.Json;

namespace Wordtug.Play;

/// <summary>Keeps the player's languages, that of the words and that of the texts, and loads the words.</summary>
public static class WordsDatabaseParser
{
    /// <summary>Where the language of the words is kept; whoever changes it has the words loaded anew.</summary>
    internal const string LanguageKey = "wordsLanguage";

    private const string ResourcePath = "WordsDataBase/WordsDataBase-";
    private const int ShortestWord = 2, LongestWord = 10;

    /// <summary>The languages that have words; the first one is the default.</summary>
    public static IReadOnlyList<string> languages => WSResourcesManager.config.wordsBasesLanguages;

    /// <summary>The languages that the game can be read in; the first one is the default.</summary>
    public static IReadOnlyList<string> localeLanguages => WSResourcesManager.config.localeLanguages;

    /// <summary>The language of the words.</summary>
    public static string currentLanguage
    {
        get
        {
            var stored = Language.Value == "en" ? "English" : Language.Value;   // as early versions wrote it
            return languages.Contains(stored) ? stored : Language.Value = languages[0];
        }
        set
        {
            if (languages.Contains(value)) Language.Value = value;
            else Log.Error($"Language {value} unsupported!");
        }
    }

    /// <summary>The language of the texts.</summary>
    public static string currentLocaleLanguage
    {
        get => LocaleLanguage.Value is { Length: > 0 } stored
            ? stored : Core.Localization.ActiveLanguage?.Name ?? localeLanguages[0];
        set
        {
            if (localeLanguages.Contains(value)) LocaleLanguage.Value = value;
            else Log.Error($"Language {value} unsupported!");
        }
    }

    /// <summary>The index of the words' language; -1 for one that the game no longer has.</summary>
    public static int currentLanguageIndex => languages.ToList().IndexOf(currentLanguage);

    public static int currentLocaleLanguageIndex => localeLanguages.ToList().IndexOf(currentLocaleLanguage);

    /// <summary>One of the two languages was set; the screens that show flags listen.</summary>
    public static ISignal<Action> LanguageChosen => Now.LanguageChosen;

    private static State Now => Stage.Current.Own<State>();

    // The localisation service keeps the language too; at the start this one decides.
    private static SmartProperty<string> LocaleLanguage => Core.Data.GetProperty<string>("localeLanguage");

    private static SmartProperty<string> Language => Core.Data.GetProperty(LanguageKey, "");

    /// <summary>Stores the language of the words; the watcher of that value then loads them.</summary>
    public static void SetLanguageAndRefreshDatabase(string language)
    {
        currentLanguage = languages.Contains(language) ? language : languages[0];
        RefreshFlags();
    }

    public static void SetLocaleLanguage(string language)
    {
        currentLocaleLanguage = localeLanguages.Contains(language) ? language : localeLanguages[0];
        Core.Localization.SetActiveLanguage(currentLocaleLanguage);
        RefreshFlags();
    }

    /// <summary>Gives words and texts the language that is active, at a first start that of the device.</summary>
    public static void AdoptActiveLanguage()
    {
        if (Core.Localization.ActiveLanguage is not { Name: var language }) return;
        SetLocaleLanguage(language);
        SetLanguageAndRefreshDatabase(language);
    }

    public static void RefreshFlags() => Now.LanguageChosen.Listeners?.Invoke();

    /// <summary>The index of a language of the texts; that of the first one when the game does not have it.</summary>
    public static int GetFlagIndex(string code) => Math.Max(0, localeLanguages.ToList().IndexOf(code));

    /// <summary>Changes the language of the texts if the game no longer has the stored one.</summary>
    public static void RefreshLocaleLanguage() => SetLocaleLanguage(currentLocaleLanguage);

    /// <summary>Replaces all words by those of the current language. When it fails, the old ones stay.</summary>
    public static void LoadDatabase() => LoadDatabase(currentLanguage);

    public static void LoadDatabase(string language)
    {
        var text = Resources.Text(ResourcePath + language)
            ?? throw new FileNotFoundException($"There are no words for the language '{language}'.");
        var database = Json.DeserializeFromString<WordsDataBase>(text);
        var words =
            from category in database.categories
            from entry in category.words
            where entry.word.Length is >= ShortestWord and <= LongestWord
            select new WordInfo
            {
                word = Letters.OnBoard(entry.word, database.languageAlphabet),
                categoryID = category.ID,
                theme = category.theme,
                difficulty = entry.difficulty,
                isForward = true,
            };
        var names = database.categories.ToDictionary(category => category.ID, category => category.name);
        Obscenities.Load(language);
        Dictionary<string, string> spellings = [];
        foreach (var written in database.categories.SelectMany(category => category.words).Select(entry => entry.word))
            spellings[Letters.OnBoard(written, database.languageAlphabet)] = written;
        WordsBaseManager.InitWordsBase([.. words], database.languageAlphabet, names, spellings);
    }

    private sealed class State
    {
        public readonly Signal<Action> LanguageChosen = new();
    }
}
