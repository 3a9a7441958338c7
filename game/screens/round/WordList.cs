using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>The words to find in a level. Found ones are struck off; hints show more of the others.</summary>
public sealed class WordList : FrameBehaviour
{
    private const string SlotBlueprint = "Blueprints/WordSlot";

    public Label categoryLabel = null!;
    public GridLayout slots = null!;

    /// <summary>How many words were found, and of how many.</summary>
    public Label foundLabel = null!, totalLabel = null!;

    private readonly List<WordSlot> wordSlots = [];

    /// <summary>How much can be read of the words that are still hidden.</summary>
    public CluesVisibility currentCluesVisibility { get; private set; }

    private IEnumerable<WordSlot> ShownSlots => wordSlots.Where(slot => slot.Item.IsActive);

    public void InitializeWordList(IReadOnlyList<string> words, string category)
    {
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
    }

    public void SetRightClue(CluesVisibility level)
    {
        currentCluesVisibility = level;
        foreach (var slot in ShownSlots)
            if (!slot.IsFound) slot.SetClue(level);
    }

    /// <summary>Shows more of every hidden word. False when they can be read already.</summary>
    public bool IncrementClue()
    {
        if (currentCluesVisibility == CluesVisibility.WholeWords) return false;
        SetRightClue(currentCluesVisibility > CluesVisibility.FirstLetters
            ? CluesVisibility.FirstLetters : currentCluesVisibility - 1);
        return true;
    }

    public void SetFoundWord(string word, ScoredStatus scored)
    {
        ShownSlots.FirstOrDefault(slot => slot.Word == word && !slot.IsFound)?.SetFound(scored);
        ShowCount();
    }

    protected override void OnActivated() => GameManager.WordFound += HearWord;

    protected override void OnDeactivated() => GameManager.WordFound -= HearWord;

    private void HearWord(PlayerStatus finder, string word) =>
        SetFoundWord(word, finder == PlayerStatus.Player ? ScoredStatus.Player : ScoredStatus.Opponent);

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
        foundLabel.Text = $"{ShownSlots.Count(slot => slot.IsFound)}";
        totalLabel.Text = $"/{ShownSlots.Count()}";
    }
}
