namespace Wordtug.Engine;

/// <summary>The one source of chance, so that a seed repeats a whole run.</summary>
public static class Dice
{
    public static Random Source { get; private set; } = new(Environment.TickCount);

    public static void Seed(int seed) => Source = new Random(seed);

    /// <summary>A whole number from <paramref name="from"/> up to, but not including, <paramref name="to"/>.</summary>
    public static int Range(int from, int to) => to <= from ? from : Source.Next(from, to);

    /// <summary>A number between two bounds, both of which can come up.</summary>
    public static float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>A number from 0 to 1, both included.</summary>
    public static float Value => Source.Next(0, (1 << 24) + 1) / (float)(1 << 24);
}
