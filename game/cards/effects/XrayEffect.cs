using Trelvane;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>
/// Hides the letters that belong to no word, and lets the others glow. The parameter is the seconds that the hidden
/// ones take to come back.
/// </summary>
public sealed class XrayEffect : CardEffect
{
    private const float FlashSeconds = 0.2f, ReturnDelay = 0.1f;

    private float param;

    protected override void MakeEffectActive(float parameter)
    {
        param = parameter;
        Core.Audio.Play("xrayEffect");
        Keep(EffectOverlay.OnTiles<EffectOverlay>("Xray"));
        After(FlashSeconds, () =>
        {
            Keep(CameraEffects.Instance.SetEffect(CameraEffects.Effect.Xray));
            FindAndHighLightLetters();
        });
        // Played between two words, it also sees through the row that falls in.
        AfterEachRefill(FindAndHighLightLetters);
    }

    protected override void MakeEffectInactive()
    {
        foreach (var letter in BoardLetters.All)
            if (!letter.IsFree) letter.BackToNormal(param, ReturnDelay);
    }

    private void FindAndHighLightLetters()
    {
        foreach (var letter in BoardLetters.All)
            if (letter.displayedGridCell is { isFiller: true }) letter.Vanish();
            else if (!letter.IsFree) letter.Glow(ColorsManager.xrayColor);
    }
}
