using System.Globalization;

namespace Wordtug.Engine;

/// <summary>Gives Arabic letters the shapes that join them to their neighbours.</summary>
internal static class ArabicJoining
{
    private const int Lam = 0x644, Joiner = 0x200D, NonJoiner = 0x200C, Nothing = 0x200B;

    /// <summary>Replaces letters by their joined forms; lam and alef leave one sign and an empty place.</summary>
    public static void Apply(int[] text)
    {
        JoinLamAlef(text);
        var previousJoins = false;
        for (var i = 0; i < text.Length; i++)
        {
            if (IsSkipped(text[i])) continue;
            if (!CharacterTable.TryGetJoined(text[i], out var forms))
            {
                previousJoins = IsConnector(text[i]);
                continue;
            }
            var joinsPrevious = previousJoins && forms.JoinsPrevious;
            previousJoins = forms.JoinsNext && JoinsPrevious(text, i + 1);
            text[i] = (joinsPrevious, previousJoins) switch
            {
                (true, true) => forms.Middle,
                (true, false) => forms.Last,
                (false, true) => forms.First,
                _ => forms.Alone,
            };
        }
    }

    private static void JoinLamAlef(int[] text)
    {
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] != Lam) continue;
            var next = i + 1;
            while (next < text.Length && Marks.IsMark(text[next])) next++;
            if (next == text.Length || text[next] > char.MaxValue) continue;
            if (!CharacterTable.Joined.TryGetValue($"{(char)Lam}{(char)text[next]}", out var forms)) continue;
            text[i] = forms.Alone;
            text[next] = Nothing;
        }
    }

    private static bool JoinsPrevious(int[] text, int i)
    {
        while (i < text.Length && IsSkipped(text[i])) i++;
        if (i == text.Length) return false;
        return CharacterTable.TryGetJoined(text[i], out var forms) ? forms.JoinsPrevious : IsConnector(text[i]);
    }

    private static bool IsConnector(int character) => character is CharacterTable.Stroke or Joiner;

    // Marks and direction signs lie between letters without parting them.
    private static bool IsSkipped(int character) =>
        Marks.IsMark(character) || (CharUnicodeInfo.GetUnicodeCategory(character) == UnicodeCategory.Format
            && character is not (Joiner or NonJoiner or >= 0x2066 and <= 0x2069));
}
