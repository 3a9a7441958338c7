using static Wordtug.Engine.BidiClass;

namespace Wordtug.Engine;

/// <summary>
/// One line of text with the levels of its characters: even ones run to the right, odd ones to the left. The rules and
/// their names (X1, W1, …) are those of UAX #9, the Unicode bidirectional algorithm.
/// </summary>
internal sealed class BidiParagraph
{
    /// <summary>The level of control characters, which take no part in the line.</summary>
    public const int Removed = -1;

    private const int Deepest = 125;

    private readonly int[] text;
    private readonly BidiClass[] given, classes;
    private readonly int[] levels;

    // For each isolate its end and for each end its beginning; the text's length where there is none.
    private readonly int[] partners;

    public BidiParagraph(int[] text, int? baseLevel = null)
    {
        this.text = text;
        given = Array.ConvertAll(text, CharacterTable.ClassOf);
        classes = [.. given];
        levels = new int[text.Length];
        partners = FindPartners();
        BaseLevel = baseLevel ?? LevelOfFirstStrong(0, text.Length);
        SetExplicitLevels();
        ResolveRuns();
        ResetSpaces();
    }

    public int BaseLevel { get; }

    public IReadOnlyList<int> Levels => levels;

    /// <summary>The characters' places in the text, in the order in which they stand from left to right.</summary>
    public List<int> VisualOrder()
    {
        List<int> order = [.. Enumerable.Range(0, text.Length).Where(i => levels[i] != Removed)];
        // L2: from the highest level down, turn round everything that is at least as high.
        for (var level = levels.DefaultIfEmpty().Max(); level > 0; level--)
            for (var i = 0; i < order.Count; i++)
            {
                var start = i;
                while (i < order.Count && levels[order[i]] >= level) i++;
                order.Reverse(start, i - start);
            }
        return order;
    }

    /// <summary>Whether it belongs onto a letter and comes before it in visual order.</summary>
    public bool IsTurnedMark(int index) => given[index] == NSM && levels[index] % 2 == 1;

    private static bool IsIsolate(BidiClass kind) => kind is LRI or RLI or FSI;

    private int[] FindPartners()
    {
        var found = new int[text.Length];
        Array.Fill(found, text.Length);
        var open = new Stack<int>();
        for (var i = 0; i < text.Length; i++)
            if (IsIsolate(given[i])) open.Push(i);
            else if (given[i] == PDI && open.TryPop(out var start)) (found[start], found[i]) = (i, start);
        return found;
    }

    // P2 and P3; what stands in isolates does not count.
    private int LevelOfFirstStrong(int start, int end)
    {
        for (var i = start; i < end; i++)
            if (given[i] == L) return 0;
            else if (given[i] is R or AL) return 1;
            else if (IsIsolate(given[i])) i = partners[i];
        return 0;
    }

    // X1 to X8.
    private void SetExplicitLevels()
    {
        var open = new Stack<(int Level, BidiClass? Override, bool IsIsolate)>();
        open.Push((BaseLevel, null, false));
        var (lostIsolates, lostEmbeddings, isolates) = (0, 0, 0);
        for (var i = 0; i < text.Length; i++)
        {
            var kind = given[i];
            if (kind == FSI) kind = LevelOfFirstStrong(i + 1, partners[i]) == 1 ? RLI : LRI;
            if (kind == PDI)
                if (lostIsolates > 0) lostIsolates--;
                else if (isolates > 0)
                {
                    lostEmbeddings = 0;
                    while (!open.Pop().IsIsolate) { }
                    isolates--;
                }

            var (level, forced, isIsolate) = open.Peek();
            levels[i] = kind switch
            {
                LRE or RLE or LRO or RLO or PDF or BN => Removed,
                B => BaseLevel,
                _ => level,
            };
            if (forced is { } strong && kind != B) classes[i] = strong;

            if (kind is RLE or LRE or RLO or LRO or RLI or LRI)
            {
                var next = kind is RLE or RLO or RLI ? (level + 1) | 1 : (level + 2) & ~1;
                var fits = next <= Deepest && lostIsolates == 0 && lostEmbeddings == 0;
                if (kind is RLI or LRI)
                {
                    if (fits) isolates++;
                    else lostIsolates++;
                }
                else if (!fits && lostIsolates == 0) lostEmbeddings++;
                if (fits) open.Push((next, kind switch { RLO => R, LRO => L, _ => null }, kind is RLI or LRI));
            }
            else if (kind == PDF && lostIsolates == 0)
                if (lostEmbeddings > 0) lostEmbeddings--;
                else if (!isIsolate && open.Count > 1) open.Pop();
        }
    }

    // X10: runs of one level, joined across the isolates between them.
    private void ResolveRuns()
    {
        int[] outer = [.. levels];   // resolving a run changes its levels
        int[] kept = [.. Enumerable.Range(0, text.Length).Where(i => levels[i] != Removed)];
        var isTaken = new bool[text.Length];
        for (var first = 0; first < kept.Length; first++)
        {
            if (isTaken[kept[first]]) continue;
            var run = new List<int>();
            var level = outer[kept[first]];
            var at = first;
            while (true)
            {
                for (; at < kept.Length && outer[kept[at]] == level; at++)
                {
                    run.Add(kept[at]);
                    isTaken[kept[at]] = true;
                }
                if (!IsIsolate(given[run[^1]]) || partners[run[^1]] == text.Length) break;
                at = Array.BinarySearch(kept, partners[run[^1]]);
            }
            var before = first > 0 ? outer[kept[first - 1]] : BaseLevel;
            var after = IsIsolate(given[run[^1]]) || at >= kept.Length ? BaseLevel : outer[kept[at]];
            new BidiRun(text, given, classes, levels, run).Resolve(Side(before, level), Side(after, level));
        }

        static BidiClass Side(int outside, int inside) => Math.Max(outside, inside) % 2 == 0 ? L : R;
    }

    // L1: separators, and the spaces before them and at the end, stand as the paragraph does.
    private void ResetSpaces()
    {
        var isAtEnd = true;
        for (var i = text.Length - 1; i >= 0; i--)
        {
            if (levels[i] == Removed) continue;
            isAtEnd = given[i] is B or S || (isAtEnd && (given[i] is WS or PDI || IsIsolate(given[i])));
            if (isAtEnd) levels[i] = BaseLevel;
        }
    }
}
