/*
 * Checks how boards are filled with words: the directions they take, what happens when room or
 * words run out, and which words may share a board. Each test first loads its own small word base
 * through TestWords and then builds a board, either through WordsearchGenerator or straight from
 * Wordsearch. The random source is seeded before each test, and errors logged during the test
 * gather in one list that some tests check at the end.
 */
using Wordtug.Play;

namespace Wordtug.Tests.Play;

public sealed class WordsearchTests
{
    private readonly List<LogLine> problems = [];

    [SetUp]
    public void SetUp()
    {
        Dice.Seed(7);
        problems.Clear();
        EngineLog.Written += Listen;
    }

    /// <summary>
    /// The log's event outlives the test, so without this step the listener would stay attached and
    /// a later SetUp would add it again.
    /// </summary>
    [TearDown]
    public void TearDown() => EngineLog.Written -= Listen;

    [TestCase("horizontal", 1, 0)]
    [TestCase("vertical", 0, 1)]
    [TestCase("diagonal", 1, 1)]
    public void Words_lie_only_as_the_level_allows(string allowed, int x, int y)
    {
        TestWords.Load("APPLE", "BREAD", "CHEESE", "DOUGH", "FIG", "GRAPE", "HONEY", "LEMON", "MANGO", "OLIVE");
        var setup = new WordsearchSetup
        {
            horizontal = allowed == "horizontal",
            vertical = allowed == "vertical",
            diagonal = allowed == "diagonal",
            forward = false,
        };
        var board = WordsearchGenerator.GenerateWordsearch(setup, 10, 5);
        foreach (var word in board.wordsToFindList)
        {
            var line = board.GetWordCoordinates(word.word);
            // Only the first two letters are compared, as their offset gives the direction of the
            // line. The sign is dropped because a word may run either way: (-1, 1) still counts as
            // diagonal.
            var step = (Math.Abs(line[1].x - line[0].x), Math.Abs(line[1].y - line[0].y));
            Assert.That(step, Is.EqualTo((x, y)), word.word);
            Assert.That(word.isForward, Is.False, word.word);
        }
        Assert.That(board.wordsToFind, Has.Length.EqualTo(5));
        Assert.That(problems, Is.Empty);
    }

    [TestCase("BREAD", 1)]
    [TestCase("خيار", -1)]
    public void Words_run_as_their_language_is_read(string word, int step)
    {
        TestWords.Load(word);
        var board = new Wordsearch(new WordsearchSetup { vertical = false, backward = false }, 8, 1);
        var line = board.GetWordCoordinates(word);
        // With backward off, BREAD steps to the right (+1) while the Arabic word steps to the left
        // (-1), so "forward" follows the script and not the x axis.
        Assert.That(line[1].x - line[0].x, Is.EqualTo(step));
        Assert.That(board.cells[line[0].x, line[0].y]?.letter, Is.EqualTo(word[..1]));
    }

    [Test]
    public void A_board_holds_the_words_that_have_room()
    {
        TestWords.Load("ACE", "BED", "COW", "DIG");
        var board = WordsearchGenerator.GenerateWordsearch(new WordsearchSetup(), 4, 9);
        // Nine words are asked for but the base has four, so the list must be cut to what was
        // placed, with no blank entries left over.
        Assert.That(board.wordsToFind, Is.Not.Empty.And.Length.LessThanOrEqualTo(4).And.All.Not.Empty);
        Assert.That(board.coordinatesDictionary.Keys, Is.EquivalentTo(board.wordsToFind));
    }

    [Test]
    public void An_empty_board_takes_words_one_by_one_until_none_is_left()
    {
        TestWords.Load("BREAD");
        var board = new Wordsearch(5, 1);
        var word = PlaceBackwardsInAColumn();
        Assert.That((word.word, word.setting), Is.EqualTo(("BREAD", WordSetting.Vertical)));
        // A two-dimensional array is enumerated with y running fastest, so a column is read from y
        // = 0 on and BREAD laid backwards gives DAERB. OfType skips the empty cells.
        Assert.That(LettersOf(board.cells), Is.EqualTo("DAERB"));
        // The base held one word and the first call used it, so the second has nothing left to
        // place and returns an empty one.
        Assert.That(PlaceBackwardsInAColumn().IsEmpty);
        var alone = board.SetWordInSingleWordsearch(null, ref word, true, false, false);
        Assert.That((LettersOf(alone), word.setting), Is.EqualTo(("DAERB", WordSetting.Horizontal)));

        WordInfo PlaceBackwardsInAColumn() => board.PlaceWord(false, true, false, false, true, false, 1, 5);
        static string LettersOf(GridCell?[,] cells) => string.Concat(cells.OfType<GridCell>().Select(c => c.letter));
    }

    // Scored as soon as it is spelled, the short word would end every drag across the long one.
    [TestCase("CAR", "CARPET")]
    [TestCase("PET", "CARPET")]
    [TestCase("DOG", "GODLIKE")]
    public void Words_that_stand_at_the_end_of_others_are_not_hidden_with_them(string word, string longer)
    {
        TestWords.Load(word, longer, "SUN");
        // The choice of words is random, so one board could avoid the forbidden pair by luck. SUN
        // gives the generator a partner that is allowed beside either word.
        for (var i = 0; i < 20; i++)
        {
            var board = new Wordsearch(new WordsearchSetup(), 10, 2);
            Assert.That(board.wordsToFind, Is.Not.EquivalentTo(new[] { word, longer }));
        }
    }

    [Test]
    public void An_unknown_subject_plays_with_all_words()
    {
        TestWords.Load("ACE", "BED", "COW", "DIG");
        var board = new Wordsearch(new WordsearchSetup("nothing", 6), 6, 2);
        Assert.That(board.wordsToFind, Has.Length.EqualTo(2));
        // The fallback to all words must not be silent: exactly one logged error names the unknown
        // subject.
        Assert.That(problems.Select(problem => problem.Text), Has.Exactly(1).Contains("nothing"));
    }

    private void Listen(LogLine line)
    {
        if (line.Kind == LogKind.Error) problems.Add(line);
    }
}
