using System.Globalization;

namespace Wordtug.Bench;

/// <summary>Prints one figure a line: name, value, unit.</summary>
internal static class Program
{
    private static void Main(string[] words)
    {
        if (words is [var what])
        {
            StartFigures.Show(what);
            return;
        }
        IEnumerable<Figure>[] all =
            [DrawingFigures.Measure(), BoardFigures.Measure(), RoundFigures.Measure(), StartFigures.Measure()];
        foreach (var figure in all.SelectMany(figures => figures))
            Console.WriteLine(
                string.Create(CultureInfo.InvariantCulture, $"{figure.Name} {figure.Value:0.###} {figure.Unit}"));
    }
}
