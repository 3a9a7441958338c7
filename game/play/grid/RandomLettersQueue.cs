namespace Wordtug.Play;

/// <summary>Filler letters that are drawn ahead, so that both sides of a duel fill their boards alike.</summary>
public static class RandomLettersQueue
{
    public const int queueLength = 120;

    private static Queue<string> Waiting => Stage.Current.Own<State>().Waiting;

    /// <summary>Begins with a full queue, and tells its letters.</summary>
    public static List<string> InitQueue()
    {
        Clear();
        return RefillQueue();
    }

    /// <summary>Begins with the letters that the other side drew.</summary>
    public static void SetQueue(IEnumerable<string> letters)
    {
        Clear();
        RefillQueue(letters);
    }

    /// <summary>Draws letters until the queue is full, and tells those that it drew.</summary>
    public static List<string> RefillQueue()
    {
        List<string> drawn = [];
        while (Waiting.Count + drawn.Count < queueLength)
            drawn.Add(WordsBaseManager.GetRandomLetter());
        RefillQueue(drawn);
        return drawn;
    }

    /// <summary>Appends the letters that the other side drew.</summary>
    public static void RefillQueue(IEnumerable<string> letters)
    {
        foreach (var letter in letters)
            Waiting.Enqueue(letter);
    }

    /// <summary>The next letter of the queue; a fresh one when it is empty, as it is outside a duel.</summary>
    public static string GetRandomLetter() =>
        Waiting.TryDequeue(out var letter) ? letter : WordsBaseManager.GetRandomLetter();

    public static void Clear() => Waiting.Clear();

    private sealed class State
    {
        public readonly Queue<string> Waiting = new();
    }
}
