namespace Wordtug.Play;

/// <summary>All words of the current language, and the draws that boards are made from.</summary>
public static class WordsBaseManager
{
    private const int Draws = 100;

    // The share of a normal distribution that lies within the allowed lengths is 99 %.
    private const double LengthSpread = 2.5758293;

    /// <summary>The names of the categories by identifier, in the order of the database.</summary>
    public static IReadOnlyDictionary<string, string> categoryNames
    {
        get => Loaded.CategoryNames;
        set => Loaded.CategoryNames = value;
    }

    /// <summary>The letters that fillers are drawn from; a frequent one stands there several times in a row.</summary>
    public static IReadOnlyList<string> Alphabet => Loaded.Alphabet;

    private static Words Loaded => Stage.Current.Own<State>().Words;

    /// <summary>Replaces all words of the word base.</summary>
    /// <param name="spellings">How words are written that boards show without accents.</param>
    public static void InitWordsBase(IReadOnlyList<WordInfo> list, List<string> alphabet,
        Dictionary<string, string> names, IReadOnlyDictionary<string, string>? spellings = null)
    {
        var next = Stage.Current.Own<State>().Words =
            new Words { Alphabet = alphabet, CategoryNames = names, Spellings = spellings };
        foreach (var word in list)
        {
            if (!next.wordListsDictionary.TryGetValue(word.word.Length, out var bucket))
                next.wordListsDictionary[word.word.Length] = bucket = [];
            bucket.Add(word);
            CheckIfShortestOrLongest(word.word.Length);
            next.categoryThemes.TryAdd(word.categoryID, word.theme);
        }
    }

    /// <summary>Widens the range of lengths that are drawn, so that it holds this one.</summary>
    public static void CheckIfShortestOrLongest(int length)
    {
        var words = Loaded;
        if (words.shortestWordLength == 0 || length < words.shortestWordLength) words.shortestWordLength = length;
        words.longestWordLength = Math.Max(words.longestWordLength, length);
    }

    /// <summary>A word of at most that many letters, or the empty one when nothing fits.</summary>
    /// <param name="dice">None deals it; a word that is only shown names others.</param>
    public static WordInfo GetRandomWord(int? maxLength, WordFilter filter, Dice? dice = null)
    {
        dice ??= Dice.Deal;
        if (Loaded.wordListsDictionary.Count == 0)
        {
            EngineLog.Error("Words Base is not initialized!");
            return default;
        }
        if (maxLength < Loaded.shortestWordLength) return default;
        for (var draw = 0; draw < Draws; draw++)
        {
            var length = maxLength > 4
                ? GetNormallyDistributedRandomWordLength(maxLength, dice) : GetRandomWordLength(maxLength, dice);
            if (!Loaded.AdmittedBy(filter).TryGetValue(length, out var fitting)) continue;
            var word = fitting[dice.Range(0, fitting.Count)];
            var share = dice.Value;
            return word with { isForward = filter.allowForwards && (!filter.allowBackwards || share > 0.5f) };
        }
        EngineLog.Error(
            $"UNEXPECTED BEHAVIOUR, WRONG THEME OR NO WORDS IN DATABASE, scope = {filter.scope}");
        return default;
    }

    /// <summary>
    /// A word whose letters agree with one to three that are already on its line, told by their places on the line.
    /// </summary>
    public static WordInfo GetWordWhere(
        int wordLength, ReadOnlySpan<char> letters, ReadOnlySpan<int> indexes, WordFilter filter)
    {
        if (letters.Length is < 1 or > 3 || !Loaded.wordListsDictionary.TryGetValue(wordLength, out var bucket))
            return default;
        var fitting = new List<WordInfo>();
        foreach (var isForward in (ReadOnlySpan<bool>)[true, false])
        {
            if (!(isForward ? filter.allowForwards : filter.allowBackwards)) continue;
            foreach (var word in bucket)
                if (Agrees(word.word, letters, indexes, isForward) && filter.Admits(word))
                    fitting.Add(word with { isForward = isForward });
        }
        return fitting.Count == 0 ? default : fitting[Dice.Deal.Range(0, fitting.Count)];
    }

    public static bool HasWords(WordFilter filter) => Loaded.AdmittedBy(filter).Count > 0;

    public static string GetRandomLetter() => Loaded.Alphabet[Dice.Deal.Range(0, Loaded.Alphabet.Count)];

    /// <summary>The next letter of the alphabet that is another one; after the last comes the first.</summary>
    public static string GetLetterAfter(string letter) =>
        Alphabet[(Loaded.Alphabet.LastIndexOf(letter) + 1) % Alphabet.Count];

    /// <summary>A word of a board as it is written, with its accents.</summary>
    public static string GetSpelling(string word) => Loaded.Spellings?.GetValueOrDefault(word) ?? word;

    public static string? GetCategoryName(string categoryID) => Loaded.CategoryNames.GetValueOrDefault(categoryID);

    public static string? GetCategoryTheme(string categoryID) => Loaded.categoryThemes.GetValueOrDefault(categoryID);

    public static int GetRandomWordLength(int? maxLength = null, Dice? dice = null) =>
        (dice ?? Dice.Deal).Range(Loaded.shortestWordLength, UpperLength(maxLength) + 1);

    /// <summary>A random word length; those in the middle of the allowed range are the likeliest.</summary>
    public static int GetNormallyDistributedRandomWordLength(int? maxLength = null, Dice? dice = null)
    {
        dice ??= Dice.Deal;
        double low = Loaded.shortestWordLength, high = UpperLength(maxLength);
        while (low < high)
        {
            // Box and Muller: two even draws make a normal one.
            var normal = Math.Sqrt(-2 * Math.Log(1 - dice.NextDouble()))
                * Math.Cos(2 * Math.PI * dice.NextDouble());
            var length = (low + high) / 2 + normal * (high - low) / 2 / LengthSpread;
            if (length >= low && length <= high) return (int)Math.Round(length);
        }
        return (int)low;
    }

    private static int UpperLength(int? maxLength) => Math.Min(Loaded.longestWordLength, maxLength ?? int.MaxValue);

    private static bool Agrees(string word, ReadOnlySpan<char> letters, ReadOnlySpan<int> places, bool isForward)
    {
        for (var i = 0; i < letters.Length; i++)
            if (word[isForward ? places[i] : word.Length - 1 - places[i]] != letters[i]) return false;
        return true;
    }

    private sealed class State
    {
        public Words Words = new();
    }

    private sealed class Words
    {
        public Dictionary<int, List<WordInfo>> wordListsDictionary { get; } = [];
        public Dictionary<string, string> categoryThemes { get; } = [];
        public IReadOnlyDictionary<string, string> CategoryNames { get; set; } = new Dictionary<string, string>();
        public List<string> Alphabet { get; init; } = [];
        public IReadOnlyDictionary<string, string>? Spellings { get; init; }
        public int shortestWordLength { get; set; }
        public int longestWordLength { get; set; }

        private WordFilter latestFilter;
        private Dictionary<int, List<WordInfo>>? admitted;

        /// <summary>
        /// The words that a filter admits, by length. Cached, because a board asks hundreds of times for the same
        /// words.
        /// </summary>
        public Dictionary<int, List<WordInfo>> AdmittedBy(in WordFilter filter)
        {
            if (admitted is not null && latestFilter == filter) return admitted;
            latestFilter = filter;
            admitted = [];
            foreach (var (length, bucket) in wordListsDictionary)
                if (bucket.FindAll(word => latestFilter.Admits(word)) is { Count: > 0 } fitting)
                    admitted.Add(length, fitting);
            return admitted;
        }
    }
}
