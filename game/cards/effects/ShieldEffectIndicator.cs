namespace Wordtug.Cards;

/// <summary>Shows the player's two shields, and how they answer an attack.</summary>
public sealed class ShieldEffectIndicator : FrameBehaviour
{
    private ShieldFender? shield, magicShield;

    public void ShowShield() => Replace(ref shield, ShieldFender.Tighten("Shield"));

    public void HideShield() => Replace(ref shield, null);

    public void ShowMagicShield() => Replace(ref magicShield, ShieldFender.Tighten("MagicShield"));

    public void HideMagicShield() => Replace(ref magicShield, null);

    /// <summary>An attack meets the magic shield first.</summary>
    public void PlayDeflectEffect() => (magicShield ?? shield)?.StandFirm();

    public void ShieldDeflectFailEffect() => shield?.Topple();

    private static void Replace(ref ShieldFender? shown, ShieldFender? next)
    {
        shown?.Slacken();
        shown = next;
    }
}
