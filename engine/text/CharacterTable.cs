using System.Globalization;

namespace Wordtug.Engine;

/// <summary>How a character takes part in the order of mixed writing directions; named as in UAX #9.</summary>
internal enum BidiClass : byte
{
    L, R, AL, EN, ES, ET, AN, CS, NSM, BN, B, S, WS, ON, LRE, LRO, RLE, RLO, PDF, LRI, RLI, FSI, PDI,
}

/// <summary>The characters that show a letter by its place in a joined run; 0 where the letter has none.</summary>
internal readonly record struct JoinedForms(char Alone, char Last, char First, char Middle)
{
    public bool JoinsNext => First != 0;
    public bool JoinsPrevious => Last != 0;
}

/// <summary>What must be known about single characters, read from a generated resource at first use.</summary>
internal static class CharacterTable
{
    /// <summary>The character that lengthens the joint between two letters.</summary>
    public const char Stroke = '\u0640';

    private static readonly List<int> classStarts = [];
    private static readonly List<BidiClass> classes = [];
    private static readonly Dictionary<int, int> mirrors = [];
    private static readonly HashSet<int> openBrackets = [];
    private static readonly Dictionary<string, JoinedForms> joined = [];
    private static readonly Dictionary<int, JoinedForms> joinedLetters = [];
    private static readonly Dictionary<int, string> unjoined = [];

    static CharacterTable()
    {
        var names = Enum.GetValues<BidiClass>().ToDictionary(value => value.ToString());
        using var resource = typeof(CharacterTable).Assembly.GetManifestResourceStream("characters.txt")!;
        using var reader = new StreamReader(resource);
        while (reader.ReadLine() is { } line)
            Read(line.Split(' '), names);
        foreach (var (letters, forms) in joined)
        {
            joinedLetters[letters.Length == 1 ? letters[0] : forms.Alone] = forms;
            unjoined[forms.Alone] = letters;
            unjoined[forms.Last] = Stroke + letters;
            unjoined[forms.First] = letters + Stroke;
            unjoined[forms.Middle] = Stroke + letters + Stroke;
        }
    }

    /// <summary>Letters with their joined forms; lam with an alef is one entry.</summary>
    public static IReadOnlyDictionary<string, JoinedForms> Joined => joined;

    /// <summary>The letters behind joined forms, with a stroke on each side where they join.</summary>
    public static IReadOnlyDictionary<int, string> Unjoined => unjoined;

    public static BidiClass ClassOf(int character)
    {
        var index = classStarts.BinarySearch(character);
        return classes[index < 0 ? ~index - 1 : index];
    }

    /// <summary>The same sign for the other direction; the character itself where there is none.</summary>
    public static int MirrorOf(int character) => mirrors.GetValueOrDefault(character, character);

    public static bool IsOpenBracket(int character) => openBrackets.Contains(character);

    /// <summary>The forms of a letter, or of the sign for lam with alef.</summary>
    public static bool TryGetJoined(int letter, out JoinedForms forms) => joinedLetters.TryGetValue(letter, out forms);

    private static void Read(string[] entries, Dictionary<string, BidiClass> names)
    {
        switch (entries[0])
        {
            case "class":
                for (var i = 1; i < entries.Length; i += 2)
                {
                    classStarts.Add(Code(entries[i]));
                    classes.Add(names[entries[i + 1]]);
                }
                break;
            case "mirror":
                for (var i = 1; i < entries.Length; i += 2)
                    mirrors[Code(entries[i])] = Code(entries[i + 1]);
                break;
            case "open":
                for (var i = 1; i < entries.Length; i++)
                    openBrackets.Add(Code(entries[i]));
                break;
            case "joined":
                for (var i = 1; i < entries.Length; i += 5)
                    joined[string.Concat(entries[i].Split('+').Select(Letter))] = new JoinedForms(
                        Letter(entries[i + 1]), Letter(entries[i + 2]), Letter(entries[i + 3]), Letter(entries[i + 4]));
                break;
        }
    }

    private static char Letter(string hex) => hex == "-" ? '\0' : (char)Code(hex);

    private static int Code(string hex) => int.Parse(hex, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
}
