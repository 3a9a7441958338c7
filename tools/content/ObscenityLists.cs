/*
 * Reads obscenities.list, where a line gives a language and its entries, and writes a word list
 * for each language. An entry ending in .json brings in a list of the package, the name of a
 * language already read brings in its words so far, and anything else is a word itself. AsOnBoards
 * then brings the words to the boards' spelling.
 */
using System.Text.Json;

namespace Wordtug.Content;

/// <summary>Makes the lists of what no board may spell, from a package's lists and our own additions.</summary>
internal static class ObscenityLists
{
    // The boards have these letters without their marks.
    private const string Marked = "ÁÉÍÓÚأإآ", Plain = "AEIOUااا";

    public static void WriteAll(string source, string packages, OutputFolder output)
    {
        var file = Path.Combine(source, "obscenities.list");
        var lines = File.ReadAllLines(file);
        Dictionary<string, List<string>> lists = [];
        for (var i = 0; i < lines.Length; i++)
        {
            var cells = lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (cells is [] or [['#', ..], ..]) continue;
            if (cells is not [[.. var language, ':'], .. var entries])
                throw new ContentException(file, i + 1, "A line begins with its language and a colon.");
            // Several lines of one language add to the same list. Their order counts: a language
            // named before its own line is taken for a word.
            lists.TryAdd(language, []);
            foreach (var entry in entries)
                lists[language].AddRange(entry.EndsWith(".json") ? Packed(entry, i + 1)
                    : lists.TryGetValue(entry, out var other) ? [.. other] : [entry]);
        }
        // The filter comes after AsOnBoards, which has taken out blanks and hyphens: "ice-cream"
        // stays as ICECREAM, while "route66" is dropped.
        foreach (var (language, words) in lists)
            output.Write($"WordsDataBase/Obscenities-{language}.txt",
                string.Join('\n', words.Select(AsOnBoards).Where(word => word.All(char.IsLetter)).Distinct()));

        string[] Packed(string name, int line)
        {
            var path = Path.Combine(packages, "naughty-words", name);
            if (!File.Exists(path)) throw new ContentException(file, line, $"The package has no list '{name}'.");
            return JsonSerializer.Deserialize<string[]>(File.ReadAllText(path)) ?? [];
        }
    }

    /// <summary>
    /// ß goes first, as upper-casing leaves it alone: "Straße" becomes STRASSE. A letter in Marked
    /// turns into the one at the same index in Plain, so "café" becomes CAFE.
    /// </summary>
    private static string AsOnBoards(string entry) => string.Concat(entry.Replace("ß", "ss").ToUpperInvariant()
        .Where(letter => letter is not (' ' or '-'))
        .Select(letter => Marked.Contains(letter) ? Plain[Marked.IndexOf(letter)] : letter));
}
