using System.Text;
using System.Text.Json;

namespace Wordtug.Content;

/// <summary>Names those who made the pictures, fonts and lists that came in packages, with their licences.</summary>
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

    public static string Text(string packages)
    {
        var text = new StringBuilder("Pictures, fonts and lists of words in Wordtug that others made. Thank you!\n");
        using var list = Open(Path.Combine(packages, "..", "package.json"));
        foreach (var dependency in list.RootElement.GetProperty("dependencies").EnumerateObject())
            Append(text, Path.Combine(packages, dependency.Name));
        return text.ToString();
    }

    private static void Append(StringBuilder text, string folder)
    {
        using var package = Open(Path.Combine(folder, "package.json"));
        var facts = package.RootElement;
        var author = Author(folder, facts);
        text.Append($"\n\n{facts.GetProperty("name")} {facts.GetProperty("version")}\n");
        text.Append($"Author: {author}\nLicence: {facts.GetProperty("license")}\n");

        var licences = Directory.GetFiles(folder, "LICENSE*");
        Array.Sort(licences, StringComparer.Ordinal);
        foreach (var licence in licences) text.Append($"\n{File.ReadAllText(licence).Trim()}\n");
        if (licences is []) text.Append($"\nCopyright (c) {author}\n\n{MitText}\n");
    }

    private static string Author(string folder, JsonElement package)
    {
        // An icon set names the artists apart from those who packed it.
        var info = Path.Combine(folder, "info.json");
        if (File.Exists(info))
        {
            using var set = Open(info);
            return set.RootElement.GetProperty("author").GetProperty("name").GetString()!;
        }
        return package.TryGetProperty("author", out var author) ? author.GetString()!
            : File.ReadLines(Path.Combine(folder, "README.md")).First(line => line.StartsWith('©'));
    }

    private static JsonDocument Open(string file) => JsonDocument.Parse(File.ReadAllText(file));
}
