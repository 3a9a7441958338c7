namespace Wordtug.Play;

/// <summary>Filler letters that are drawn ahead, so that both sides of a duel fill their boards alike.</summary>
public static class RandomLettersQueue
{
    public const int queueLength = 120;

    private static State Now => Stage.Current.Own<State>();

    private static Queue<string> queue => Now.queue;

    /// <summary>Begins with a full queue, and tells its letters.</summary>
    public static List<string> InitQueue()
    {
        Clear();
        var letters = RefillQueue();
        SetQueue(letters);
        return letters;
    }

    /// <summary>Begins with the letters that the other side drew.</summary>
    public static void SetQueue(IEnumerable<string> letters)
    {
        Clear();
        AddLettersToQueue(letters);
        if (queue.Count > 0) Now.Spares = Reshuffle([.. queue]).GetEnumerator();
    }

    /// <summary>Draws letters until the queue is full, and tells those that it drew.</summary>
    public static List<string> RefillQueue()
    {
        List<string> drawn = [];
        while (queue.Count + drawn.Count < queueLength)
            drawn.Add(WordsBaseManager.GetRandomLetter());
        AddLettersToQueue(drawn);
        return drawn;
    }

    /// <summary>Appends the letters that the other side drew.</summary>
    public static void RefillQueue(IEnumerable<string> letters) => AddLettersToQueue(letters);

    public static void AddLettersToQueue(IEnumerable<string> letters)
    {
        foreach (var letter in letters)
            queue.Enqueue(letter);
    }

    /// <summary>
    /// The next letter of the queue. When a large board empties it, both sides go on with the same spare letters;
    /// outside a duel every letter is a fresh one.
    /// </summary>
    public static string GetRandomLetter() =>
        queue.TryDequeue(out var letter) ? letter
        : Now.Spares is { } spares && spares.MoveNext() ? spares.Current
        : WordsBaseManager.GetRandomLetter();

    public static void Clear()
    {
        queue.Clear();
        Now.Spares = null;
    }

    // The first letters are the chance in it; the order must be the same on both sides.
    private static IEnumerable<string> Reshuffle(string[] letters)
    {
        var order = new Random(letters.Length);
        while (true) yield return letters[order.Next(letters.Length)];
    }

    private sealed class State
    {
        public readonly Queue<string> queue = new();
        public IEnumerator<string>? Spares;
    }
}
