using System.Collections;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>Lets the next word of either side pull the rope by as many places as the parameter tells.</summary>
public sealed class DoubleScoreEffect : CardEffect
{
    private const float BadgeSeconds = 1;

    internal static void Multiply(float factor) =>
        (CardsManager.scoreMultiplier, CardsManager.shouldResetScoreMultipier) = ((int)factor, false);

    protected override void MakeEffectActive(float parameter)
    {
        base.MakeEffectActive(parameter);
        Multiply(parameter);
        Loop("multiscoreLoop");
        if (GameWindow.Current.towIndicator is not { } bar) return;
        bar.ShowMultiScoreEffect();
        GameManager.Steps.Start(HideOnceSpent(bar));
        GameManager.UntilRoundEnds.Add(bar.HideMultiScoreEffect);
    }

    // The word that ends the effect is scored afterwards, and is the one that counts more.
    protected override void MakeEffectInactive() => CardsManager.shouldResetScoreMultipier = true;

    // So the badge outlives the effect: for a moment, or after an eraser for as long as the multiplier counts.
    private static IEnumerator HideOnceSpent(TugOfWarIndicator bar)
    {
        var round = GameManager.Instance.currentScenario as Endless;
        while (CardsManager.scoreMultiplier != 1
            && (!CardsManager.shouldResetScoreMultipier || round is { IsSearching: true }))
            yield return null;
        yield return Wait.RealSeconds(BadgeSeconds);
        bar.HideMultiScoreEffect();
    }
}

/// <summary>The same multiplier, set from the computer's side.</summary>
public sealed class DoubleScoreBotEffect : BotEffect
{
    protected override void MakeEffectActive(float parameter) => DoubleScoreEffect.Multiply(parameter);

    protected override void MakeEffectInactive() => CardsManager.shouldResetScoreMultipier = true;
}
