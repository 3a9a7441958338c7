namespace Wordtug.Play;

/// <summary>Recognises only the word that an endless round asks for now: the first one that waits.</summary>
/// <param name="refreshWordList">Shows that word again, whenever somebody asks for it.</param>
public sealed class EndlessWordsVerifier(
    Queue<WordInfo> wordsQueue, IReadOnlyDictionary<string, Coordinates[]> lines, Action refreshWordList)
    : WordsVerifier
{
    /// <summary>The word that was scored or asked for last.</summary>
    public WordInfo lastWordFound { get; private set; }

    public override IReadOnlyList<string> Words => wordsQueue.TryPeek(out var first) ? [first.word] : [];

    public override IReadOnlyList<string> WordsToFindRemaining => Words;

    public override bool IsCurrentWordCorrect(ReadOnlySpan<char> picked) =>
        wordsQueue.TryPeek(out var first) && Letters.Spells(picked, first.word);

    public override void EliminateCurrentWord(ReadOnlySpan<char> picked, Coordinates[] line)
    {
        if (!IsCurrentWordCorrect(picked)) return;
        lastWordFound = wordsQueue.Peek();   // what scoring sets off may take it out of the queue
        GameManager.Instance.WordFoundByPlayer(lastWordFound.word, line);
    }

    /// <summary>Does nothing: an endless round goes on to the next word by itself.</summary>
    public override void EliminateWord(string foundWord) { }

    public override string? GetRandomUnfoundWord()
    {
        if (!wordsQueue.TryPeek(out var first)) return null;
        lastWordFound = first;
        refreshWordList();
        return first.word;
    }

    /// <summary>The cells of the word that is asked for.</summary>
    public Coordinates[] GetLastWordCoordinates() => lines[wordsQueue.Peek().word];
}
