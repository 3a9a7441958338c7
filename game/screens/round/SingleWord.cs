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

    /// <summary>Played when the player found it, or somebody else.</summary>
    public Effect singleWordEffect = null!, singleWordShakeEffect = null!;

    public Color regularColor, confusedColor;

    private readonly List<int> hiddenPlaces = [];
    private char[] letters = [];
    private string word = "";
    private string? decoy;
    private float quietSeconds, timeToNextLetter;

    /// <summary>How much of the word can be read.</summary>
    public CluesVisibility Clue { get; private set; }

    public int ReadableLetters => letters.Length - hiddenPlaces.Count;

    /// <param name="letterSeconds">Until one more letter is shown; 0 never does.</param>
    public void SetWord(string asked, CluesVisibility clue, float letterSeconds)
    {
        (word, letters, decoy, timeToNextLetter) = (WordsBaseManager.GetSpelling(asked), [], null, letterSeconds);
        foundWordBackground.SetDefaultColor();
        RaiseClue(clue);
    }

    /// <summary>Shows more of the word. What could be read of it stays.</summary>
    public void RaiseClue(CluesVisibility clue)
    {
        var seen = letters;
        (Clue, quietSeconds) = (clue, 0);
        letters = CluesUtil.GetWordWithCluesVisibility(word, clue).ToCharArray();
        hiddenPlaces.Clear();
        for (var i = 0; i < letters.Length; i++)
            if (i < seen.Length && seen[i] == word[i]) letters[i] = seen[i];
            else if (letters[i] != word[i]) hiddenPlaces.Add(i);
        hiddenPlaces.Shuffle();
        if (letters.Length > 0 && hiddenPlaces.Count == 0) Clue = CluesVisibility.WholeWords;
        Write();
    }

    public void StopRevealing() => timeToNextLetter = 0;

    /// <summary>Shows another word in its place; without one, the word itself again.</summary>
    public void SetDecoy(string? other)
    {
        decoy = other;
        Write();
    }

    /// <summary>Shows the whole word.</summary>
    public void SetFound(ScoredStatus scored)
    {
        decoy = null;
        RaiseClue(CluesVisibility.WholeWords);
        var isOwn = scored == ScoredStatus.Player;
        foundWordBackground.SetColor(isOwn);
        (isOwn ? singleWordEffect : singleWordShakeEffect).Play();
    }

    protected override void OnFrame()
    {
        if (timeToNextLetter <= 0 || hiddenPlaces.Count == 0) return;
        // The whole time runs again when the clocks do, so that standing still wins no letter.
        var isRunning = GameManager.IsPlaying && !Timer.IsHeld
            && GameManager.Instance.currentScenario is not Endless { IsSearching: false };
        quietSeconds = isRunning ? quietSeconds + GameTime.RealDelta : 0;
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
        Write();
        Core.Audio.Play("manaFill");
    }

    private void Write()
    {
        singleWordLabel.Text = CluesUtil.Write(
            decoy is null ? new string(letters) : CluesUtil.GetWordWithCluesVisibility(decoy, Clue));
        singleWordLabel.Color = decoy is null ? regularColor : confusedColor;
    }
}
