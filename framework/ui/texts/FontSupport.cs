using System.Text.RegularExpressions;
using Trelvane.Utility;

namespace Trelvane.Localization;

/// <summary>Knows which fonts can show all texts of a language. Each pair is looked at once.</summary>
internal sealed partial class FontSupport(LocalizationConfigNode node, Translations translations)
{
    private readonly Dictionary<(Font Font, string Language), bool> known = [];

    public bool Covers(Font font, ILanguage language)
    {
        if (known.TryGetValue((font, language.Name), out var covers)) return covers;
        return known[(font, language.Name)] = IsAllowed(font, language) && HasAllCharacters(font, language);
    }

    private bool IsAllowed(Font font, ILanguage language) =>
        node.fontsConfiguration.Find(rule => rule.fontName == font.Name) is not { } rule
        || !rule.unsupportedLanguages.Contains(language.Name);

    private bool HasAllCharacters(Font font, ILanguage language)
    {
        foreach (var text in translations.AllStrings(language))
            foreach (var character in Place().Replace(text, ""))
                if (!char.IsSurrogate(character) && !FontUtility.FontHasCharacter(font, character))
                {
                    Log.WarningFormat(
                        "Unsupported character '{0}' ({1}) in text \"{2}\"", character, (int)character, text);
                    return false;
                }
        return true;
    }

    [GeneratedRegex(@"\{\d[^}]*\}")]
    private static partial Regex Place();
}
