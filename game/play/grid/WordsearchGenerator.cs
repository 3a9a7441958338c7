using Wordtug.Progression;

namespace Wordtug.Play;

/// <summary>Makes the boards of levels with a word list.</summary>
public static class WordsearchGenerator
{
    private const int GENERATED_WORDSEARCHES_NUMBER = 15;

    /// <summary>
    /// The board of a level. A level that asks for more words than have room asks for fewer from now on.
    /// </summary>
    public static Wordsearch GenerateWordsearch(Level level) => BestLike(new Wordsearch(level));

    public static Wordsearch GenerateWordsearch(WordsearchSetup setup, int size, int numberOfWords) =>
        BestLike(new Wordsearch(setup, size, numberOfWords));

    // Of several such boards, the one whose words lie in the most different directions.
    private static Wordsearch BestLike(Wordsearch first)
    {
        var best = first;
        for (var i = 1; i < GENERATED_WORDSEARCHES_NUMBER; i++)
        {
            var other = new Wordsearch(first.wordsearchSetup, first.gridSize, best.wordsToFind.Length);
            if (other.wordsToFind.Length == best.wordsToFind.Length && VarietyOf(other) > VarietyOf(best)) best = other;
        }
        return best;
    }

    private static int VarietyOf(Wordsearch board) =>
        board.wordsToFindList.Select(word => (word.setting, word.isForward)).Distinct().Count();
}
