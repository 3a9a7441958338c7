/*
 * Runs Unicode's bidirectional test data through BidiParagraph and compares levels and visual
 * order. Both tests read a file line by line, turn its fields into code points and a base
 * direction, and hand them to one shared check. The first file names character classes, which a
 * table maps to one sample character each; the second gives code points directly. If a file is not
 * installed, its test is ignored.
 */
using System.Globalization;

namespace Wordtug.Tests;

/// <summary>Unicode's own tests; they come with the character data that systems install.</summary>
public sealed class BidiConformanceTests
{
    private const string Folder = "/usr/share/unicode";

    // One character for each class that the first file names.
    private static readonly Dictionary<string, int> examples =
        ("L:61 R:5D0 AL:627 EN:31 ES:2B ET:24 AN:661 CS:2C NSM:300 BN:AD B:2029 S:9 WS:20 ON:21 "
            + "LRE:202A RLE:202B PDF:202C LRO:202D RLO:202E LRI:2066 RLI:2067 FSI:2068 PDI:2069")
        .Split(' ').Select(pair => pair.Split(':')).ToDictionary(pair => pair[0], pair => Code(pair[1]));

    [Test]
    public void All_orders_of_classes_are_resolved()
    {
        // The expected values stand in @ lines and hold for the data lines after them, so they are
        // kept until the next such line.
        string levels = "", order = "";
        var count = 0;
        foreach (var line in Lines("BidiTest.txt"))
            if (line.StartsWith("@Levels:")) levels = line["@Levels:".Length..].Trim();
            else if (line.StartsWith("@Reorder:")) order = line["@Reorder:".Length..].Trim();
            else if (line.Split(';') is [var classes, var bases])
            {
                var text = Array.ConvertAll(classes.Split(' '), name => examples[name]);
                // The number is a set of directions: 1 finds the base from the text, 2 is left to
                // right, 4 is right to left. A 3 therefore runs the first two checks, a 7 all
                // three.
                var bits = int.Parse(bases, CultureInfo.InvariantCulture);
                if ((bits & 1) != 0) Check(text, null, levels, order, line);
                if ((bits & 2) != 0) Check(text, 0, levels, order, line);
                if ((bits & 4) != 0) Check(text, 1, levels, order, line);
                count++;
            }
        // A lower bound on the count keeps the test from passing when few or no lines match the
        // pattern.
        Assert.That(count, Is.GreaterThan(100_000));
    }

    [Test]
    public void All_texts_with_brackets_are_resolved()
    {
        var count = 0;
        foreach (var line in Lines("BidiCharacterTest.txt"))
            if (line.Split(';') is [var codes, var direction, _, var levels, var order])
            {
                var text = Array.ConvertAll(codes.Split(' '), Code);
                // Codes other than 0 and 1 leave the base level to be found from the text. The
                // third field is not compared.
                Check(text, direction switch { "0" => 0, "1" => 1, _ => null }, levels, order, line);
                count++;
            }
        Assert.That(count, Is.GreaterThan(50_000));
    }

    private static void Check(int[] text, int? baseLevel, string levels, string order, string line)
    {
        var paragraph = new BidiParagraph(text, baseLevel);
        // Characters that the algorithm removes have no level; the data marks them with x.
        var found = string.Join(' ', paragraph.Levels.Select(
            level => level == BidiParagraph.Removed ? "x" : level.ToString(CultureInfo.InvariantCulture)));
        if (found != levels || string.Join(' ', paragraph.VisualOrder()) != order)
            Assert.Fail($"{line} from {baseLevel}: levels {found}, order {string.Join(' ', paragraph.VisualOrder())};"
                + $" expected {levels} and {order}");
    }

    private static int Code(string hex) => int.Parse(hex, NumberStyles.HexNumber, CultureInfo.InvariantCulture);

    /// <summary>
    /// This is no iterator method, so a missing file ends the test at the call, before the loop
    /// begins.
    /// </summary>
    private static IEnumerable<string> Lines(string file)
    {
        var path = Path.Combine(Folder, file);
        if (!File.Exists(path)) Assert.Ignore($"{path} is missing; the package unicode-data brings it.");
        return File.ReadLines(path).Where(line => line.Length > 0 && line[0] != '#');
    }
}
