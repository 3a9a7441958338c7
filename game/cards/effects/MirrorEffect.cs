using Trelvane;

namespace Wordtug.Cards;

/// <summary>Flips letters back to front. The parameter tells how many in a hundred.</summary>
public sealed class MirrorEffect : CardEffect
{
    // The gleam passes over the board first.
    private const float FirstDelay = 1.5f, SpreadSeconds = 1;

    protected override void MakeEffectActive(float parameter)
    {
        base.MakeEffectActive(parameter);
        Core.Audio.Play("mirrorEffect");
        EffectOverlay.OnBoard<EffectOverlay>("Mirror").Dispose();
        CalculateAndRotateTiles(parameter);
    }

    protected override void MakeEffectInactive()
    {
        foreach (var letter in BoardLetters.All)
            if (letter.isMirrored) letter.ResetMirror();
    }

    private static void CalculateAndRotateTiles(float percent)
    {
        var letters = BoardLetters.Shuffled();
        var tilesToRotate = Math.Min(letters.Length, (int)(percent * letters.Length / 100));
        for (var i = 0; i < tilesToRotate; i++)
            letters[i].Mirror(FirstDelay + SpreadSeconds * i / tilesToRotate);
    }
}
