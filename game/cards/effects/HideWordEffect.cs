using Trelvane;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>
/// A monkey swaps the word to find for a decoy, in as many cases of a hundred as the parameter tells. The word turns
/// red either way, so the player cannot tell.
/// </summary>
public sealed class HideWordEffect : CardEffect
{
    private const float SwapDelay = 0.5f;

    private static WordList Words => GameWindow.Current.wordList;

    protected override void MakeEffectActive(float parameter)
    {
        base.MakeEffectActive(parameter);
        var succeeds = Dice.Luck.Range(0, 100) <= parameter;
        Keep(EffectOverlay.OnScreen<EffectOverlay>("HideWord"));
        After(SwapDelay, succeeds ? () => Words.EnableConfusion(true) : Bluff);
    }

    protected override void MakeEffectInactive() => Words.EnableConfusion(false);

    private static void Bluff()
    {
        Words.singleWord.singleWordLabel.Color = Words.singleWord.confusedColor;
        Core.Audio.Play("HintFail");
    }
}
