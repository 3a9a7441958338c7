using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>Keeps the opponent's words from moving the rope.</summary>
public sealed class GuardianAngelEffect : CardEffect
{
    protected override void MakeEffectActive()
    {
        CardsManager.isGuardianAngelActive = true;
    }

    protected override void MakeEffectInactive() => CardsManager.isGuardianAngelActive = false;
}

/// <summary>Keeps the player's words from moving the rope.</summary>
public sealed class GuardianAngelBotEffect : BotEffect
{
    protected override void MakeEffectActive() => Bot.isGuardianAngelActive = true;

    protected override void MakeEffectInactive() => Bot.isGuardianAngelActive = false;
}
