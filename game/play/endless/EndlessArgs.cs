namespace Wordtug.Play;

/// <summary>Which rules a round of one word at a time follows.</summary>
public enum EndlessMode
{
    TwoClocks = 0,
    OneClock = 1,
    Multiplayer = 2,
    BossFight = 3,
}

/// <summary>Names what a round of one word at a time plays. Its board is made when the round begins.</summary>
public record EndlessArgs(EndlessMode mode, Scheme scheme, MultiplayerMode? multiplayerMode = null) : IScenarioArgs;
