using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Wordtug.Tests;

public sealed class PaletteTests
{
    [Test]
    public void A_colour_that_is_used_twice_is_taken_from_the_palette()
    {
        var content = Path.Combine(Sources.Root, "content");
        var inPalette =
            from line in File.ReadLines(Path.Combine(content, "palette.txt"))
            from colour in ColoursIn(line)
            select (colour, place: $"the palette as '{line.Split(' ')[0]}'");
        var inBlueprints =
            from file in Directory.EnumerateFiles(content, "*.xml", SearchOption.AllDirectories)
            from element in XDocument.Load(file).Descendants()
            from colour in ColoursIn(string.Join(' ', element.Attributes()))
            select (colour, place: Path.GetRelativePath(content, file));

        var repeated = inBlueprints.Concat(inPalette.DistinctBy(use => use.colour))
            .GroupBy(use => use.colour, use => use.place)
            .Where(places => places.Count() > 1)
            .Select(places => $"{places.Key} stands in {string.Join(", ", places)}.")
            .ToList();
        Assert.That(repeated, Is.Empty, string.Join('\n', repeated));
    }

    // The top and the bottom of a flat plate are one use.
    private static IEnumerable<string> ColoursIn(string text) =>
        Regex.Matches(text.ToUpperInvariant(), @"(#[0-9A-F]{6})(?:FF|([0-9A-F]{2}))?\b")
            .Select(colour => colour.Result("$1$2")).Distinct();
}
