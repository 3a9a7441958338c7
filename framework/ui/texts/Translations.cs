using System.Globalization;

namespace Trelvane.Localization;

/// <summary>The languages of the configuration and the texts in them.</summary>
internal sealed class Translations(LocalizationConfigNode node, PropertyTree? texts)
{
    /// <summary>Each language is an object in here, named in small letters; its members are the texts.</summary>
    public const string TextsPath = "localization/languageTranslationsCollection";

    /// <summary>What the player can choose.</summary>
    public IReadOnlyList<ILanguage> Languages { get; } = node.languages.FindAll(language => language.isSupported);

    public ILanguage? Find(string name) => Languages.FirstOrDefault(language => IsNamed(language, name));

    /// <summary>Finds a language by name, and logs why there is none.</summary>
    public ILanguage? Get(string name)
    {
        if (Find(name) is { } language) return language;
        if (node.languages.Find(known => IsNamed(known, name)) is { } unsupported)
            Log.WarningFormat("Language `{0}` is in config, but is unsupported.", unsupported.name);
        else
            Log.ErrorFormat("There's no language with identifier: '{0}' in the Localization Config.", name);
        return null;
    }

    public bool TryGetString(string key, ILanguage? language, out string text)
    {
        if (key.Length == 0)
        {
            text = Missing(key, "key is empty");
            return false;
        }
        if (language is null)
        {
            Log.Warning("Language passed to 'TryGetString' is null.");
            text = Missing(key, $"language is null / {key}");
            return false;
        }
        if (TextsIn(language)?.GetProperty(key) is { } found)
        {
            text = found.Value;
            return true;
        }
        Log.WarningFormat("Key '{0}' not found in localization data for '{1}'", key, language.Name);
        text = Missing(key, $"key not found in lang {language.Name} / {key}");
        return false;
    }

    public IReadOnlyList<string> AllStrings(ILanguage? language) =>
        language is not null && TextsIn(language) is { } all
            ? [.. all.Properties.Values.Select(text => text.Value)] : [];

    /// <summary>
    /// Looks up a translation and fills its placeholders; the stand-in for a missing one is left as it is.
    /// </summary>
    public bool TryGetStringFormat(string key, ILanguage? language, out string text, string[] values)
    {
        if (!TryGetString(key, language, out text)) return false;
        text = string.Format(CultureInfo.InvariantCulture, text, values);
        return true;
    }

    // Never by the device's culture: in Turkish, "Italian" has no small letter that anybody else would find.
    private PropertyTree? TextsIn(ILanguage language) => texts?.GetPropertyTree(language.Name.ToLowerInvariant());

    private string Missing(string key, string why) => node.returnDebugInfoInLocalizedStrings ? why : key;

    private static bool IsNamed(ILanguage language, string name) =>
        language.Name.Equals(name, StringComparison.OrdinalIgnoreCase);
}
