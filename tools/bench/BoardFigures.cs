/*
 * Times the making and filling of a 12 by 12 board with 12 words; of 1000 sorted times the one at
 * index 990 counts, so nine slower ones are ignored.
 */
using Wordtug.Play;

namespace Wordtug.Bench;

/// <summary>What the fullest board costs.</summary>
internal static class BoardFigures
{
    public static IEnumerable<Figure> Measure()
    {
        WordsDatabaseParser.LoadDatabase("English");
        var setup = new WordsearchSetup("animals", gridSize: 12);
        yield return new Figure("board_ms", Gauge.Slowest(MakeBoard, runs: 1000), "ms");

        void MakeBoard() =>
            Fillers.Fill(WordsearchGenerator.GenerateWordsearch(setup, 12, numberOfWords: 12).cells, 11, rows: 12);
    }
}
