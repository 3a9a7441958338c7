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

    /// <summary>Tells everybody, and keeps the choice.</summary>
    void SetActiveLanguage(string language);

    void SetActiveLanguage(ILanguage? language);

    string GetString(string key);

    string GetString(string key, ILanguage? language);

    /// <summary>Fills "{0}", "{1}" and so on. Throws a format exception when there are fewer values.</summary>
    string GetStringFormat(string key, params string[] values);

    /// <summary>Answers whether there is a translation; the value is set in any case.</summary>
    bool TryGetString(string key, out string stringValue);

    bool TryGetString(string key, ILanguage? language, out string stringValue);

    /// <summary>All texts in a language, without their keys.</summary>
    IReadOnlyList<string> GetAllStrings(ILanguage? language);

    /// <summary>Whether the font has every character of the language's texts, and may be used for it.</summary>
    bool FontSupportsLanguage(Font font, ILanguage language);

    /// <summary>The font itself, or the default one when it does not support the active language.</summary>
    Font ValidateFontForCurrentLanguage(Font sourceFont);
}
