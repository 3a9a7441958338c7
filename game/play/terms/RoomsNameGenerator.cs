/*
 * Turns the rules of a duel or an endless round into three locale keys, which Write joins into one
 * readable name. Both generators share the helpers for size, kind and clues, and differ in what
 * takes precedence: cards and rope in a duel, the time for a word in an endless round.
 */
using Trelvane;

namespace Wordtug.Play;

/// <summary>Names a scheme by three text keys: its size, its kind and its clues. A part may be empty.</summary>
public static class RoomsNameGenerator
{
    private const int JumboGrid = 9, MicroGrid = 5, LargestBasicGrid = 7, FullRope = 4, SlowClosing = 10;

    // From half words to no clues.
    private static readonly string[] secondPartsCluesTypeOptions =
        ["cluesRiddled", "cluesInitials", "cluesBlank", "cluesBlind"];

    private static readonly string[] thirdPartsCluesTypeOptions =
        ["cluesRiddles", "cluesInitials", "cluesBlanks", "cluesBlind3word"];

    public static string[] GenerateMultiplayerRoomName(BettingScheme scheme)
    {
        var (rope, clues) = (scheme.towSetup, scheme.cluesVisibility);
        var isLong = rope is { startLimit: >= FullRope, roundsToClosingStep: >= SlowClosing };
        // The last key tells the clues of a long game but the rope of a short one, so there the
        // clues move to the middle. Grid 9 with cards, startLimit 3 and Lengths gives roomJumbo,
        // cluesBlank, roomClash.
        var kind = !scheme.isCardsActive ? "roomPureSkill" : isLong ? KindOf(scheme) : MiddleWordOf(clues);
        var last = isLong ? LastWordOf(clues) ?? "roomDuel" : rope.startLimit < FullRope ? "roomClash" : "roomSprint";
        return [SizeOf(scheme), kind, last];
    }

    public static string[] GenerateEndlessRoomName(EndlessScheme scheme)
    {
        var rules = WSResourcesManager.rulesConfig;
        // A time equal to either limit still gets its ordinary kind.
        var kind = scheme.wordTime < rules.minWordTime ? "roomReflex"
            : scheme.wordTime > rules.maxWordTime ? "roomRelaxed"
            : KindOf(scheme);
        return [SizeOf(scheme), kind, LastWordOf(scheme.cluesVisibility) ?? "roomChallenge"];
    }

    /// <summary>A name in the player's language.</summary>
    public static string Write(string[] name) =>
        string.Join(' ', from key in name where key.Length > 0 select Core.Locale.GetString(key));

    private static string SizeOf(Scheme scheme) => scheme.wordsearchSetup.gridSize switch
    {
        >= JumboGrid => "roomJumbo",
        <= MicroGrid => "roomMicro",
        _ => "",
    };

    private static string KindOf(Scheme scheme) =>
        scheme is { cluesVisibility: CluesVisibility.WholeWords, wordsearchSetup.gridSize: <= LargestBasicGrid }
            ? "roomBasic" : "roomClassic";

    /// <summary>
    /// WholeWords is 0, so without the clamp the index would be -1.
    /// </summary>
    private static string MiddleWordOf(CluesVisibility clues) =>
        secondPartsCluesTypeOptions[Math.Max((int)clues - 1, 0)];

    /// <summary>
    /// Null lets each caller put in its own word when whole words are shown.
    /// </summary>
    private static string? LastWordOf(CluesVisibility clues) =>
        clues == CluesVisibility.WholeWords ? null : thirdPartsCluesTypeOptions[(int)clues - 1];
}
