using ExponeaEvents;
using Trelvane;

namespace Wordtug.Play;

/// <summary>
/// Lets the player pay to skip words of an endless round: each costs twice as many gems as the last one.
/// </summary>
public static class SkipManager
{
    private const string Gems = DefinedStrings.hardCurrency;

    /// <summary>How many words were skipped in this round.</summary>
    public static int skippedWords => Now.SkippedWords;

    /// <summary>The gems that the player can pay with.</summary>
    public static long skips => Core.Store.GetCurrencyCount(Gems);

    private static State Now => Stage.Current.Own<State>();

    public static int GetCurrentSkipWordCost() => 2 << skippedWords;

    public static void ResetSkippedWords() => Now.SkippedWords = 0;

    public static void SkipWordButton()
    {
        if (!GameManager.TakesInput) return;
        var price = GetCurrentSkipWordCost();
        if (!Core.Store.TryReduceCurrency(Gems, price))
        {
            Core.Audio.Play("HintFail");
            return;
        }
        Core.Audio.Play("skipSuccess");
        Now.SkippedWords++;
        ExponeaWrapper.LogGemsPayment("skip_word_endless", price, 1, "item_skip_word");
        GameManager.Instance.currentScenario?.WordLost();
    }

    /// <summary>Scores one of the hidden words for the player.</summary>
    public static void FindWord()
    {
        if (GameManager.TakesInput && GameManager.Instance.currentScenario?.Verifier.GetRandomUnfoundWord() is { } word)
            GameManager.Instance.WordFoundByPlayer(word);
    }

    private sealed class State
    {
        public int SkippedWords;
    }
}
