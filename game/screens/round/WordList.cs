using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>
/// The words to find: all those of a level, or one at a time. Hints show more of those that are hidden.
/// </summary>
public sealed class WordList : FrameBehaviour
{
    private const string SlotBlueprint = "Blueprints/WordSlot";
    private const float ShakeSeconds = 10;

    public enum ListMode
    {
        SingleWord = 0,
        MultiWord = 1,
    }

    /// <summary>The panels of the two modes, and what their signs say.</summary>
    public SceneItem words = null!, word = null!;

    public Label categoryLabel = null!, singleWordCategoryLabel = null!;
    public GridLayout slots = null!;
    public SingleWord singleWord = null!;

    /// <summary>How many words were found, and of how many.</summary>
    public Label foundLabel = null!, totalLabel = null!;

    /// <summary>Beside the single word; hidden until a time is set.</summary>
    public Label singleWordTimeLabel = null!;

    public HintsIndicator hintsIndicator = null!;
    public FirstLetterIndicator firstLetterIndicator = null!;

    private readonly List<WordSlot> wordSlots = [];
    private string currentWord = "", currentCategoryID = "";

    // None while the hint button is left alone.
    private float? secondsUntilShake;

    public ListMode currentMode { get; private set; } = ListMode.MultiWord;

    /// <summary>How much can be read of the words that are still hidden.</summary>
    public CluesVisibility currentCluesVisibility
    {
        get => currentMode == ListMode.SingleWord ? singleWord.Clue : field;
        private set;
    }

    /// <summary>How much can be read of each new single word.</summary>
    public CluesVisibility cluesVisibilityOnStart { get; set; }

    /// <summary>Seconds until each new single word shows one more letter; 0 never does.</summary>
    public float timeToNextLetter { get; set; }

    /// <summary>A card shows other words in place of the single one.</summary>
    public bool isConfusionEnabled { get; private set; }

    /// <summary>What words and categories are written on, in both modes.</summary>
    public IReadOnlyList<Plate> Plates =>
    [
        .. from item in (SceneItem?[])[words, categoryLabel.Item.Parent, word, singleWordCategoryLabel.Item.Parent]
           select item.Get<Plate>(),
    ];

    public int numberOfWords => ShownSlots.Count();

    public int foundWords => ShownSlots.Count(slot => slot.IsFound);

    private IEnumerable<WordSlot> ShownSlots => wordSlots.Where(slot => slot.Item.IsActive);

    /// <summary>Shows all words of a level.</summary>
    public void InitializeWordList(IReadOnlyList<string> words, string category)
    {
        SetMode(ListMode.MultiWord);
        categoryLabel.Text = category;
        while (wordSlots.Count < words.Count)
            wordSlots.Add(Blueprints.Build(SlotBlueprint, slots.Item)!.Get<WordSlot>()!);
        for (var i = 0; i < wordSlots.Count; i++)
        {
            wordSlots[i].Item.IsActive = i < words.Count;
            if (i < words.Count) wordSlots[i].SetWord(words[i]);
        }
        MakeRoom(words.Count);
        ShowCount();
        SetRightClue(CluesVisibility.WholeWords);
        StartShakeHintCoro();
    }

    /// <summary>Shows the word that an endless round asks for now.</summary>
    /// <param name="scheme">Sets the pace of the letters, and may keep the category secret.</param>
    public void InitializeWordList(string word, string category, string categoryID, Scheme? scheme = null)
    {
        timeToNextLetter = scheme?.timeToNextLetter ?? timeToNextLetter;
        SetMode(ListMode.SingleWord);
        (currentWord, currentCategoryID) = (word, categoryID);
        singleWordCategoryLabel.Text = category;
        singleWordCategoryLabel.Item.Parent!.IsActive = category.Length > 0 && scheme?.isCategoryVisible != false;
        singleWord.SetWord(word, cluesVisibilityOnStart, timeToNextLetter);
        RedrawWord();
        StartShakeHintCoro();
    }

    /// <summary>Writes the single word, or another decoy, anew. What could be read of it stays.</summary>
    public void RedrawWord() => EnableConfusion(isConfusionEnabled);

    public void SetMode(ListMode mode)
    {
        currentMode = mode;
        words.IsActive = mode == ListMode.MultiWord;
        word.IsActive = mode == ListMode.SingleWord;
        singleWordTimeLabel.Item.IsActive = false;
    }

    /// <summary>Shows seconds beside the single word, until the next one is asked for.</summary>
    public void SetSingleWordTime(int seconds)
    {
        singleWordTimeLabel.Item.IsActive = true;
        singleWordTimeLabel.SetNumber(seconds);
    }

    /// <summary>A random place in the single word.</summary>
    public int PickCharacter() => Dice.Luck.Range(0, currentWord.Length);

    /// <summary>A gap for each letter.</summary>
    public static string HideWord(string word) => CluesUtil.GetWordWithCluesVisibility(word, CluesVisibility.Lengths);

