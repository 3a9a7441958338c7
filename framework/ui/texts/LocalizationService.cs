/*
 * Keeps the active language of the game, stores the choice and tells listeners when it changes.
 * Initialize settles the first language through ActivateFirst; later changes come through the
 * SetActiveLanguage overloads, which turn a name or a culture into a configured language and meet
 * in the one that takes an ILanguage. Both ways end in Activate, which sets ActiveLanguage, the
 * stored name and the mirrored layout before observers and event handlers run. Lookups of texts go
 * to Translations and questions about fonts to FontSupport, with ActiveLanguage filled in where
 * the caller names no language.
 */
using System.Globalization;
using Trelvane.Data;
using Trelvane.FilteredLoggerConfigurator;
using Trelvane.Utility;

namespace Trelvane.Localization;

/// <summary>
/// Starts in the language that the player chose before, else in the one of the device, else in the default one.
/// </summary>
[RequiredServices]
[InitializeAfterServices(typeof(ILoggerConfiguratorService), typeof(IDataService))]
[FormerlyKnownAs("Trelvane.Localization.Locale")]
[FormerlyKnownAs("Trelvane.Localization.LocaleService")]
public sealed class LocalizationService : AsyncCoreService, ILocalizationService
{
    private const string LanguageKey = "localeLang";
    private const string NotDefined = "Language to set is null, or the used language identifier is incorrect and the "
        + "language is not defined in Config";

    private readonly Translations translations;
    private readonly FontSupport fonts;
    private readonly LocalizationConfigNode node;
    private readonly HashSet<ILanguageChangeObserver> observers = [];
    /// <summary>
    /// Lives in memory only until ActivateFirst replaces it; Activate writes to whichever property
    /// is in place.
    /// </summary>
    private SmartProperty<string> stored = new("");

    public LocalizationService()
    {
        node = Core.Config.GetDeserializedPropertyTree<LocalizationConfigNode>(LocalizationConfigNode.ConfigKey);
        translations = new Translations(node, Core.Config.GetPropertyTree(Translations.TextsPath));
        fonts = new FontSupport(node, translations);
    }

    public event Action<ILanguage>? LanguageChanged;

    public ILanguage? ActiveLanguage { get; private set; }

    public ILanguage? GetLanguage(string languageName) => translations.Get(languageName);

    public IReadOnlyList<ILanguage> GetAllLanguages() => translations.Languages;

    public void SetActiveLanguage(string language) => SetActiveLanguage(GetLanguage(language));

    public void SetActiveLanguage(CultureInfo systemLanguage) => SetActiveLanguage(LanguageOf(systemLanguage));

    /// <summary>
    /// Null arrives here for unknown names and unmatched cultures, since the other overloads pass
    /// on whatever their search returned. The list holds supported languages only, so one that is
    /// configured but unsupported is refused and logged. Setting the active language again neither
    /// saves nor notifies.
    /// </summary>
    public void SetActiveLanguage(ILanguage? language)
    {
        if (language is null)
            Exceptions.Throw(new ArgumentNullException(nameof(language), NotDefined));
        else if (!translations.Languages.Contains(language))
            Log.ErrorFormat("Attempting to set language '{0}' but it is not defined in Config", language.Name);
        else if (language != ActiveLanguage)
            Activate(language);
    }

    public string GetString(string key) => GetString(key, ActiveLanguage);

    /// <summary>
    /// Drops the success flag: a missing text yields its key, or the reason when
    /// returnDebugInfoInLocalizedStrings is set.
    /// </summary>
    public string GetString(string key, ILanguage? language)
    {
        TryGetString(key, language, out var text);
        return text;
    }

    public string GetStringFormat(string key, params string[] values)
    {
        TryGetStringFormat(key, out var text, values);
        return text;
    }

    public bool TryGetString(string key, out string stringValue) =>
        TryGetString(key, ActiveLanguage, out stringValue);

    public bool TryGetString(string key, ILanguage? language, out string stringValue) =>
        translations.TryGetString(key, language, out stringValue);

    public bool TryGetStringFormat(string key, out string stringValue, params string[] values) =>
        translations.TryGetStringFormat(key, ActiveLanguage, out stringValue, values);

    public IReadOnlyList<string> GetAllStrings(ILanguage? language) => translations.AllStrings(language);

