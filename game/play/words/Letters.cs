using System.Text;

namespace Wordtug.Play;

/// <summary>Compares letters with words as players drag: from either end.</summary>
public static class Letters
{
    /// <summary>A word as boards have it: without the accents of letters that are not in the alphabet.</summary>
    public static string OnBoard(string written, IReadOnlyCollection<string> alphabet) =>
        string.Concat(written.Select(letter => letter.ToString())
            .Select(letter => alphabet.Contains(letter) ? letter : letter.Normalize(NormalizationForm.FormD)[..1]));

    public static bool Spells(ReadOnlySpan<char> picked, ReadOnlySpan<char> word) =>
        picked.SequenceEqual(word) || SpellsBackwards(picked, word);

    public static bool SpellsBackwards(ReadOnlySpan<char> picked, ReadOnlySpan<char> word)
    {
        if (picked.Length != word.Length) return false;
        for (var i = 0; i < word.Length; i++)
            if (picked[i] != word[^(i + 1)]) return false;
        return true;
    }

    /// <summary>Whether a drag across the longer word spells the other one on its way.</summary>
    public static bool StandsAtEnd(ReadOnlySpan<char> word, ReadOnlySpan<char> longer) =>
        word.Length <= longer.Length && (Spells(longer[..word.Length], word) || Spells(longer[^word.Length..], word));
}
