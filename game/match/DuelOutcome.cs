namespace Wordtug.Play;

/// <summary>How the last duel ended, or why it never began.</summary>
public enum DuelOutcome
{
    None,
    Won,
    Lost,

    /// <summary>The player left it.</summary>
    Left,

    /// <summary>The opponent left, fell silent or broke the rules.</summary>
    RivalLeft,

    ConnectionLost,

    /// <summary>Somebody was found, but the duel did not start.</summary>
    CalledOff,

    /// <summary>No friend came with the same code.</summary>
    Nobody,
}
