namespace Trelvane.Localization;

/// <summary>What buttons can call to change the language.</summary>
public static class LocalizationCommands
{
    public static void SetActiveLanguage(string language) => Core.Localization.SetActiveLanguage(language);
}
