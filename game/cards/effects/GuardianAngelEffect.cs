/*
 * Raises a flag for one side while its card lasts, the player's on CardsManager and the computer's
 * on Bot, and leaves it to the readers of the flags to hold the rope. The bot's look is apart from
 * its flag, so ShowOn alone guards nothing.
 */
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>Keeps the opponent's words from moving the rope.</summary>
public sealed class GuardianAngelEffect : CardEffect
{
    protected override void MakeEffectActive(float parameter)
    {
        base.MakeEffectActive(parameter);
        CardsManager.isGuardianAngelActive = true;
        // The flag is up by now, so without an indicator the card still counts and lacks only its
        // look.
        if (GameWindow.Current.towIndicator is not { } bar) return;
        bar.ShowGuardianAngelEffect();
        Keep(new Ending(bar.HideGuardianAngelEffect));
    }

    protected override void MakeEffectInactive() => CardsManager.isGuardianAngelActive = false;
}

/// <summary>Keeps the player's words from moving the rope.</summary>
public sealed class GuardianAngelBotEffect : BotEffect, IOpponentLook
{
    public IDisposable ShowOn(TugOfWarIndicator bar, float seconds)
    {
        bar.opponentTug.SetGuarded(true);
        return new Ending(() => bar.opponentTug.SetGuarded(false));
    }

    protected override void MakeEffectActive(float parameter) => Bot.isGuardianAngelActive = true;

    protected override void MakeEffectInactive() => Bot.isGuardianAngelActive = false;
}
