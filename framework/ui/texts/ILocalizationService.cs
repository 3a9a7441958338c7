namespace Trelvane.Localization;

/// <summary>Knows the player's language and all texts in it. What is not translated shows its key.</summary>
[ServiceTypeKey("servicesFacade/servicesConfig/localizationServiceType", "Trelvane.Localization.LocalizationService")]
[ServiceInitializationConfiguration(FailCoreInitializationOnServiceInitializationFail = true)]
public interface ILocalizationService : IAsyncCoreService
{
    event Action<ILanguage>? LanguageChanged;

    /// <summary>None before the start, or when no language is configured.</summary>
    ILanguage? ActiveLanguage { get; }

    /// <summary>A language that the player can choose, by its name in any letter case.</summary>
    ILanguage? GetLanguage(string languageName);

    /// <summary>All that the player can choose, in the order of the configuration.</summary>
    IReadOnlyList<ILanguage> GetAllLanguages();

    IReadOnlyList<string> GetAllLanguageNames();

    void SetActiveLanguage(string language);

    void SetActiveLanguage(ILanguage? language);

    string GetString(string key);

    string GetString(string key, string language);

    string GetString(string key, ILanguage? language);

    /// <summary>Fills "{0}", "{1}" and so on. Throws a format exception when the text has more of them than values.</summary>
    string GetStringFormat(string key, params string[] values);

    /// <summary>Answers whether there is a translation; the value is set in any case.</summary>
    bool TryGetString(string key, out string stringValue);

    bool TryGetString(string key, string language, out string stringValue);

    bool TryGetString(string key, ILanguage? language, out string stringValue);

    bool TryGetStringFormat(string key, out string stringValue, params string[] values);

    /// <summary>All texts in the active language, without their keys.</summary>
    IReadOnlyList<string> GetAllStrings();

    IReadOnlyList<string> GetAllStrings(ILanguage? language);

    /// <summary>The text in the order in which it is drawn from left to right.</summary>
    string ApplyBiDi(string text);

    /// <summary>Whether the font has every character of the language's texts, and is not forbidden for it.</summary>
    bool FontSupportsLanguage(Font? font, ILanguage? language);

    /// <summary>The font itself, or the default one when it cannot show the active language.</summary>
    Font ValidateFontForCurrentLanguage(Font sourceFont);

    void RegisterILanguageChangeObserver(ILanguageChangeObserver observer);

    void UnregisterILanguageChangeObserver(ILanguageChangeObserver observer);
}
