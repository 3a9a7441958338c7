using Wordtug.Cards;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Play;

// Every word is scored here, whoever found it.
public sealed partial class GameManager
{
    /// <summary>Whose word was found, and which.</summary>
    public static ISignal<Action<PlayerStatus, string>> WordFound => Now.WordFound;

    public static ISignal<Action> WordLost => Now.WordLost;

    /// <summary>False in a pause, between two words, and for a word that is decided: each gets one verdict.</summary>
    public bool CanScore(string word) =>
        currentStatus == GameStatus.Playing && currentScenario?.CanBeFound(word) == true;

    /// <summary>Scores a word for the player.</summary>
    /// <param name="line">Where the player found it; otherwise it is scored where it was hidden.</param>
    public void WordFoundByPlayer(string word, Coordinates[]? line = null)
    {
        if (!CanScore(word) || currentScenario is not { } scenario) return;
        scenario.GameResults.wordsFound++;
        Now.WordFound.Listeners?.Invoke(PlayerStatus.Player, word);
        GameVariables.DisableTileEnteringForAWhile();
        GameStatistics.AddWordFound();
        Vibrations.Vibrate(HapticTypes.Success);
        BoardGrid.Instance.ScoreTilesManually(line ?? scenario.GetWordCoordinates(word), ScoredStatus.Player);
        scenario.Verifier.EliminateWord(word);
        scenario.WordScored();
    }

    /// <param name="wordID">The word's place among those of the board.</param>
    public void WordFoundByOpponent(int wordID)
    {
        if (currentScenario?.Verifier.GetWord(wordID) is { } word) WordFoundByOpponent(word);
    }

    public void WordFoundByOpponent(string word)
    {
        if (!CanScore(word) || currentScenario is not { } scenario) return;
        scenario.GameResults.wordsFoundEnemy = (scenario.GameResults.wordsFoundEnemy ?? 0) + 1;
        if (!CardsManager.isGuardianAngelActive) GameVariables.CurrentOpponentScore++;
        BoardGrid.Instance.ScoreTilesManually(scenario.GetWordCoordinates(word), ScoredStatus.Opponent);
        scenario.Verifier.EliminateWord(word);
        scenario.WordLost();
        Now.WordFound.Listeners?.Invoke(PlayerStatus.Opponent, word);
    }

    public void OnWordLost()
    {
        Vibrations.Vibrate(HapticTypes.Warning);
        Now.WordLost.Listeners?.Invoke();
    }
}
