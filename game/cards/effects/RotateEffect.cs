using Trelvane;

namespace Wordtug.Cards;

/// <summary>Tilts every letter. The parameter is the largest tilt either way, in degrees.</summary>
public sealed class RotateEffect : CardEffect
{
    // A turning letter is dear to draw, so they do not all turn at once.
    private const float SpreadSeconds = 0.9f, SettleSeconds = 1.3f;

    protected override void MakeEffectActive(float parameter)
    {
        base.MakeEffectActive(parameter);
        Core.Audio.Play("rotateEffect");
        EffectOverlay.OnBoard<EffectOverlay>("Rotate").Dispose();
        Rotate(parameter);
    }

    protected override void MakeEffectInactive() => RotateBack();

    private static void Rotate(float angle)
    {
        var letters = BoardLetters.Shuffled();
        for (var i = 0; i < letters.Length; i++)
            letters[i].Twist(Dice.Luck.Range(-angle, angle), SpreadSeconds * i / letters.Length);
    }

    private static void RotateBack()
    {
        foreach (var letter in BoardLetters.All)
            if (letter.isTwisted) letter.ResetTwist(Dice.Looks.Range(0, SettleSeconds));
    }
}
