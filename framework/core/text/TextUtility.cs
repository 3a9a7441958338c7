using System.Globalization;
using System.Text;

namespace Trelvane.Utility;

/// <summary>Letter case and reading direction of what players read.</summary>
public static class TextUtility
{
    /// <summary>Follows the rules of the culture; the device's own when none is given.</summary>
    public static string ToCase(string text, TextCaseFormat format, CultureInfo? culture = null)
    {
        culture ??= CultureInfo.CurrentCulture;
        return format switch
        {
            TextCaseFormat.Raw => text,
            TextCaseFormat.UpperCase => text.ToUpper(culture),
            TextCaseFormat.LowerCase => text.ToLower(culture),
            TextCaseFormat.SentenceCase => ToSentenceCase(text, culture),
            TextCaseFormat.TitleCase => culture.TextInfo.ToTitleCase(text.ToLower(culture)),
            _ => throw new ArgumentOutOfRangeException(nameof(format), "Unsupported TextCaseFormat"),
        };
    }

    public static bool IsAnyCharacterRightToLeft(string text)
    {
        foreach (var rune in text.EnumerateRunes())
            if (Bidi.IsRightToLeft(rune.Value)) return true;
        return false;
    }

    /// <summary>Whether the letter at this place is read from right to left.</summary>
    public static bool IsCharacterRAndAlCat(string text, int position) =>
        text.Length > 0 && Rune.TryGetRuneAt(text, position, out var rune) && Bidi.IsRightToLeft(rune.Value);

    private static string ToSentenceCase(string text, CultureInfo culture)
    {
        var written = new StringBuilder(text.Trim().ToLower(culture));
        var isStart = true;
        for (var i = 0; i < written.Length; i++)
        {
            if (written[i] == '.') isStart = true;
            else if (isStart && !char.IsWhiteSpace(written[i]))
            {
                written[i] = char.ToUpper(written[i], culture);
                isStart = false;
            }
        }
        return written.ToString();
    }
}
