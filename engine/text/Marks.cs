using System.Globalization;

namespace Wordtug.Engine;

/// <summary>Accents and vowel signs that stand on the character before them and take no room.</summary>
internal static class Marks
{
    public static bool IsMark(int character) =>
        CharUnicodeInfo.GetUnicodeCategory(character)
            is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark;
}
