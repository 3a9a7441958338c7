using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>Shows one word of the list, or as much of it as the player may read.</summary>
public sealed class WordSlot : FrameBehaviour
{
    /// <summary>So long a found word stays in the list.</summary>
    public const float FoundSeconds = 1.5f;

    private const float FadeSeconds = 0.5f;

    // Gaps can only be counted with air between them.
    private const float WholeSpacing = 1, ClueSpacing = 5;

    public Plate plate = null!;
    public Label label = null!;

    public string Word { get; private set; } = "";

    public bool IsFound { get; private set; }

    /// <summary>Takes a word that is still to be found.</summary>
    public void SetWord(string word)
    {
        plate.StopTweens();
        label.StopTweens();
        (Word, IsFound) = (word, false);
        plate.Color = ColorsManager.unfoundWordBackground;
        label.Color = ColorsManager.darkFontColor;
    }

    public void SetClue(CluesVisibility clue) => Write(CluesUtil.GetWordWithCluesVisibility(Word, clue));

    /// <summary>Shows the whole word in the colour of the one who found it, and after a moment nothing.</summary>
    public void SetFound(ScoredStatus scored)
    {
        IsFound = true;
        SetClue(CluesVisibility.WholeWords);
        plate.Color = scored == ScoredStatus.Player
            ? ColorsManager.foundWordBackground : ColorsManager.opponentBackground;
        label.Color = Color.White;
        FadeOut(FoundSeconds);
    }

    public void FadeOut(float delay)
    {
        plate.FadeTo(0, FadeSeconds).After(delay).InRealTime();
        label.FadeTo(0, FadeSeconds).After(delay).InRealTime();
    }

    private void Write(string text)
    {
        label.Text = CluesUtil.Write(text);
        label.LetterSpacing = text.Contains(CluesUtil.Hidden) ? ClueSpacing : WholeSpacing;
    }
}
