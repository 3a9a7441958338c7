namespace Wordtug.Cards;

/// <summary>Lets the next word of either side pull the rope by as many places as the parameter tells.</summary>
public sealed class DoubleScoreEffect : CardEffect
{
    internal static void Multiply(float factor) =>
        (CardsManager.scoreMultiplier, CardsManager.shouldResetScoreMultipier) = ((int)factor, false);

    protected override void MakeEffectActive()
    {
        Multiply(Parameter);
    }

    // The word that ends the effect is scored afterwards, and is the one that counts more.
    protected override void MakeEffectInactive() => CardsManager.shouldResetScoreMultipier = true;
}

/// <summary>The same multiplier, set from the computer's side.</summary>
public sealed class DoubleScoreBotEffect : BotEffect
{
    protected override void MakeEffectActive() => DoubleScoreEffect.Multiply(Parameter);

    protected override void MakeEffectInactive() => CardsManager.shouldResetScoreMultipier = true;
}
