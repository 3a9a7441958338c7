using Trelvane;

namespace Wordtug.Cards;

/// <summary>Tilts every letter. The parameter is the largest tilt either way, in degrees.</summary>
public sealed class RotateEffect : CardEffect
{
    private const float FirstDelay = 0.3f, SpreadSeconds = 0.9f;

    // Letters that all come to rest in one frame would make it a slow one.
    private const float SettleSeconds = 0.3f;

    protected override void MakeEffectActive()
    {
        Core.Audio.Play("rotateEffect");
        EffectOverlay.OnBoard<EffectOverlay>("Rotate").Dispose();
        var letters = BoardLetters.Shuffled();
        for (var i = 0; i < letters.Length; i++)
            letters[i].Twist(Dice.Range(-Parameter, Parameter), FirstDelay + SpreadSeconds * i / letters.Length);
    }

    protected override void MakeEffectInactive()
    {
        foreach (var letter in BoardLetters.All)
            if (letter.isTwisted) letter.ResetTwist(Dice.Range(0, SettleSeconds));
    }
}
