/*
 * Answers attacks with a shield that may fail: Meet compares the caller's roll with a chance, and
 * the attack is blocked or lands, but is never reflected. The player's shield also plays a sound
 * and a sign for either outcome, while the bot's only gives the verdict.
 */
using Trelvane;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>Blocks attacks, in as many cases of a hundred as the parameter tells.</summary>
public sealed class ShieldEffect : CardEffect, IShield
{
    private readonly ShieldEffectIndicator indicator = GameWindow.Current.shieldEffectIndicator;
    /// <summary>
    /// Holds the current card's value until activation replaces it, so Meet does not depend on
    /// activation for its chance.
    /// </summary>
    private float chance = PlayerCards.GetCurrentCardParameter("Shield");

    public bool StopsEveryAttack => false;

    public AttackFate Meet(float roll)
    {
        // The comparison is strict: at a chance of 0 a roll of 0 still lands.
        var holds = roll < chance;
        Core.Audio.Play(holds ? "blockSuccess" : "blockFail");
        if (holds) indicator.PlayDeflectEffect();
        else indicator.ShieldDeflectFailEffect();
        return holds ? AttackFate.Blocked : AttackFate.Lands;
    }

    protected override void MakeEffectActive(float parameter)
    {
        base.MakeEffectActive(parameter);
        chance = parameter;
        Loop("blockLoop");
        indicator.ShowShield();
        CardsManager.isShieldActive = true;
    }

    protected override void MakeEffectInactive()
    {
        CardsManager.isShieldActive = false;
        indicator.HideShield();
    }
}

/// <summary>Blocks most of the player's attacks.</summary>
public sealed class ShieldBotEffect : BotEffect, IShield
{
    public bool StopsEveryAttack => false;

    public AttackFate Meet(float roll) => roll < ShieldChance ? AttackFate.Blocked : AttackFate.Lands;

    protected override void MakeEffectActive(float parameter) => Bot.isShieldActive = true;

    protected override void MakeEffectInactive() => Bot.isShieldActive = false;
}
