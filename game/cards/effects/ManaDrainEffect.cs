namespace Wordtug.Cards;

/// <summary>
/// Drains the player's mana into the opponent's. The parameter is the speed, in percent of that at which mana fills.
/// </summary>
public sealed class ManaDrainEffect : CardEffect
{
    protected override void MakeEffectActive()
    {
        Loop("manaDrainLoop");
        Keep(Mana.HoldFactor(-Parameter / 100));
        Keep(EffectOverlay.OnScreen<EffectOverlay>("ManaDrain"));
        RemoteCards.Opponent?.SendManaRegenerationFactor(1 + Parameter / 100);
    }

    protected override void MakeEffectInactive() => RemoteCards.Opponent?.SendManaRegenerationFactor(1);
}

/// <summary>The player's mana fills faster; the computer's own is left alone.</summary>
public sealed class ManaDrainBotEffect : BotEffect
{
    protected override void MakeEffectActive() => Mana.manaRegenerationFactor = 1 + Parameter / 100;

    protected override void MakeEffectInactive() => Mana.manaRegenerationFactor = 1;
}
