namespace Trelvane.Utility;

/// <summary>Keeps texts readable in fonts that lack some of their letters.</summary>
public static class FontUtility
{
    /// <summary>Stands in for fonts that cannot show a text.</summary>
    public static Font DefaultFont { get; set; } = Font.Default;

    /// <summary>Blanks, line ends and the apostrophe never count as missing.</summary>
    public static bool FontHasCharacter(Font font, char character) =>
        character is '\t' or '\n' or '\r' or '\u007f' or '\u00a0' or '\u2019' || font.HasGlyph(character);

    /// <summary>The font itself, or the default one when a character is missing.</summary>
    public static Font ValidateText(Font font, string text)
    {
        foreach (var character in text)
        {
            if (char.IsSurrogate(character) || FontHasCharacter(font, character)) continue;
            Log.WarningFormat("Unsupported character {0} ({1}) in text \"{2}\"", character, (int)character, text);
            return DefaultFont;
        }
        return font;
    }
}
