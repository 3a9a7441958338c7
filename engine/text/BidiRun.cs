using static Wordtug.Engine.BidiClass;

namespace Wordtug.Engine;

/// <summary>
/// Characters of one level that belong together, although isolates may lie between them. Gives signs, numbers and
/// spaces the direction of the letters around them.
/// </summary>
internal sealed class BidiRun(int[] text, BidiClass[] given, BidiClass[] classes, int[] levels, List<int> run)
{
    private const int MostOpenBrackets = 63;

    private readonly BidiClass own = levels[run[0]] % 2 == 0 ? L : R;

    /// <summary>Sets the levels, knowing which direction holds before and after the run.</summary>
    public void Resolve(BidiClass before, BidiClass after)
    {
        ResolveMarks(before);
        ResolveNumbers(before);
        ResolveBrackets(before);
        ResolveNeutrals(before, after);
        // I1 and I2.
        foreach (var i in run)
            levels[i] += (classes[i], own) switch
            {
                (R, L) => 1,
                (AN or EN, L) => 2,
                (L or AN or EN, R) => 1,
                _ => 0,
            };
    }

    // W1.
    private void ResolveMarks(BidiClass before)
    {
        var previous = before;
        foreach (var i in run)
        {
            if (classes[i] == NSM) classes[i] = previous;
            previous = classes[i] is LRI or RLI or FSI or PDI ? ON : classes[i];
        }
    }

    private void ResolveNumbers(BidiClass before)
    {
        // W2 and W3: after Arabic letters, numbers are Arabic.
        var strong = before;
        foreach (var i in run)
        {
            if (classes[i] is L or R or AL) strong = classes[i];
            if (classes[i] == EN && strong == AL) classes[i] = AN;
        }
        foreach (var i in run)
            if (classes[i] == AL) classes[i] = R;

        // W4: one separator between two numbers of a kind.
        for (var at = 1; at < run.Count - 1; at++)
        {
            var (left, sign, right) = (classes[run[at - 1]], classes[run[at]], classes[run[at + 1]]);
            if (left == right && (sign == CS && left is EN or AN || sign == ES && left == EN))
                classes[run[at]] = left;
        }

        // W5 and W6: a row of terminators belongs to a number beside it; what is left of them is neutral.
        for (var at = 0; at < run.Count; at++)
        {
            if (classes[run[at]] is ES or CS) classes[run[at]] = ON;
            if (classes[run[at]] != ET) continue;
            var end = at;
            while (end < run.Count && classes[run[end]] == ET) end++;
            var touchesNumber = at > 0 && classes[run[at - 1]] == EN || end < run.Count && classes[run[end]] == EN;
            for (; at < end; at++) classes[run[at]] = touchesNumber ? EN : ON;
            at--;
        }

        // W7.
        strong = before;
        foreach (var i in run)
        {
            if (classes[i] is L or R) strong = classes[i];
            if (classes[i] == EN && strong == L) classes[i] = L;
        }
    }

    // N0: both brackets of a pair take the direction of what they hold, or of what stands before them.
    private void ResolveBrackets(BidiClass before)
    {
        foreach (var (open, close) in FindPairs())
        {
            var (hasOwn, hasOther) = (false, false);
            for (var at = open + 1; at < close; at++)
                if (Direction(classes[run[at]]) is { } side)
                    if (side == own) hasOwn = true;
                    else hasOther = true;
            if (!hasOwn && !hasOther) continue;
            var chosen = own;
            if (!hasOwn)
            {
                var at = open - 1;
                while (at >= 0 && Direction(classes[run[at]]) is null) at--;
                chosen = (at < 0 ? before : Direction(classes[run[at]])!.Value) == own ? own : own == L ? R : L;
            }
            SetBracket(open, chosen);
            SetBracket(close, chosen);
        }
    }

    private List<(int Open, int Close)> FindPairs()
    {
        var pairs = new List<(int Open, int Close)>();
        var open = new List<(int Closing, int At)>();
        for (var at = 0; at < run.Count; at++)
        {
            if (classes[run[at]] != ON) continue;
            var character = Plain(text[run[at]]);
            if (CharacterTable.IsOpenBracket(character))
            {
                if (open.Count == MostOpenBrackets) return [];
                open.Add((CharacterTable.MirrorOf(character), at));
            }
            else if (open.FindLastIndex(bracket => bracket.Closing == character) is >= 0 and var found)
            {
                pairs.Add((open[found].At, at));
                open.RemoveRange(found, open.Count - found);
            }
        }
        pairs.Sort();
        return pairs;
    }

    // Two code points for the same angle brackets.
    private static int Plain(int character) => character switch { 0x2329 => 0x3008, 0x232A => 0x3009, _ => character };

    private void SetBracket(int at, BidiClass side)
    {
        classes[run[at]] = side;
        while (++at < run.Count && given[run[at]] == NSM) classes[run[at]] = side;
    }

    // N1 and N2: neutrals between two of a kind join them, others stand as their surroundings do.
    private void ResolveNeutrals(BidiClass before, BidiClass after)
    {
        for (var at = 0; at < run.Count; at++)
        {
            if (Direction(classes[run[at]]) is not null) continue;
            var end = at;
            while (end < run.Count && Direction(classes[run[end]]) is null) end++;
            var left = at == 0 ? before : Direction(classes[run[at - 1]]);
            var right = end == run.Count ? after : Direction(classes[run[end]]);
            for (; at < end; at++) classes[run[at]] = left == right ? left!.Value : own;
            at--;
        }
    }

    // For neutrals, numbers count as written to the left.
    private static BidiClass? Direction(BidiClass kind) => kind switch { L => L, R or EN or AN => R, _ => null };
}
