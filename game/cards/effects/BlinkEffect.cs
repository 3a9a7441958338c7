using System.Collections;

namespace Wordtug.Cards;

/// <summary>Lets letters wink and blush by turns, to draw the eye. The parameter tells how many in a second.</summary>
public sealed class BlinkEffect : CardEffect
{
    protected override void MakeEffectActive()
    {
        Loop("blinkLoop");
        if (Parameter > 0) Run(Blink());
    }

    private IEnumerator Blink()
    {
        var interval = Wait.Seconds(1 / Parameter);
        for (var colorFade = false; ; colorFade = !colorFade)
        {
            yield return interval;
            var letter = BoardLetters.AnyTile().currentCharacter;
            if (colorFade) letter?.ColorBlink();
            else letter?.Blink();
        }
    }
}
