/*
 * Tests the scrolling word board, its exchange between two sides and the shared queue of filler
 * letters. The board is used without a round: AddNewWordAtTop lays the next word and returns an
 * update, which another copy can apply with Update. Send stands in for the connection by writing
 * an object to a string and reading it back. The game is started because words and settings are
 * needed, and most checks look up a word's coordinates and read the cells there.
 */
using System.Runtime.Serialization;
using Trelvane;
using Trelvane.Serialization;
using Wordtug.Play;

namespace Wordtug.Tests.Play;

public sealed class EndlessWordsearchTests
{
    private TestGame game = null!;

    /// <summary>
    /// The serializer gets this same list for writing and for reading. A type that joins the
    /// messages has to be added here too.
    /// </summary>
    private static StoredTypes Types => new StoredTypes().Add<EndlessWordsearch>().Add<EndlessWordsearchUpdate>()
        .Add<GridCell>().Add<WordInfo>().Add<WordSetting>().Add<Coordinates>().Add<WordsearchSetup>().Add<WordsScope>()
        .Add<CategoryLanguageReplacement>();

    [SetUp]
    public void SetUp()
    {
        game = TestGame.Start();
        game.RunUntil(() => Core.IsInitialized);
    }

    [TearDown]
    public void TearDown() => game.Dispose();

    [Test]
    public void A_word_is_laid_alone_into_a_square_as_its_setup_allows()
    {
        var word = new WordInfo { word = "ROPE", isForward = false };
        var downwards = new WordsearchSetup { horizontal = false, diagonal = false };
        var board = new EndlessWordsearch(theme: null, 5);
        var square = board.SetWordInSingleWordsearch(null, word, downwards);
        // Joins each column from the top down. Empty cells add nothing, so a column without
        // letters becomes an empty string.
        var columns = Enumerable.Range(0, 5)
            .Select(x => string.Concat(Enumerable.Range(0, 5).Select(y => square[x, y]?.letter)));
        // The word is not forward, so ROPE reads EPOR downwards. Any of the five columns may hold
        // it.
        Assert.That(columns, Is.EquivalentTo(new[] { "EPOR", "", "", "", "" }));
        // Coordinates and indexes follow the line and not the spelling: the last place has index 3
        // but holds R, the word's first letter.
        var end = board.temporaryCoordinatesDictionary["ROPE"][^1];
        Assert.That((square[end.x, end.y]?.letter, board.letterIndexesInSingleWordsearch[end.x, end.y]),
            Is.EqualTo(("R", 3)));
    }

    // A small board uses up its theme and then all words.
    [TestCase("English", 5, 900)]
    [TestCase("Arabic", 8, 200)]
    [TestCase("German", 12, 100)]
    public void Every_word_lies_in_the_visible_square_when_it_is_asked_for(string language, int size, int words)
    {
        WordsDatabaseParser.currentLanguage = language;
        var board = new EndlessWordsearch("sea", size);
        // The words are asked for from the end of the list, because the lowest one comes first.
        // New words join the back of the queue.
        var queue = new Queue<WordInfo>(Enumerable.Reverse(board.wordsToFind));
        for (var i = 0; i < words; i++)
        {
            var word = queue.Dequeue();
            var line = board.coordinatesDictionary[word.word];
            // Coordinates are relative to the word's own square. By the time the word is asked
            // for, that square has sunk to the visible rows, which begin at size - 1.
            var letters = line.Select(cell => board.cells[cell.x, cell.y + size - 1]?.letter);
            Assert.That(string.Concat(word.isForward ? letters : letters.Reverse()), Is.EqualTo(word.word));
            Assert.That(word.setting, Is.EqualTo(WordsearchUtil.GetWordSetting(line)));
            queue.Enqueue(board.AddNewWordAtTop().wordInfo);
        }
        // Just the first words must keep to the theme, since a long run uses it up and goes on
        // with others.
        Assert.That(board.wordsToFind.Take(size).Select(word => word.theme), Is.All.EqualTo("sea"));
        Assert.That(game.Problems, Is.Empty);
    }

