namespace Wordtug.Play;

/// <summary>What kind of round is played.</summary>
public enum GameMode
{
    SagaModeClassic = 0,
    SagaModeTimeChallenge = 1,
    SagaModeBoss = 2,
    Endless = 3,
    CardEffectPreview = 4,
}

/// <summary>The broad kind of a round.</summary>
public enum MainMode
{
    Saga = 0,
    Endless = 1,
    Multiplayer = 2,
    Preview = 3,
}

/// <summary>Against whom a round is played; a round without it has a single player.</summary>
public enum MultiplayerMode
{
    RealTime = 0,
    AI = 1,
    Boss = 2,
    Preview = 3,
}

public enum GameStatus
{
    Playing = 0,
    Paused = 1,
    Finished = 2,

    /// <summary>Lost, but the player may still buy more time on the same board.</summary>
    OutOfTime = 3,
}

/// <summary>Who found a word; a try means that a card kept the word from counting.</summary>
public enum PlayerStatus
{
    Player = 0,
    Opponent = 1,
    None = 2,
    NonePlayerTry = 3,
    NoneOpponentTry = 4,
}

/// <summary>Whose colours a word gets.</summary>
public enum ScoredStatus
{
    None = 0,
    Player = 1,
    Opponent = 2,
}

/// <summary>Who left a round before its end.</summary>
public enum RageQuit
{
    None = 0,
    Player = 1,
    Opponent = 2,
    ConnectionLost = 3,
}
