using System.Collections;

namespace Wordtug.Cards;

/// <summary>Lets letters wink and blush by turns, to draw the eye. The parameter tells how many in a second.</summary>
public sealed class BlinkEffect : CardEffect
{
    private const float FirstDelay = 0.1f;

    protected override void MakeEffectActive()
    {
        Loop("blinkLoop");
        if (Parameter > 0) Run(Blink());
    }

    private IEnumerator Blink()
    {
        var interval = Wait.Seconds(1 / Parameter);
        yield return Wait.Seconds(FirstDelay);
        for (var colorFade = false; ; colorFade = !colorFade)
        {
            var letter = BoardLetters.AnyTile().currentCharacter;
            if (colorFade) letter?.ColorBlink();
            else letter?.Blink();
            yield return interval;
        }
    }
}