    /// <summary>Fades a word out of the list; it still counts.</summary>
    public void DeleteWordFromList(int index) => wordSlots[index].FadeOut(delay: 0);

    public bool CheckIfAllWordsFound() => foundWords == numberOfWords;

    /// <summary>Shows so much of every hidden word; a single word is never hidden again.</summary>
    public void SetRightClue(CluesVisibility level)
    {
        if (currentMode == ListMode.SingleWord)
        {
            if (level < singleWord.Clue) singleWord.RaiseClue(level);
            return;
        }
        currentCluesVisibility = level;
        foreach (var slot in ShownSlots)
            if (!slot.IsFound) slot.SetClue(level);
    }

    /// <summary>Gives a hint: more of every hidden word, or a word's first letter when all can be read.</summary>
    public void IncrementClue()
    {
        if (currentCluesVisibility == CluesVisibility.WholeWords)
        {
            PointAtFirstLetter();
            return;
        }
        var readable = singleWord.ReadableLetters;
        SetRightClue(currentCluesVisibility > CluesVisibility.FirstLetters
            ? CluesVisibility.FirstLetters : currentCluesVisibility - 1);
        // A single word may have shown that much by itself.
        if (currentMode == ListMode.SingleWord && singleWord.ReadableLetters == readable) IncrementClue();
    }

    public void SetFoundWord(string word, ScoredStatus scored)
    {
        // A hint that was paid for stays until its own word is decided.
        if (firstLetterIndicator.MarkedWord is null || firstLetterIndicator.MarkedWord == word)
        {
            firstLetterIndicator.ReverseEffect();
            hintsIndicator.ChangeHintsStatus(true);
        }
        if (currentMode == ListMode.SingleWord)
        {
            singleWord.SetFound(scored);
            return;
        }
        ShownSlots.FirstOrDefault(slot => slot.Word == word && !slot.IsFound)?.SetFound(scored);
        ShowCount();
        if (firstLetterIndicator.MarkedWord is null) secondsUntilShake = WordSlot.FoundSeconds + ShakeSeconds;
    }

    /// <summary>Begins or ends the card effect that shows wrong words.</summary>
    public void EnableConfusion(bool enabled)
    {
        isConfusionEnabled = enabled;
        if (currentMode == ListMode.SingleWord) singleWord.SetDecoy(enabled ? OtherWord() : null);
    }

    /// <summary>Where a word stands in the list; none when it does not.</summary>
    public Placement? GetWordSlotTransform(string word) =>
        ShownSlots.FirstOrDefault(slot => slot.Word == word)?.Placement;

    /// <summary>Lets the single word show no further letters by itself.</summary>
    public void StopProgressiveCoroutine() => singleWord.StopRevealing();

    /// <summary>Shakes the hint button after every ten seconds of play from now on.</summary>
    public void StartShakeHintCoro() => secondsUntilShake = ShakeSeconds;

    public void StopShakeHintCoro() => secondsUntilShake = null;

    protected override void OnActivated() => UntilDeactivated.Add(GameManager.WordFound.Listen(HearWord));

    protected override void OnFrame()
    {
        if (secondsUntilShake is null || !GameManager.TakesInput || !hintsIndicator.IsWorking) return;
        if ((secondsUntilShake -= GameTime.RealDelta) > 0) return;
        StartShakeHintCoro();
        hintsIndicator.ShakeHint();
    }

    private void PointAtFirstLetter()
    {
        StopProgressiveCoroutine();
        StopShakeHintCoro();
        firstLetterIndicator.HighlightLetterEffect(hint: true);
        hintsIndicator.ChangeHintsStatus(false);   // a second mark would only replace the first one
    }

    private void HearWord(PlayerStatus finder, string word) =>
        SetFoundWord(word, finder == PlayerStatus.Player ? ScoredStatus.Player : ScoredStatus.Opponent);

    private string OtherWord()
    {
        const int Draws = 20;
        var size = BoardGrid.Instance.tiles.GetLength(0);
        var category = new WordFilter(currentCategoryID, isScopeCategory: true);
        for (var draw = 0; draw < Draws; draw++)
        {
            var drawn = WordsBaseManager.GetRandomWord(size, category, Dice.Luck);
            if (drawn.IsEmpty) break;
            if (drawn.word != currentWord) return drawn.word;
        }
        return currentWord;
    }

    // Long lists get lower slots.
    private void MakeRoom(int words)
    {
        const float HighestStep = 104, SlotShare = 0.81f;
        slots.columns = words == 4 ? 2 : 3;
        var rows = (words + slots.columns - 1) / slots.columns;
        var step = Math.Min(HighestStep, slots.Placement.Size.Y / Math.Max(1, rows));
        slots.cell.Y = step * SlotShare;
        slots.spacing.Y = step - slots.cell.Y;
        Stage.Current.Layout.Request(slots);
    }

    private void ShowCount()
    {
        foundLabel.SetNumber(foundWords);
        totalLabel.Text = $"/{numberOfWords}";
    }
}
