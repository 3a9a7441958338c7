using System.Text.RegularExpressions;
using Trelvane.Utility;

namespace Trelvane.Localization;

/// <summary>Knows which fonts can show all texts of a language. Each pair is looked at once.</summary>
internal sealed partial class FontSupport(LocalizationConfigNode node, Translations translations)
{
    private readonly Dictionary<(Font Font, string Language), bool> known = [];

    /// <summary>The room that a line needs beyond its own height, as a share of the font size.</summary>
    public float LineRoom(Font font) => (Find(font)?.lineHeightOffset ?? 1) / 16;

    public bool Covers(Font font, ILanguage language)
    {
        if (known.TryGetValue((font, language.Name), out var covers)) return covers;
        return known[(font, language.Name)] = IsAllowed(font, language) && HasAllCharacters(font, language);
    }

    private FontConfiguration? Find(Font font) => node.fontsConfiguration.Find(rule => rule.fontName == font.Name);

    private bool IsAllowed(Font font, ILanguage language) =>
        Find(font)?.unsupportedLanguages.Contains(language.Name) != true;

    private bool HasAllCharacters(Font font, ILanguage language)
    {
        foreach (var text in translations.AllStrings(language))
            foreach (var character in Shown(text))
                if (!char.IsSurrogate(character) && !FontUtility.FontHasCharacter(font, character))
                {
                    Log.WarningFormat(
                        "Unsupported character '{0}' ({1}) in text \"{2}\"", character, (int)character, text);
                    return false;
                }
        return true;
    }

    // Values take the places in braces; a doubled brace stands for one that is read.
    private static string Shown(string text) => Braces().Replace(text, found =>
    {
        if (found.Value is "{" or "}") Log.WarningFormat("Incorrect curly brackets sequence in phrase '{0}'", text);
        return found.Value is "{{" or "}}" ? found.Value[..1] : "";
    });

    [GeneratedRegex(@"\{\{|\}\}|\{[^{}]*\}|[{}]")]
    private static partial Regex Braces();
}
