namespace Wordtug.Play;

/// <summary>The geometry of words on a board.</summary>
public static partial class WordsearchUtil
{
    public const int LargestGrid = DefinedInts.GRID_SIZE_CAP;
    private const int LongWord = 8;

    public static int CapGridSize(int size) => Math.Min(size, LargestGrid);

    /// <summary>The step from one letter of a line to the next.</summary>
    public static Coordinates GetWordSettingStep(WordSetting setting) => setting switch
    {
        WordSetting.Horizontal => new(1, 0),
        WordSetting.Vertical => new(0, 1),
        WordSetting.DiagonalFalling => new(1, 1),
        _ => new(1, -1),
    };

    /// <summary>On which kind of line the cells lie, whichever end comes first.</summary>
    public static WordSetting GetWordSetting(ReadOnlySpan<Coordinates> line)
    {
        if (line.Length < 2) return WordSetting.Horizontal;
        var (x, y) = (line[1].x - line[0].x, line[1].y - line[0].y);
        return x == 0 ? WordSetting.Vertical
            : y == 0 ? WordSetting.Horizontal
            : x > 0 == y > 0 ? WordSetting.DiagonalFalling
            : WordSetting.DiagonalRaising;
    }

    /// <summary>The lowest cell of a line as far as it does not rise, and the rightmost one of its row.</summary>
    public static Coordinates? FindBottomRightCoordinate(ReadOnlySpan<Coordinates> line)
    {
        var best = line.IsEmpty ? null : line[0];
        foreach (var cell in line)
        {
            if (cell.y < best!.y) break;
            if ((cell.y, cell.x).CompareTo((best.y, best.x)) > 0) best = cell;
        }
        return best;
    }

    public static string GetRandomLetter() => WordsBaseManager.GetRandomLetter();

    public static int GetStringSum(string text) => text.Sum(unit => unit);

    /// <summary>A direction that is allowed; long words are less often slanted.</summary>
    public static WordSetting GetRandomWordSetting(int length, bool horizontal, bool vertical, bool diagonal)
    {
        if (!diagonal && horizontal != vertical) return horizontal ? WordSetting.Horizontal : WordSetting.Vertical;
        if (!diagonal && horizontal) return (WordSetting)Dice.Deal.Range(0, 2);
        if (!diagonal)
        {
            EngineLog.Error("Word setting conditions could not be fullfilled - POSSIBLE BUG or error in LevelsConfig");
            return DrawSetting(length);
        }
        if (!horizontal && !vertical) return (WordSetting)Dice.Deal.Range(2, 4);
        while (true)
        {
            var setting = DrawSetting(length);
            if (IsSlanted(setting) || (setting == WordSetting.Horizontal ? horizontal : vertical)) return setting;
        }
    }

    /// <summary>Where a line can begin. Short words never end on the last column or row.</summary>
    public static Coordinates GetRandomWordOrigin(WordSetting setting, int length, int size)
    {
        var free = size - length;
        return setting switch
        {
            WordSetting.Horizontal => new(Dice.Deal.Range(0, free), Dice.Deal.Range(0, size)),
            WordSetting.Vertical => new(Dice.Deal.Range(0, size), Dice.Deal.Range(0, free)),
            WordSetting.DiagonalFalling => new(Dice.Deal.Range(0, free), Dice.Deal.Range(0, free)),
            _ => new(Dice.Deal.Range(0, free), Dice.Deal.Range(length - 1, size)),
        };
    }

    private static WordSetting DrawSetting(int length)
    {
        var setting = (WordSetting)Dice.Deal.Range(0, 4);
        if (length > LongWord && IsSlanted(setting)) setting = (WordSetting)Dice.Deal.Range(0, 4);
        if (length >= LongWord && IsSlanted(setting)) setting = (WordSetting)Dice.Deal.Range(0, 4);
        return setting;
    }

    private static bool IsSlanted(WordSetting setting) => setting >= WordSetting.DiagonalFalling;
}
