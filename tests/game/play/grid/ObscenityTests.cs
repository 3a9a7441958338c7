/*
 * Fills boards with letters and searches them for listed words in all eight directions. SetUp
 * loads the list for the fixture's language, and the tests build level boards, a scrolling board
 * or an empty grid and pass the cells to Spelled. Cells turns the lines of the words to find into
 * sets of places, which excuse a listed word that lies within one of them.
 */
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Tests.Content;

namespace Wordtug.Tests.Play;

/// <summary>Reads whole boards, by its own means, for what they must not spell.</summary>
[TestFixtureSource(typeof(WordFile), nameof(WordFile.Languages))]
public sealed class ObscenityTests(string language)
{
    private TestGame game = null!;
    private HashSet<string> listed = null!;

    [SetUp]
    public void SetUp()
    {
        game = TestGame.Start();
        game.RunUntil(() => Core.IsInitialized);
        WordsDatabaseParser.currentLanguage = language;
        // One entry a line, kept as a set because Spelled looks up every stretch of letters it
        // reads.
        listed = [.. Resources.Text("WordsDataBase/Obscenities-" + language)!.Split('\n')];
    }

    [TearDown]
    public void TearDown() => game.Dispose();

    [Test]
    public void The_list_is_written_as_boards_are_and_holds_no_word_to_find()
    {
        string[] samples = language switch
        {
            "German" => ["SCHEISSE", "MÖSE", "NAZI"],
            "Spanish" => ["CABRON", "COÑO", "PUTO"],
            "Arabic" => ["طيز", "خرا"],
            _ => ["BLOWJOB", "NAZI"],
        };
        Assert.That(listed, Is.SupersetOf(samples));
        Assert.That(WordFile.Read(language).Spellings.Select(word => word.OnBoard).Where(listed.Contains),
            Is.SubsetOf(new[] { "MARTILLO" }), "The package lists this one, but it only means a hammer.");
    }

    [TestCase(67)]
    [TestCase(3000, Explicit = true)]
    public void Boards_of_levels_spell_none(int boards)
    {
        var nodes = StoryPathConfig.Instance.nodes;
        for (var i = 0; i < boards; i++)
        {
            // The index wraps around, so more boards than levels means several boards for the same
            // level.
            var board = WordsearchGenerator.GenerateWordsearch(nodes[i % nodes.Count].level);
            Fillers.Fill(board.cells, board.gridSize - 1, board.gridSize);
            Assert.That(Spelled(board.cells, [.. board.coordinatesDictionary.Values.Select(line => Cells(line, 0))]),
                Is.Empty);
        }
    }

    [TestCase(150)]
    [TestCase(3000, Explicit = true)]
    public void A_board_that_scrolls_spells_none(int words)
    {
        const int Size = 8;
        var board = new EndlessWordsearch(theme: null, Size);
        // Each word with the row that its square would begin at, had the board never sunk.
        var placed = board.wordsToFind.Select((word, row) => (Line: board.coordinatesDictionary[word.word], Row: row))
            .Reverse().ToList();
        // Fills upwards from the lowest row: with a size of 8, rows 14 to 7, which are the visible
        // square.
        Fillers.Fill(board.cells, 2 * Size - 2, Size);
        for (var sunk = 1; sunk <= words; sunk++)
        {
            // With -sunk as its row, a new word is at row 0 after this step and one row lower
            // after each further one.
            placed.Add((board.AddNewWordAtTop().newCoordinates, -sunk));
            // The board has sunk by one row, so a single new row enters the visible square and
            // needs fillers.
            Fillers.Fill(board.cells, Size - 1, rows: 1);
            // A board of 8 has 15 rows, so words older than the last 16 have sunk out of it and
            // can excuse nothing.
            var lines = placed.TakeLast(2 * Size).Select(word => Cells(word.Line, word.Row + sunk));
            Assert.That(Spelled(board.cells, [.. lines]), Is.Empty);
        }
    }

    [Test]
    public void Both_sides_of_a_duel_replace_the_same_letters_alike()
    {
        var rude = listed.First(word => word.Length == 3);
        // Repeats a listed word of three letters over 64 cells, so the fillers would spell it
        // again and again if none were replaced.
        var queued = Enumerable.Range(0, 64).Select(i => rude[i % 3].ToString()).ToList();
        Assert.That(Fill(), Is.EqualTo(Fill()));

        string Fill()
        {
            var cells = new GridCell?[8, 8];
            RandomLettersQueue.SetQueue([.. queued, "end"]);
            Fillers.Fill(cells, 7, rows: 8);
            Assert.That(Spelled(cells, []), Is.Empty);
            // The mark behind the 64 letters is next in line, so replacing a letter drew nothing
            // more from the queue. Otherwise two sides would drift apart.
            Assert.That(RandomLettersQueue.GetRandomLetter(), Is.EqualTo("end"), "one queued letter a cell");
            return string.Concat(cells.Cast<GridCell>().Select(cell => cell.letter));
        }
    }

    /// <summary>
    /// Moves a line from its own square to its present rows on the board.
    /// </summary>
    private static HashSet<(int, int)> Cells(Coordinates[] line, int topRow) =>
        [.. line.Select(cell => (cell.x, cell.y + topRow))];

    /// <summary>
    /// Grows a text from each cell in each direction until the edge or an empty cell, and reports
    /// the listed words with their two ends.
    /// </summary>
    private IEnumerable<string> Spelled(GridCell?[,] cells, HashSet<(int, int)>[] words)
    {
        var (width, height) = (cells.GetLength(0), cells.GetLength(1));
        (int, int)[] steps = [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (-1, -1), (1, -1), (-1, 1)];
        // Counts through the cells row by row: with a width of 8, number 10 is column 2 of row 1.
        for (var start = 0; start < cells.Length; start++)
            foreach (var (right, down) in steps)
            {
                var (first, text) = ((X: start % width, Y: start / width), "");
                for (var (x, y) = first; x >= 0 && y >= 0 && x < width && y < height && cells[x, y] is { } cell;
                     x += right, y += down)
                {
                    text += cell.letter;
                    var last = (x, y);
                    // Lines are straight, so a word that holds both ends holds all between them. A
                    // find that reaches beyond a single word, into a filler or another word, is
                    // reported.
                    if (listed.Contains(text) && !words.Any(word => word.Contains(first) && word.Contains(last)))
                        yield return $"{text} from {first} to {last}";
                }
            }
    }
}
