/*
 * Answers attacks with a shield that lets none land: Meet compares the caller's roll with a chance
 * and either reflects or blocks. Activation raises a flag for the side concerned, and the end of
 * the effect lowers it.
 */
using Trelvane;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>Stops every attack, and sends back as many in a hundred as the parameter tells.</summary>
public sealed class MagicShieldEffect : CardEffect, IShield
{
    private readonly ShieldEffectIndicator indicator = GameWindow.Current.shieldEffectIndicator;
    /// <summary>
    /// Read at construction, so that Meet has a chance to compare with even before activation,
    /// which overwrites it with its own parameter.
    /// </summary>
    private float chance = PlayerCards.GetCurrentCardParameter("MagicShield");

    public bool StopsEveryAttack => true;

    public AttackFate Meet(float roll)
    {
        // A roll equal to the chance only blocks: at 30, a roll of 29 reflects and 30 does not.
        var reflects = roll < chance;
        Core.Audio.Play(reflects ? "magicShieldSuccess" : "magicShieldFail");
        indicator.PlayDeflectEffect();
        return reflects ? AttackFate.Reflected : AttackFate.Blocked;
    }

    protected override void MakeEffectActive(float parameter)
    {
        base.MakeEffectActive(parameter);
        chance = parameter;
        Loop("magicShieldLoop");
        indicator.ShowMagicShield();
        CardsManager.isMagicShieldActive = true;
    }

    protected override void MakeEffectInactive()
    {
        CardsManager.isMagicShieldActive = false;
        indicator.HideMagicShield();
    }
}

/// <summary>Stops every attack of the player's, and sends most of them back.</summary>
public sealed class MagicShieldBotEffect : BotEffect, IShield
{
    public bool StopsEveryAttack => true;

    public AttackFate Meet(float roll) => roll < ShieldChance ? AttackFate.Reflected : AttackFate.Blocked;

    protected override void MakeEffectActive(float parameter) => Bot.isMagicShieldActive = true;

    protected override void MakeEffectInactive() => Bot.isMagicShieldActive = false;
}
