using System.Collections;
using Trelvane;

namespace Wordtug.Cards;

/// <summary>Tilts every letter. The parameter is the largest tilt either way, in degrees.</summary>
public sealed class RotateEffect : CardEffect
{
    private const int BatchSize = 3;

    protected override void MakeEffectActive(float parameter)
    {
        base.MakeEffectActive(parameter);
        Core.Audio.Play("rotateEffect");
        EffectOverlay.OnBoard<EffectOverlay>("Rotate").Dispose();
        Run(Rotate(parameter));
    }

    protected override void MakeEffectInactive() => RotateBack();

    private static IEnumerator Rotate(float angle)
    {
        var letters = BoardLetters.Shuffled();
        for (var i = 0; i < letters.Length; i++)
        {
            if (!letters[i].IsFree) letters[i].Twist(Dice.Range(-angle, angle));
            if (i % BatchSize == 0) yield return Wait.RealSeconds(1f / letters.Length);
        }
    }

    private static void RotateBack()
    {
        foreach (var letter in BoardLetters.All)
            if (letter.isTwisted) letter.ResetTwist();
    }
}
