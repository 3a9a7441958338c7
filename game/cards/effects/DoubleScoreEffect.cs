using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>Lets the next word of either side pull the rope by as many places as the parameter tells.</summary>
public sealed class DoubleScoreEffect : CardEffect
{
    internal static void Multiply(float factor) =>
        (CardsManager.scoreMultiplier, CardsManager.shouldResetScoreMultipier) = ((int)factor, false);

    protected override void MakeEffectActive(float parameter)
    {
        base.MakeEffectActive(parameter);
        Multiply(parameter);
        Loop("multiscoreLoop");
        GameWindow.Current.towIndicator?.ShowMultiScoreEffect();
    }

    // The word that ends the effect is scored afterwards, and is the one that counts more.
    protected override void MakeEffectInactive() => CardsManager.shouldResetScoreMultipier = true;
}

/// <summary>The same multiplier, set from the computer's side.</summary>
public sealed class DoubleScoreBotEffect : BotEffect
{
    protected override void MakeEffectActive(float parameter) => DoubleScoreEffect.Multiply(parameter);

    protected override void MakeEffectInactive() => CardsManager.shouldResetScoreMultipier = true;
}
