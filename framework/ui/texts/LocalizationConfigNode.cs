namespace Trelvane.Localization;

/// <summary>The languages of the game. Their texts stand in the same node, but are looked up where they are.</summary>
public sealed class LocalizationConfigNode : ConfigNode
{
    public const string ConfigKey = "localization";

    /// <summary>Every new player starts with the default language, whatever the device speaks.</summary>
    public bool forceDefaultLanguage;

    public string defaultLanguage = "English";

    /// <summary>What has no text says why, in place of its key.</summary>
    public bool returnDebugInfoInLocalizedStrings;

    public List<Language> languages =
        [new Language { name = "English", translatedName = "English", cultureInfoName = "en-US" }];

    public List<FontConfiguration> fontsConfiguration = [];

    public override string Key => ConfigKey;
}

/// <summary>What the texts of some languages must not be set in, although the font has their letters.</summary>
public sealed class FontConfiguration
{
    public string fontName = "";
    public List<string> unsupportedLanguages = [];
}
