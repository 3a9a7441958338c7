namespace Wordtug.Sounds;

/// <summary>Random numbers, seeded anew for each sound so that it comes out the same every time.</summary>
static class Dice
{
    [ThreadStatic] static Random? random;

    public static void Seed(string name) =>
        random = new Random(name.Aggregate(17, (sum, letter) => unchecked(sum * 31 + letter)));
    public static double Next(double from = 0, double to = 1) => from + (to - from) * random!.NextDouble();
}
