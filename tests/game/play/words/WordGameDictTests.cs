using Wordtug.Play;

namespace Wordtug.Tests.Play;

public sealed class WordGameDictTests
{
    private const string List = "WordsDataBase/Obscenities-English";

    [TestCase("DAMN", 4, true)]
    [TestCase("DAMN", 5, false)]
    [TestCase("damn", 4, false)]
    [TestCase("DAM", 3, false)]
    public void A_word_counts_when_it_is_listed_and_long_enough(string word, int minLength, bool expected) =>
        Assert.That(new WordGameDict(List).CheckWord(word, minLength), Is.EqualTo(expected));
}
