/*
 * Checks which picked letters count as a word and how found words are struck off. The normal
 * verifier works on a board's fixed list and reports once when it is used up; the endless one
 * reads a queue that its owner keeps changing.
 */
using Wordtug.Play;

namespace Wordtug.Tests.Play;

public sealed class VerifierTests
{
    /// <summary>
    /// Only the whole word counts, in its own order or reversed, and in the same case.
    /// </summary>
    [TestCase("CAT", true)]
    [TestCase("TAC", true)]
    [TestCase("CA", false)]
    [TestCase("CATS", false)]
    [TestCase("cat", false)]
    public void A_word_can_be_picked_from_either_end(string picked, bool expected) =>
        Assert.That(CatAndBird(() => { }).IsCurrentWordCorrect(picked), Is.EqualTo(expected));

    [Test]
    public void All_words_are_found_once()
    {
        var times = 0;
        var verifier = CatAndBird(() => times++);
        verifier.EliminateWord("CAT");
        // A repeated word must not pass for the second of the two, or the round would end with
        // BIRD still hidden.
        verifier.EliminateWord("CAT");
        Assert.That(times, Is.Zero);
        verifier.EliminateWord("BIRD");
        verifier.EliminateWord("BIRD");
        Assert.That(times, Is.EqualTo(1));
        Assert.That(verifier.GetRandomUnfoundWord(), Is.Null);
    }

    [Test]
    public void An_endless_round_takes_only_the_word_that_it_asks_for()
    {
        var words = new Queue<WordInfo>([new() { word = "CAT" }, new() { word = "BIRD" }]);
        var refreshes = 0;
        var verifier = new EndlessWordsVerifier(words, new Dictionary<string, Coordinates[]>(), () => refreshes++);
        Assert.That(verifier.IsCurrentWordCorrect("TAC") && !verifier.IsCurrentWordCorrect("BIRD"));
        verifier.EliminateWord("CAT");
        // Eliminating only asks for a refresh and leaves the queue alone, so CAT is still the word
        // to find until the owner dequeues it. After that, positions count from the new head.
        Assert.That((verifier.GetRandomUnfoundWord(), refreshes), Is.EqualTo(("CAT", 1)));
        words.Dequeue();
        Assert.That(verifier.IsCurrentWordCorrect("BIRD"));
        Assert.That((verifier.GetWord(0), verifier.GetWordID("CAT")), Is.EqualTo(("BIRD", -1)));
        words.Clear();
        Assert.That(verifier.GetRandomUnfoundWord(), Is.Null);
    }

    private static WordsVerifier CatAndBird(Action allFound)
    {
        var verifier = new WordsearchWordsVerifier();
        // Asking for no words means that nothing has to be loaded; the list is then set by hand.
        verifier.InitializeVerifier(new Wordsearch(4, 0) { wordsToFind = ["CAT", "BIRD"] }, allFound);
        return verifier;
    }
}