    [Test]
    public void Words_that_cross_keep_to_the_setup_too()
    {
        var setup = new WordsearchSetup { gridSize = 10, maxWordsDifficulty = 2, backward = false, diagonal = false };
        var board = new EndlessWordsearch(setup, sizeOffset: 4);
        for (var i = 0; i < 60; i++) board.AddNewWordAtTop();
        // A board of 12 has 2 x 12 - 1 = 23 rows: the visible square and 11 rows above it.
        Assert.That((board.gridSize, board.cells.GetLength(1)), Is.EqualTo((12, 23)));
        // The comparison relies on the order of WordSetting, in which the diagonal settings come
        // after Vertical.
        Assert.That(board.wordsToFind.TrueForAll(
            word => word is { difficulty: <= 2, isForward: true, setting: <= WordSetting.Vertical }));
    }

    [Test]
    public void A_board_that_was_sent_stays_the_same_on_both_sides()
    {
        var own = new EndlessWordsearch("food", 7);
        var other = Send(own);
        // The updates pass through the serializer as well, so the other side shares no objects
        // with this one.
        for (var i = 0; i < 20; i++) other.Update(Send(own.AddNewWordAtTop()));
        Assert.That(Letters(other), Is.EqualTo(Letters(own)));
        Assert.That(other.wordsToFind, Is.EqualTo(own.wordsToFind));
        Assert.That(other.AddNewWordAtTop().wordInfo.theme, Is.EqualTo("food"));

        static IEnumerable<string?> Letters(EndlessWordsearch board) =>
            board.cells.Cast<GridCell?>().Select(cell => cell?.letter);
    }

    [Test]
    public void What_the_other_side_sends_must_lie_on_the_board()
    {
        var board = new EndlessWordsearch("food", 7);
        var update = board.AddNewWordAtTop();
        // Columns run from 0 to 6, so 7 is the first one outside. The board holds the same
        // coordinates, which is why sending it fails too.
        update.newCoordinates[0].x = 7;
        Assert.Throws<SerializationException>(() => Send(board));
        Assert.Throws<SerializationException>(() => new EndlessWordsearch("food", 7).Update(update));
    }

    [Test]
    public void A_word_that_is_longer_than_the_board_is_refused()
    {
        var board = new EndlessWordsearch("food", 7);
        board.wordsToFind.Add(new WordInfo { word = "AAAAAAAA" });
        // Eight letters do not fit a board of 7. The places themselves are valid, so it must be
        // the length that is refused.
        board.coordinatesDictionary["AAAAAAAA"] = [.. Enumerable.Repeat(new Coordinates(0, 0), 8)];
        Assert.Throws<SerializationException>(() => Send(board));
    }

    [Test]
    public void Both_sides_draw_the_same_fillers()
    {
        var first = RandomLettersQueue.InitQueue();
        var drawn = Draw(7);
        // The refill returns as many letters as were drawn, seven here, and these are what the
        // other side has to be sent.
        var more = RandomLettersQueue.RefillQueue();
        drawn.AddRange(Draw(120));
        Assert.That(more, Has.Count.EqualTo(7));

        RandomLettersQueue.SetQueue(first);
        RandomLettersQueue.RefillQueue(more);
        // The second side takes the first queue and the same refill, and then draws 7 + 120
        // letters in one go. The moment of the refill must not matter.
        Assert.That(Draw(127), Is.EqualTo(drawn));
        Assert.That(Draw(1), Has.All.Length.EqualTo(1));

        static List<string> Draw(int count) =>
            [.. Enumerable.Range(0, count).Select(_ => RandomLettersQueue.GetRandomLetter())];
    }

    /// <summary>
    /// Makes an independent copy by a trip through text, during which invalid content raises a
    /// SerializationException.
    /// </summary>
    private static T Send<T>(T message) where T : class =>
        BinarySerializer.Deserialize<T>(BinarySerializer.SerializeToString(message, Types), Types);
}
