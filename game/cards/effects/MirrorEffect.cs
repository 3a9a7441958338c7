using Trelvane;

namespace Wordtug.Cards;

/// <summary>Flips letters back to front. The parameter tells how many in a hundred.</summary>
public sealed class MirrorEffect : CardEffect
{
    // The gleam passes over the board first.
    private const float FirstDelay = 1.5f, SpreadSeconds = 1;

    protected override void MakeEffectActive()
    {
        Core.Audio.Play("mirrorEffect");
        EffectOverlay.OnBoard<EffectOverlay>("Mirror").Dispose();
        CalculateAndRotateTiles();
        if (IsObstacle) AfterEachRefill(CalculateAndRotateTiles);
    }

    protected override void MakeEffectInactive()
    {
        foreach (var letter in BoardLetters.All)
            if (letter.isMirrored) letter.ResetMirror();
    }

    // Flips as many as are missing.
    private void CalculateAndRotateTiles()
    {
        var letters = BoardLetters.Shuffled();
        var plain = Array.FindAll(letters, letter => !letter.isMirrored);
        var count = Math.Min(letters.Length, (int)(Parameter * letters.Length / 100)) - (letters.Length - plain.Length);
        for (var i = 0; i < count; i++)
            plain[i].Mirror(FirstDelay + SpreadSeconds * i / count);
    }
}
