using Wordtug.Progression;

namespace Wordtug.Play;

/// <summary>Names what a round of one word at a time plays: a scheme or, in the saga, a level.</summary>
/// <param name="wordsearch">The board that both sides of a duel share; every other round makes its own.</param>
/// <param name="opponentAvatarId">The computer's captain, when the player has been shown one already.</param>
public record EndlessArgs(
    Endless.Mode mode, Scheme? scheme = null, MultiplayerMode? multiplayerMode = null, Level? currentLevel = null,
    EndlessWordsearch? wordsearch = null, string? opponentAvatarId = null) : IScenarioArgs
{
    /// <summary>A new board by the level or the scheme.</summary>
    public EndlessWordsearch MakeBoard() => currentLevel is { wordsearchSetup: var setup } level
        ? new EndlessWordsearch(setup, level.GridSize - setup.gridSize)
        : new EndlessWordsearch(scheme?.wordsearchSetup ?? new WordsearchSetup());
}

/// <summary>Names the level that a time challenge plays.</summary>
public sealed record TimeChallengeEndlessArgs(Level level) : EndlessArgs(Endless.Mode.OneClock, currentLevel: level)
{
    /// <summary>How many words the player has to find.</summary>
    public int wordsToFindCount => level.NumberOfWords;

    /// <summary>The seconds for all of them, of which each star lasts a share.</summary>
    public float timeLimit => level.TimeChallengeTime * wordsToFindCount;
}
