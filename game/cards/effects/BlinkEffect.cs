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
        Run(Blink(parameter));
    }

    private static IEnumerator Blink(float eachSecond)
    {
        yield return Wait.Seconds(FirstDelay);
        var colorFade = false;
        // Counted, not waited for: a wait lasts whole frames, and would make most levels alike.
        for (var due = 1f; ; due += eachSecond * GameTime.Delta)
        {
            for (; due >= 1; due--, colorFade = !colorFade)
            {
                var letter = BoardLetters.AnyTile().currentCharacter;
                if (colorFade) letter?.ColorBlink();
                else letter?.Blink(true);
            }
            yield return null;
        }
    }
}
