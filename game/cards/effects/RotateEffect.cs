using Trelvane;

namespace Wordtug.Cards;

/// <summary>Tilts every letter. The parameter is the largest tilt either way, in degrees.</summary>
public sealed class RotateEffect : CardEffect
{
    private const float FirstDelay = 0.3f, SpreadSeconds = 0.9f;

    // A turning letter is dear to draw, so they do not all turn back at once.
    private const float SettleSeconds = 1.3f;

    protected override void MakeEffectActive()
    {
        Core.Audio.Play("rotateEffect");
        EffectOverlay.OnBoard<EffectOverlay>("Rotate").Dispose();
        Rotate();
        if (IsObstacle) AfterEachRefill(Rotate);
    }

    protected override void MakeEffectInactive()
    {
        foreach (var letter in BoardLetters.All)
            if (letter.isTwisted) letter.ResetTwist(Dice.Range(0, SettleSeconds));
    }

    private void Rotate()
    {
        var upright = Array.FindAll(BoardLetters.Shuffled(), letter => !letter.isTwisted);
        for (var i = 0; i < upright.Length; i++)
            upright[i].Twist(Dice.Range(-Parameter, Parameter), FirstDelay + SpreadSeconds * i / upright.Length);
    }
}
