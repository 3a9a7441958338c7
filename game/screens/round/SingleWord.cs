using Trelvane;
using Trelvane.Effects;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>The one word that an endless round asks for. It can show itself letter by letter.</summary>
public sealed class SingleWord : FrameBehaviour
{
    public Label singleWordLabel = null!;

    public FoundWordBackground foundWordBackground = null!;

    /// <summary>The effect that plays when the word is found, by the player or the opponent.</summary>
    public Effect singleWordEffect = null!, singleWordShakeEffect = null!;

    public Color regularColor, confusedColor;

    private readonly List<int> hiddenPlaces = [];
    private char[] letters = [];
    private string word = "";
    private float quietSeconds;

    /// <summary>Seconds until one more letter is shown; 0 never does.</summary>
    public float timeToNextLetter { get; set; }

    /// <summary>How much of the word can be read.</summary>
    public CluesVisibility Clue { get; private set; }

    public void SetWord(string shown, CluesVisibility clue, bool isConfusing = false)
    {
        (word, Clue, quietSeconds) = (shown, clue, 0);
        foundWordBackground.SetDefaultColor();
        singleWordLabel.Color = isConfusing ? confusedColor : regularColor;
        letters = CluesUtil.GetWordWithCluesVisibility(word, clue).ToCharArray();
        hiddenPlaces.Clear();
        for (var i = 0; i < letters.Length; i++)
            if (letters[i] != word[i]) hiddenPlaces.Add(i);
        hiddenPlaces.Shuffle();
        Write(new string(letters));
    }

    /// <summary>Shows more of the word. What could be read of it stays.</summary>
    public void RaiseClue(CluesVisibility clue)
    {
        var seen = letters;
        SetWord(word, clue);
        for (var i = 0; i < seen.Length; i++)
            if (seen[i] == word[i] && hiddenPlaces.Remove(i)) letters[i] = seen[i];
        Write(new string(letters));
    }

    /// <summary>Shows the whole word.</summary>
    public void SetFound(ScoredStatus scored)
    {
        hiddenPlaces.Clear();
        Write(word);
        var isOwn = scored == ScoredStatus.Player;
        foundWordBackground.SetColor(isOwn);
        singleWordLabel.Color = regularColor;
        (isOwn ? singleWordEffect : singleWordShakeEffect).Play();
    }

    protected override void OnFrame()
    {
        if (timeToNextLetter <= 0 || hiddenPlaces.Count == 0) return;
        // After a pause the whole time runs again, so that pausing wins no letter.
        quietSeconds = GameManager.IsPlaying ? quietSeconds + GameTime.RealDelta : 0;
        if (quietSeconds < timeToNextLetter) return;
        quietSeconds = 0;
        ShowNextLetter();
    }

    private void ShowNextLetter()
    {
        var place = hiddenPlaces[^1];
        hiddenPlaces.RemoveAt(hiddenPlaces.Count - 1);
        letters[place] = word[place];
        if (hiddenPlaces.Count == 0) Clue = CluesVisibility.WholeWords;
        else if (hiddenPlaces.Count <= word.Length / 2) Clue = CluesVisibility.HalfWords;
        Write(new string(letters));
        Core.Audio.Play("manaFill");
    }

    private void Write(string text) => singleWordLabel.Text = text;
}
