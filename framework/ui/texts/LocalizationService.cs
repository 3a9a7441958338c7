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

    private readonly Translations translations;
    private readonly FontSupport fonts;
    private readonly LocalizationConfigNode node;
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

    public void SetActiveLanguage(ILanguage? language)
    {
        if (language is null)
            Exceptions.Throw(new ArgumentNullException(nameof(language), "Language to set is null, or the used " +
                "language identifier is incorrect and the language is not defined in Config"));
        else if (!translations.Languages.Contains(language))
            Log.ErrorFormat("Attempting to set language '{0}' but it is not defined in Config", language.Name);
        else if (language != ActiveLanguage)
            Activate(language);
    }

    public string GetString(string key) => GetString(key, ActiveLanguage);

    public string GetString(string key, ILanguage? language)
    {
        TryGetString(key, language, out var text);
        return text;
    }

    public string GetStringFormat(string key, params string[] values) =>
        string.Format(CultureInfo.InvariantCulture, GetString(key), values);

    public bool TryGetString(string key, out string stringValue) =>
        TryGetString(key, ActiveLanguage, out stringValue);

    public bool TryGetString(string key, ILanguage? language, out string stringValue) =>
        translations.TryGetString(key, language, out stringValue);

    public IReadOnlyList<string> GetAllStrings(ILanguage? language) => translations.AllStrings(language);

    public bool FontSupportsLanguage(Font font, ILanguage language) => fonts.Covers(font, language);

    public Font ValidateFontForCurrentLanguage(Font sourceFont) =>
        ActiveLanguage is null || FontSupportsLanguage(sourceFont, ActiveLanguage)
            ? sourceFont : FontUtility.DefaultFont;

    protected override void Initialize(Action<bool> finished)
    {
        var wanted = (node.forceDefaultLanguage ? null : LanguageOfDevice())?.Name ?? node.defaultLanguage;
        stored = Core.GetService<IDataService>() is { } data
            ? data.GetProperty(LanguageKey, wanted, data.DefaultLocalContainerKey) : new SmartProperty<string>(wanted);
        var first = translations.Find(stored.Value) ?? translations.Find(node.defaultLanguage)
            ?? translations.Languages.FirstOrDefault();
        if (first is null) Log.Error("There is no language in the Localization Config.");
        else Activate(first);
        finished(true);
    }

    protected override void Deinitialize(Action finished)
    {
        LanguageChanged = null;
        finished();
    }

    private void Activate(ILanguage language)
    {
        Log.InfoFormat("The language is '{0}'.", language.Name);
        ActiveLanguage = language;
        stored.Value = language.Name;
        Stage.Current.Layout.IsMirrored = language.RightToLeft;
        Guard.Each(LanguageChanged, hearer => hearer(language));
    }

    // "de-AT" and "de-DE" are both below "de"; the two ways to write Chinese are below different ones.
    private ILanguage? LanguageOfDevice()
    {
        var spoken = Root(CultureInfo.CurrentUICulture);
        return translations.Languages.FirstOrDefault(language => Root(language.CultureInfo).Equals(spoken));
    }

    private static CultureInfo Root(CultureInfo culture) => culture.IsNeutralCulture ? culture : culture.Parent;
}
