using Trelvane;

namespace Wordtug.Cards;

/// <summary>Flips letters back to front. The parameter tells how many in a hundred.</summary>
public sealed class MirrorEffect : CardEffect
{
    private const float FirstDelay = 0.3f, SpreadSeconds = 1;

    protected override void MakeEffectActive()
    {
        Core.Audio.Play("mirrorEffect");
        EffectOverlay.OnBoard<EffectOverlay>("Mirror").Dispose();
        var letters = BoardLetters.Shuffled();
        var count = Math.Min(letters.Length, (int)(Parameter * letters.Length / 100));
        for (var i = 0; i < count; i++)
            letters[i].Mirror(FirstDelay + SpreadSeconds * i / count);
    }

    protected override void MakeEffectInactive()
    {
        foreach (var letter in BoardLetters.All)
            if (letter.isMirrored) letter.ResetMirror();
    }
}