    public bool FontSupportsLanguage(Font font, ILanguage language) => fonts.Covers(font, language);

    public Font ValidateFontForCurrentLanguage(Font sourceFont) =>
        ActiveLanguage is null || FontSupportsLanguage(sourceFont, ActiveLanguage)
            ? sourceFont : FontUtility.DefaultFont;

    public float LineRoom(Font font) => fonts.LineRoom(font);

    /// <summary>
    /// Registering twice leaves one entry in the set, so a change is heard once, although the
    /// callback runs both times.
    /// </summary>
    public void RegisterILanguageChangeObserver(ILanguageChangeObserver observer)
    {
        observers.Add(observer);
        observer.OnRegisteredToLanguageChanges();
    }

    public void UnregisterILanguageChangeObserver(ILanguageChangeObserver observer)
    {
        observers.Remove(observer);
        observer.OnUnregisteredFromLanguageChanges();
    }

    protected override void Initialize(Action<bool> finished)
    {
        // Without configured languages the start still succeeds, and ActiveLanguage stays null.
        if (node.languages.Count > 0) ActivateFirst();
        finished(true);
    }

    protected override void Deinitialize(Action finished)
    {
        // Goes through the public method so that each observer gets its callback; a
        // LocalizedTextComponent then knows that it need not unregister when it is destroyed.
        foreach (var observer in observers.ToArray()) UnregisterILanguageChangeObserver(observer);
        LanguageChanged = null;
        finished();
    }

    private void ActivateFirst()
    {
        // A device set to "de-AT" finds a language configured with "de-DE" and takes its name;
        // without a match the default name is used.
        var wanted = (node.forceDefaultLanguage ? null : LanguageOf(CultureInfo.CurrentUICulture))?.Name
            ?? node.defaultLanguage;
        Log.InfoFormat("Resolved initial language identifier: '{0}'.", wanted);
        // Without a data service the choice is held in memory and ends with this service.
        stored = Core.GetService<IDataService>() is { } data
            ? data.GetProperty(LanguageKey, wanted, data.DefaultLocalContainerKey) : new SmartProperty<string>(wanted);
        Log.InfoFormat("Language identifier after save: '{0}'.", stored.Value);
        if ((GetLanguage(stored.Value) ?? Fallback()) is { } first)
            Activate(first);
        else
            Log.Error(NotDefined);
    }

    /// <summary>
    /// Steps in when the stored name fits no supported language. The result is null only when no
    /// language is supported at all.
    /// </summary>
    private ILanguage? Fallback()
    {
        var found = GetLanguage(node.defaultLanguage)
            ?? translations.Languages.FirstOrDefault(
                language => language.Name.Contains("english", StringComparison.OrdinalIgnoreCase))
            ?? translations.Languages.FirstOrDefault();
        Log.InfoFormat("Language identifier after fallback: '{0}'.", found?.Name);
        return found;
    }

    /// <summary>
    /// ActiveLanguage must be set before anyone is told, because a LocalizedText that is marked
    /// dirty may read its texts by it at once. Storing the name here also replaces a stored one
    /// that led to the fallback.
    /// </summary>
    private void Activate(ILanguage language)
    {
        Log.InfoFormat("The language is '{0}'.", language.Name);
        ActiveLanguage = language;
        stored.Value = language.Name;
        Stage.Current.Layout.IsMirrored = language.RightToLeft;
        // A copy, because a screen that rebuilds its texts changes who is registered.
        foreach (var observer in observers.ToArray())
            Guard.Each(observer.OnLanguageChanged, listener => listener(language));
        Guard.Each(LanguageChanged, listener => listener(language));
    }

    // "de-AT" and "de-DE" are both below "de"; the two ways to write Chinese are below different ones.
    private ILanguage? LanguageOf(CultureInfo system)
    {
        var spoken = Root(system);
        // The first match in configuration order wins: with both "en-US" and "en-GB" configured, a
        // device set to "en-AU" gets whichever is listed first.
        return translations.Languages.FirstOrDefault(language => Root(language.CultureInfo).Equals(spoken));
    }

    /// <summary>
    /// A neutral culture is kept, because the parent of "de" is the invariant culture, which "fr"
    /// has as its parent too.
    /// </summary>
    private static CultureInfo Root(CultureInfo culture) => culture.IsNeutralCulture ? culture : culture.Parent;
}
