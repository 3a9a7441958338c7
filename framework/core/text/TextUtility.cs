using System.Globalization;
using System.Text;

namespace Trelvane.Utility;

/// <summary>Letter case and reading direction of what players read.</summary>
public static class TextUtility
{
    /// <summary>Changes the letter case by the rules of a culture; the device's own when none is given.</summary>
    public static string ToCase(string text, TextCaseFormat format, CultureInfo? culture = null)
    {
        culture ??= CultureInfo.CurrentCulture;
        return format switch
        {
            TextCaseFormat.Raw => text,
            TextCaseFormat.UpperCase => text.ToUpper(culture),
            TextCaseFormat.LowerCase => text.ToLower(culture),
            TextCaseFormat.SentenceCase => ToSentenceCase(text, culture: culture),
            TextCaseFormat.TitleCase => ToTitleCase(text, culture),
            _ => throw new ArgumentOutOfRangeException(nameof(format), "Unsupported TextCaseFormat"),
        };
    }

    /// <summary>A capital at the beginning and after each delimiter, small letters elsewhere.</summary>
    public static string ToSentenceCase(string text, string delimiter = ".", CultureInfo? culture = null)
    {
        culture ??= CultureInfo.CurrentCulture;
        var sentences = text.Trim().ToLower(culture).Split(delimiter);
        return string.Join(delimiter, sentences.Select(sentence => Capitalise(sentence, culture)));
    }

    /// <summary>A capital at the beginning of each word.</summary>
    public static string ToTitleCase(string text, CultureInfo? culture = null)
    {
        culture ??= CultureInfo.CurrentCulture;
        return culture.TextInfo.ToTitleCase(text.ToLower(culture));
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

    private static string Capitalise(string sentence, CultureInfo culture)
    {
        var first = sentence.Length - sentence.TrimStart().Length;
        return first == sentence.Length
            ? sentence
            : sentence[..first] + char.ToUpper(sentence[first], culture) + sentence[(first + 1)..];
    }
}
