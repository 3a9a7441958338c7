/*
 * Generates the board of every story level, for each language and three repetitions of the game,
 * and reads its words back from the cells. SetUp loads the language's words, the test adds up its
 * counts over the levels, and Read does the spelling.
 */
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Tests.Content;

namespace Wordtug.Tests.Play;

[TestFixtureSource(typeof(WordFile), nameof(WordFile.Languages))]
public sealed class LevelBoardsTests(string language)
{
    private TestGame game = null!;

    [SetUp]
    public void SetUp()
    {
        game = TestGame.Start();
        game.RunUntil(() => Core.IsInitialized);
        WordsDatabaseParser.currentLanguage = language;
        WordsDatabaseParser.LoadDatabase();
        // Cleared after loading, so that the final check concerns the generation of boards alone.
        game.Problems.Clear();
    }

    [TearDown]
    public void TearDown() => game.Dispose();

    [Test]
    public void Every_level_has_a_board_with_all_of_its_words([Range(0, 2)] int repetition)
    {
        GameSave.SetNewGamePlus(repetition);
        var (words, tooHard) = (0, 0);
        foreach (var node in StoryPathConfig.Instance.nodes)
        {
            var asked = node.level.NumberOfWords;
            var board = WordsearchGenerator.GenerateWordsearch(node.level);
            Assert.That(board.wordsToFind, Has.Length.EqualTo(asked).And.Unique, node.identifier);
            var read = board.wordsToFindList.Select(word => Read(board, word));
            Assert.That(read, Is.EqualTo(board.wordsToFind), node.identifier);
            var hardest = node.level.wordsearchSetup.maxWordsDifficulty;
            words += asked;
            tooHard += board.wordsToFindList.Count(word => word.difficulty > hardest);
        }
        // Words above a level's difficulty are tolerated below one in a hundred, counted over the
        // whole story and not per level.
        Assert.That(tooHard, Is.LessThan(words / 100), "only where no other word fits");
        Assert.That(game.Problems, Is.Empty);
    }

    private static string Read(Wordsearch board, WordInfo word)
    {
        // Coordinates follow the line on the board, so a word that is not forward has to be
        // reversed.
        var letters = board.GetWordCoordinates(word.word).Select(place => board.cells[place.x, place.y]!.letter);
        return string.Concat(word.isForward ? letters : letters.Reverse());
    }
}
