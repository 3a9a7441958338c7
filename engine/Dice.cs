namespace Wordtug.Engine;

/// <summary>
/// All chance, in three kinds, so that a seed deals the same however slow the player and however lively the screen.
/// </summary>
public sealed class Dice(int seed) : Random(seed)
{
    /// <summary>
    /// For what a player gets: boards, words, rewards. Thrown because of what the player did, never as time passes.
    /// </summary>
    public static Dice Deal { get; private set; } = new(Environment.TickCount);

    /// <summary>For how a round goes on from there: the rival's pace, a card's success, the word of a hint.</summary>
    public static Dice Luck { get; private set; } = new(Environment.TickCount);

    /// <summary>For what is only seen, heard or waited for.</summary>
    public static Dice Looks { get; private set; } = new(Environment.TickCount);

    /// <summary>A number from 0 to 1, both included.</summary>
    public float Value => Next(0, (1 << 24) + 1) / (float)(1 << 24);

    public static void Seed(int seed) => (Deal, Luck, Looks) = (new Dice(seed), new Dice(seed), new Dice(seed));

    /// <summary>A whole number from <paramref name="from"/> up to, but not including, <paramref name="to"/>.</summary>
    public int Range(int from, int to) => to <= from ? from : Next(from, to);

    /// <summary>A number between two bounds, both of which can come up.</summary>
    public float Range(float from, float to) => from + (to - from) * Value;
}
