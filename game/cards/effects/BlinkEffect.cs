using System.Collections;

namespace Wordtug.Cards;

/// <summary>Lets letters wink and blush by turns, to draw the eye. The parameter tells how many in a second.</summary>
public sealed class BlinkEffect : CardEffect
{
    private const float FirstDelay = 0.1f;

    protected override void MakeEffectActive(float parameter)
    {
        base.MakeEffectActive(parameter);
        Loop("blinkLoop");
        if (parameter > 0) Run(Blink(blinkingInterval: 1 / parameter));
    }

    private IEnumerator Blink(float blinkingInterval)
    {
        var interval = Wait.Seconds(blinkingInterval);
        yield return Wait.Seconds(FirstDelay);
        for (var colorFade = false; ; colorFade = !colorFade)
        {
            var letter = BoardLetters.AnyTile().currentCharacter;
            if (colorFade) letter?.ColorBlink();
            else letter?.Blink(true);
            yield return interval;
        }
    }
}
