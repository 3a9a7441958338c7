// Writes what the text engine must know about characters, out of Unicode's own files, to engine/text/characters.txt.
//
//   dotnet run make-tables.cs                        from /usr/share/unicode (Debian: package unicode-data)
//   dotnet run make-tables.cs -- ~/ucd               from another folder
//
// Run it again when Unicode brings new characters that texts need; the tests read the same folder.

using System.Globalization;
using System.Text;

var unicode = args.Length > 0 ? args[0] : "/usr/share/unicode";
var here = (string)AppContext.GetData("EntryPointFileDirectoryPath")!;
var output = new StringBuilder();
var classFile = Path.Combine(unicode, "extracted/DerivedBidiClass.txt");

// The first line reads "# DerivedBidiClass-15.0.0.txt".
var version = File.ReadLines(classFile).First().Split('-')[1].Replace(".txt", "");
output.Append($"# Unicode {version}, made by tools/unicode/make-tables.cs\n");
Write("class", Classes());
Write("mirror", Pairs("BidiMirroring.txt").Select(pair => $"{pair.From} {pair.To}"));
Write("open", Pairs("BidiBrackets.txt").Where(pair => pair.Kind.StartsWith('o')).Select(pair => pair.From));
Write("joined", JoinedForms());
File.WriteAllText(Path.Combine(here, "../../engine/text/characters.txt"), output.ToString());

// Where a class begins; it holds up to the next entry.
IEnumerable<string> Classes()
{
    var classes = new string[0x110000];
    foreach (var line in File.ReadLines(classFile))
    {
        // The defaults of characters yet to come stand in comments, before the classes of those that exist.
        var entry = line.StartsWith("# @missing: ") ? line["# @missing: ".Length..] : line.Split('#')[0];
        if (entry.Split(';', StringSplitOptions.TrimEntries) is not [var range, var name]) continue;
        var ends = Array.ConvertAll(range.Split(".."), Code);
        Array.Fill(classes, Short(name), ends[0], ends[^1] - ends[0] + 1);
    }
    for (var code = 0; code < classes.Length; code++)
        if (code == 0 || classes[code] != classes[code - 1])
            yield return $"{code:X} {classes[code]}";
}

static string Short(string name) => name switch
{
    "Left_To_Right" => "L",
    "Right_To_Left" => "R",
    "Arabic_Letter" => "AL",
    "European_Terminator" => "ET",
    _ => name,
};

// Letters, then the characters that show them alone, at the end, at the start and in the middle of a joined run.
IEnumerable<string> JoinedForms()
{
    string[] places = ["<isolated>", "<final>", "<initial>", "<medial>"];
    var forms = new SortedDictionary<string, string[]>(StringComparer.Ordinal);
    foreach (var line in File.ReadLines(Path.Combine(unicode, "UnicodeData.txt")))
    {
        var fields = line.Split(';');
        var parts = fields[5].Split(' ');
        var place = Array.IndexOf(places, parts[0]);
        // Of the ligatures only lam with alef is a must.
        if (place < 0 || parts is not ([_, _] or [_, "0644", "0622" or "0623" or "0625" or "0627"])) continue;
        var letters = string.Join('+', parts[1..]);
        if (!forms.TryGetValue(letters, out var found)) forms[letters] = found = ["-", "-", "-", "-"];
        if (found[place] == "-") found[place] = fields[0];
    }
    return forms.Select(form => $"{form.Key} {string.Join(' ', form.Value)}");
}

IEnumerable<(string From, string To, string Kind)> Pairs(string file) =>
    from line in File.ReadLines(Path.Combine(unicode, file))
    let fields = line.Split('#')[0].Split(';', StringSplitOptions.TrimEntries)
    where fields.Length > 1
    select (fields[0], fields[1], fields.Length > 2 ? fields[2] : "");

static int Code(string hex) => int.Parse(hex, NumberStyles.HexNumber, CultureInfo.InvariantCulture);

void Write(string kind, IEnumerable<string> entries)
{
    var line = kind;
    foreach (var entry in entries)
    {
        if (line.Length + entry.Length > 118)
        {
            output.Append(line).Append('\n');
            line = kind;
        }
        line += " " + entry;
    }
    output.Append(line).Append('\n');
}
