using System.Globalization;
using Trelvane.Utility;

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

    IReadOnlyList<string> GetAllLanguageNames() => [.. GetAllLanguages().Select(language => language.Name)];

    /// <summary>Changes the language, notifies all observers and saves the choice.</summary>
    void SetActiveLanguage(string language);

    /// <summary>Changes to the language of a system's culture, whatever its country.</summary>
    void SetActiveLanguage(CultureInfo systemLanguage);

    void SetActiveLanguage(ILanguage? language);

    string GetString(string key);

    string GetString(string key, string language) => GetString(key, GetLanguage(language));

    string GetString(string key, ILanguage? language);

    /// <summary>Fills "{0}", "{1}" and so on. Throws a format exception when there are fewer values.</summary>
    string GetStringFormat(string key, params string[] values);

    /// <summary>Answers whether there is a translation; the value is set in any case.</summary>
    bool TryGetString(string key, out string stringValue);

    bool TryGetString(string key, string language, out string stringValue) =>
        TryGetString(key, GetLanguage(language), out stringValue);

    bool TryGetString(string key, ILanguage? language, out string stringValue);

    /// <inheritdoc cref="GetStringFormat"/>
    bool TryGetStringFormat(string key, out string stringValue, params string[] values);

    /// <summary>All texts in the active language, without their keys.</summary>
    IReadOnlyList<string> GetAllStrings() => GetAllStrings(ActiveLanguage);

    IReadOnlyList<string> GetAllStrings(ILanguage? language);

    /// <summary>The text in the order in which it is drawn; the first letter tells where its lines begin.</summary>
    string ApplyBiDi(string text) => Bidi.ToVisual(text, TextUtility.IsCharacterRAndAlCat(text, 0));

    /// <summary>Whether the font has every character of the language's texts, and may be used for it.</summary>
    bool FontSupportsLanguage(Font font, ILanguage language);

    bool ValidateFont(Font font, string language) =>
        GetLanguage(language) is { } known && FontSupportsLanguage(font, known);

    /// <summary>The font itself, or the default one when it does not support the active language.</summary>
    Font ValidateFontForCurrentLanguage(Font sourceFont);

    /// <summary>The room that a line of the font needs beyond its own height, as a share of the font size.</summary>
    float LineRoom(Font font);

    /// <summary>Notifies an observer of every change of the language from now on.</summary>
    void RegisterILanguageChangeObserver(ILanguageChangeObserver observer);

    void UnregisterILanguageChangeObserver(ILanguageChangeObserver observer);
}
