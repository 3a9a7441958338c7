/*
 * Checks how words are shown in the list beside the board: whole, in part, as blanks or not at
 * all. Most cases need only the word itself, but accented spellings come from the loaded Spanish
 * database.
 */
using Trelvane;
using Wordtug.Play;

namespace Wordtug.Tests.Play;

public sealed class CluesTests
{
    [TestCase(CluesVisibility.WholeWords, "CAT")]
    [TestCase(CluesVisibility.FirstLetters, "C__")]
    [TestCase(CluesVisibility.Lengths, "___")]
    [TestCase(CluesVisibility.NoClues, "")]
    public void A_clue_hides_letters(CluesVisibility visibility, string expected) =>
        Assert.That(CluesUtil.GetWordWithCluesVisibility("CAT", visibility), Is.EqualTo(expected));

    [TestCase("MAIZ", CluesVisibility.WholeWords, "MAÍZ")]
    [TestCase("ARBOL", CluesVisibility.FirstLetters, "Á____")]
    [TestCase("CIGUEÑA", CluesVisibility.WholeWords, "CIGÜEÑA")]
    public void Boards_drop_the_accents_that_lists_show(string onBoard, CluesVisibility visibility, string listed)
    {
        using var game = TestGame.Start();
        game.RunUntil(() => Core.IsInitialized);
        WordsDatabaseParser.LoadDatabase("Spanish");
        var drawn = Enumerable.Range(0, 200)
            .Select(_ => WordsBaseManager.GetRandomWord(null, new WordFilter(scope: null)).word);
        Assert.That(drawn, Has.All.Match("^[A-ZÑ]+$"));
        Assert.That(CluesUtil.GetWordWithCluesVisibility(onBoard, visibility), Is.EqualTo(listed));
    }

    [Test]
    public void Half_a_word_keeps_its_first_letter_and_others_by_chance()
    {
        var clues = new HashSet<string>();
        // Two of the five letters are hidden, never the B. Which two is random, so twenty clues
        // must give at least two different ones.
        for (var i = 0; i < 20; i++)
        {
            var clue = CluesUtil.GetWordWithCluesVisibility("BREAD", CluesVisibility.HalfWords);
            Assert.That(clue, Does.Match("^B[R_][E_][A_][D_]$"));
            Assert.That(clue.Count(letter => letter == '_'), Is.EqualTo(2), clue);
            clues.Add(clue);
        }
        Assert.That(clues, Has.Count.GreaterThan(1));
    }
}
