/*
 * Checks a scheme against the rules config and some fixed thresholds, and gives a localised line
 * for what stands out. Each check yields a line or null; OrStandard then drops the nulls. Duels
 * and endless rounds share the checks of board and difficulty; a duel adds cards, rope and letter
 * timing, an endless round its two clocks. The methods that return plain texts go through Write,
 * which refills one list held by the current stage.
 */
using Trelvane;
using Trelvane.Localization;

namespace Wordtug.Play;

/// <summary>What a line of rules is about.</summary>
public enum RuleTopic { Standard, Cards, Rope, Category, Directions, Clues, Time, Difficulty }

/// <summary>One way in which a scheme differs from the standard, in the player's language.</summary>
public sealed record RuleLine(RuleTopic Topic, string Text);

/// <summary>Tells in a few lines where a scheme differs from the standard rules.</summary>
public static class StandardRulesManager
{
    public static StandardRulesConfig config => WSResourcesManager.rulesConfig;

    // Every call answers with this one list, so its lines last until the next call.
    private static List<string> rules => Stage.Current.Own<State>().Rules;

    /// <summary>
    /// At most one rope line appears: startLimit 3 is a short game, 2 or less a blitz, and 4 or
    /// more gives neither.
    /// </summary>
    public static IReadOnlyList<string> GetBettingRules(BettingScheme scheme) => Write(OrStandard(
    [
        Line(RuleTopic.Cards, "NoPowerCards", scheme.isCardsActive != config.isCardsActive),
        Line(RuleTopic.Rope, "ShortGame", scheme.towSetup.startLimit == 3),
        Line(RuleTopic.Rope, "BlitzGame", scheme.towSetup.startLimit <= 2),
        .. BoardLines(scheme),
        .. DifficultyLines(scheme.wordsearchSetup),
        scheme.timeToNextLetter > 0 ? NextLetterLine(scheme.timeToNextLetter) : null,
    ]));

    public static IReadOnlyList<string> GetEndlessRules(EndlessScheme scheme) => Write(GetEndlessLines(scheme));

    /// <summary>The rules of an endless round, each with its topic.</summary>
    public static IReadOnlyList<RuleLine> GetEndlessLines(EndlessScheme scheme) => OrStandard(
    [
        .. BoardLines(scheme),
        TimeLine("SpareTime", scheme.gameTime, config.minGameTime, config.maxGameTime),
        TimeLine("WordTime", scheme.wordTime, config.minWordTime, config.maxWordTime),
        .. DifficultyLines(scheme.wordsearchSetup),
    ]);

    private static List<string> Write(IEnumerable<RuleLine> lines)
    {
        // Duels and endless rounds fill the same list, so asking for one replaces the texts a
        // caller still holds of the other. GetEndlessLines builds a new list each time.
        rules.Clear();
        rules.AddRange(lines.Select(line => line.Text));
        return rules;
    }

    /// <summary>
    /// The result is never empty: with no line left, a single Standard one takes their place.
    /// </summary>
    private static List<RuleLine> OrStandard(RuleLine?[] lines) =>
        lines.OfType<RuleLine>().ToList() is not [] and var held
            ? held : [new RuleLine(RuleTopic.Standard, Core.Locale.GetString("StandardRules"))];

    private static RuleLine? Line(RuleTopic topic, string key, bool holds) =>
        holds ? new RuleLine(topic, Core.Locale.GetString(key)) : null;

    private static RuleLine?[] BoardLines(Scheme scheme)
    {
        var (setup, clues) = (scheme.wordsearchSetup, scheme.cluesVisibility);
        // Directions and clues are judged by fixed values, not by the config; whole words yield no
        // clue line.
        return
        [
            Line(RuleTopic.Category, "HiddenCategory", scheme.isCategoryVisible != config.isCategoryVisible),
            Line(RuleTopic.Directions, "NoBackwards", !setup.backward),
            Line(RuleTopic.Directions, "NoDiagonal", !setup.diagonal),
            Line(RuleTopic.Directions, "OnlyBackwards", setup is { backward: true, forward: false }),
            Line(RuleTopic.Directions, "OnlyDiagonal", setup is { diagonal: true, horizontal: false, vertical: false }),
            Line(RuleTopic.Clues, "HalfWordsClues", clues == CluesVisibility.HalfWords),
            Line(RuleTopic.Clues, "FirstLetterClues", clues == CluesVisibility.FirstLetters),
            Line(RuleTopic.Clues, "LenghtsClues", clues == CluesVisibility.Lengths),
            Line(RuleTopic.Clues, "NoClues", clues == CluesVisibility.NoClues),
        ];
    }

    /// <summary>
    /// Zero must be tested first, or with a positive minimum it would read as Limited. With limits
    /// 10 and 30, 0 gives NoWordTime, 5 LimitedWordTime, 40 ExtendedWordTime, and 10 to 30 nothing.
    /// </summary>
    private static RuleLine? TimeLine(string clock, float seconds, float least, float most) =>
        Line(RuleTopic.Time, $"No{clock}", seconds == 0)
        ?? Line(RuleTopic.Time, $"Limited{clock}", seconds < least)
        ?? Line(RuleTopic.Time, $"Extended{clock}", seconds > most);

    /// <summary>
    /// A minimum of 2 gives NoVeryEasyWords, 3 gives NoEasyWords, and 4 adds NoMediumWords to that.
    /// The maximum mirrors this with 4, 3 and 2, so a range of 1 to 5 gives no line.
    /// </summary>
    private static RuleLine?[] DifficultyLines(WordsearchSetup setup) =>
    [
        Line(RuleTopic.Difficulty, "NoEasyWords", setup.minWordsDifficulty > 2),
        Line(RuleTopic.Difficulty, "NoVeryEasyWords", setup.minWordsDifficulty == 2),
        Line(RuleTopic.Difficulty, "NoHardWords", setup.maxWordsDifficulty <= 3),
        Line(RuleTopic.Difficulty, "NoVeryHardWords", setup.maxWordsDifficulty == 4),
        Line(RuleTopic.Difficulty, "NoMediumWords", setup.minWordsDifficulty > 3 || setup.maxWordsDifficulty <= 2),
    ];

    /// <summary>
    /// Whole seconds are written without decimals, others with one, as in 3 and 2.5.
    /// </summary>
    private static RuleLine NextLetterLine(float seconds) => new(RuleTopic.Clues, string.Join(' ',
        Core.Locale.GetString("NextLetterShown"),
        Numbers.Write(seconds, decimals: float.IsInteger(seconds) ? 0 : 1),
        Core.Locale.GetString("Seconds")));

    private sealed class State
    {
        public readonly List<string> Rules = [];
    }
}
