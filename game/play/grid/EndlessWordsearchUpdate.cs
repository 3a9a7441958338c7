namespace Wordtug.Play;

/// <summary>The next word of an endless board, as one side of a duel sends it to the other.</summary>
public sealed class EndlessWordsearchUpdate(WordInfo word, List<string>? letters, Coordinates[] coordinates)
{
    // Plain fields in this order: they travel between players.
    public WordInfo wordInfo = word;

    /// <summary>The fillers that the sender drew to fill its queue up again.</summary>
    public List<string>? randomLettersQueue = letters;

    /// <summary>The word's line in the topmost square of the board.</summary>
    public Coordinates[] newCoordinates = coordinates;

    public EndlessWordsearchUpdate() : this(default, null, []) { }
}
