/*
 * Writes the text that credits the work of others: first a line for each credit, then the licences
 * and third-party notices. Text collects them from each credit's folder through NoticesOf and
 * groups them by content, so that a notice shared by several packages stands once under all their
 * names. A credit without any licence text to give ends the work with a ContentException.
 */
using System.Text;

namespace Wordtug.Content;

/// <summary>Names all that others made and the game ships, and gives each licence text once.</summary>
internal static class Credits
{
    // Some packages name the licence without its text, which has to come with every copy.
    private const string MitText = """
        Permission is hereby granted, free of charge, to any person obtaining a copy of this software and associated
        documentation files (the "Software"), to deal in the Software without restriction, including without limitation
        the rights to use, copy, modify, merge, publish, distribute, sublicense, and/or sell copies of the Software, and
        to permit persons to whom the Software is furnished to do so, subject to the following conditions:

        The above copyright notice and this permission notice shall be included in all copies or substantial portions of
        the Software.

        THE SOFTWARE IS PROVIDED "AS IS", WITHOUT WARRANTY OF ANY KIND, EXPRESS OR IMPLIED, INCLUDING BUT NOT LIMITED TO
        THE WARRANTIES OF MERCHANTABILITY, FITNESS FOR A PARTICULAR PURPOSE AND NONINFRINGEMENT. IN NO EVENT SHALL THE
        AUTHORS OR COPYRIGHT HOLDERS BE LIABLE FOR ANY CLAIM, DAMAGES OR OTHER LIABILITY, WHETHER IN AN ACTION OF
        CONTRACT, TORT OR OTHERWISE, ARISING FROM, OUT OF OR IN CONNECTION WITH THE SOFTWARE OR THE USE OR OTHER
        DEALINGS IN THE SOFTWARE.
        """;

    public static string Text(IReadOnlyList<Credit> credits)
    {
        var text = new StringBuilder("What others made and Wordtug is built with. Thank you!\n\n");
        foreach (var credit in credits) text.Append($"{credit.Name}, by {credit.Author}: {credit.Licence}\n");
        // One package's notice holds a null character, for which editors would refuse the whole file.
        var notices = credits.SelectMany(credit => NoticesOf(credit).Select(notice => (notice, credit.Name)))
            .GroupBy(pair => pair.notice.Replace("\0", "").ReplaceLineEndings("\n").Trim(), pair => pair.Name);
        // The grouping waits until this loop asks for it, so files are read, and a missing licence
        // is thrown, only here. Notices that differ just in line endings or outer blanks fall
        // together, in the order in which they were first met.
        foreach (var notice in notices)
            text.Append($"\n\n{new string('=', 100)}\n{string.Join('\n', notice)}\n\n{notice.Key}\n");
        return text.ToString();
    }

    private static IEnumerable<string> NoticesOf(Credit credit)
    {
        // The question mark stands for one letter and so takes both spellings, license and
        // licence.
        var licences = Files(credit.Folder, "licen?e*");
        var others = Files(credit.Folder, "third*party*").Select(File.ReadAllText);
        if (licences is not []) return [.. licences.Select(File.ReadAllText), .. others];
        // Only this exact name has a text at hand: "MIT OR Apache-2.0" without a file throws
        // below.
        if (credit.Licence == "MIT") return [$"Copyright (c) {credit.Author}\n\n{MitText}", .. others];
        throw new ContentException(credit.Folder, 1, $"{credit.Name} brings no text of its licence {credit.Licence}.");
    }

    /// <summary>
    /// Case is ignored because packages write LICENSE as well as license, and sorting gives the
    /// same order on each machine.
    /// </summary>
    private static string[] Files(string folder, string pattern) =>
    [
        .. Directory.GetFiles(folder, pattern, new EnumerationOptions { MatchCasing = MatchCasing.CaseInsensitive })
            .Order(StringComparer.Ordinal),
    ];
}
