namespace Wordtug.Play;

/// <summary>What the two sides of a realtime duel tell each other. The numbers are the wire.</summary>
public enum MatchMessage
{
    /// <summary>The round of the side that is not the master can be seen.</summary>
    Ready = 6,

    /// <summary>From the master: the board's text, and that of the first fillers.</summary>
    Board = 7,

    /// <summary>From the side that hid the next word: the update's text.</summary>
    Update = 8,

    BoardReceived = 9,
    UpdateReceived = 10,

    /// <summary>The answer to <see cref="WordFound"/> when it was not contested.</summary>
    WordGranted = 11,

    /// <summary>The same answer from behind a guardian angel.</summary>
    WordBlocked = 12,

    Finished = 13,

    /// <summary>0 for the current word, the time stamp, and how many places the word pulls.</summary>
    WordFound = 20,

    ScoreReported = 30,

    /// <summary>A card and its level, to act on the receiver's side.</summary>
    Card = 40,

    /// <summary>A card and its level, which has begun on the sender's side.</summary>
    Effect = 41,

    /// <summary>A card that the sender has played.</summary>
    CardType = 42,

    ManaRegenerationFactor = 43,

    /// <summary>A card that has ended on the sender's side, or was blocked there.</summary>
    EffectRemoved = 44,
}
