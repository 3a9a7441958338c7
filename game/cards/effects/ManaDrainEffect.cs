namespace Wordtug.Cards;

/// <summary>
/// Drains the player's mana into the opponent's. The parameter is the speed, in percent of that at which mana fills.
/// </summary>
public sealed class ManaDrainEffect : CardEffect
{
    protected override void MakeEffectActive(float parameter)
    {
        base.MakeEffectActive(parameter);
        Loop("manaDrainLoop");
        Keep(Mana.HoldFactor(-parameter / 100));
        Keep(EffectOverlay.OnScreen<EffectOverlay>("ManaDrain"));
        RemoteCards.Opponent?.SendManaRegenerationFactor(1 + parameter / 100);
        Mana.ResumeManaRegeneration();
    }

    protected override void MakeEffectInactive() => RemoteCards.Opponent?.SendManaRegenerationFactor(1);
}

/// <summary>The player's mana fills faster; the computer's own is left alone.</summary>
public sealed class ManaDrainBotEffect : BotEffect
{
    protected override void MakeEffectActive(float parameter) => Mana.manaRegenerationFactor = 1 + parameter / 100;

    protected override void MakeEffectInactive() => Mana.manaRegenerationFactor = 1;
}
