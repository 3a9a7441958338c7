using Wordtug.Progression;

namespace Wordtug.Play;

/// <summary>Which rules a round of one word at a time follows.</summary>
public enum EndlessMode
{
    TwoClocks = 0,
    OneClock = 1,
    Multiplayer = 2,
    BossFight = 3,
}

/// <summary>
/// Names what a round of one word at a time plays: a scheme or, in the saga, a level. Its board is made when the round
/// begins.
/// </summary>
public record EndlessArgs(
    EndlessMode mode, Scheme? scheme = null, MultiplayerMode? multiplayerMode = null, Level? currentLevel = null)
        : IScenarioArgs;

/// <summary>Names the level that a time challenge plays.</summary>
public sealed record TimeChallengeEndlessArgs(Level level) : EndlessArgs(EndlessMode.OneClock, currentLevel: level)
{
    /// <summary>How many words the player has to find.</summary>
    public int wordsToFindCount => level.NumberOfWords;
}
