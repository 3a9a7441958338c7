namespace Trelvane.Localization;

/// <summary>The languages of the game. Their texts stand in the same node, but are looked up where they are.</summary>
public sealed class LocalizationConfigNode : ConfigNode
{
    public const string ConfigKey = "localization";

    /// <summary>Every new player starts with the default language, whatever the device speaks.</summary>
    public bool forceDefaultLanguage;

    public string defaultLanguage = "English";

    /// <summary>Whether a missing translation shows the reason in place of its key.</summary>
    public bool returnDebugInfoInLocalizedStrings;

    public List<Language> languages =
        [new Language { name = "English", translatedName = "English", cultureInfoName = "en-US" }];

    public List<FontConfiguration> fontsConfiguration = [];

    public override string Key => ConfigKey;

    public override bool WantsExternalUpdates => false;
}

/// <summary>What labels must know of a font beyond what it tells itself.</summary>
public sealed class FontConfiguration
{
    public string fontName = "";

    /// <summary>The room that its lines need beyond their own height, in sixteenths of the font size.</summary>
    public float lineHeightOffset = 1;

    /// <summary>Languages that must not be set in this font, although it has their letters.</summary>
    public List<string> unsupportedLanguages = [];
}
