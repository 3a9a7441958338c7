using Wordtug.Play;

namespace Wordtug.Tests.Play;

public sealed class VerifierTests
{
    [TestCase("CAT", true)]
    [TestCase("TAC", true)]
    [TestCase("CA", false)]
    [TestCase("CATS", false)]
    [TestCase("cat", false)]
    public void A_word_can_be_picked_from_either_end(string picked, bool expected) =>
        Assert.That(new WordsVerifier(["CAT", "BIRD"], () => { }).IsCurrentWordCorrect(picked), Is.EqualTo(expected));

    [Test]
    public void All_words_are_found_once()
    {
        var times = 0;
        var verifier = new WordsVerifier(["CAT", "BIRD"], () => times++);
        verifier.EliminateWord("CAT");
        verifier.EliminateWord("CAT");
        Assert.That(times, Is.Zero);
        verifier.EliminateWord("BIRD");
        verifier.EliminateWord("BIRD");
        Assert.That(times, Is.EqualTo(1));
        Assert.That(verifier.GetRandomUnfoundWord(), Is.Null);
    }
}
