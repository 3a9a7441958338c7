using System.Numerics;
using Trelvane;

namespace Wordtug.Cards;

/// <summary>Blocks attacks, in as many cases of a hundred as the parameter tells.</summary>
public sealed class ShieldEffect : CardEffect, IShield
{
    private ShieldEffectIndicator? indicator;
    private float chance;

    public bool StopsEveryAttack => false;

    public AttackFate Meet(float roll)
    {
        var holds = roll < chance;
        Core.Audio.Play(holds ? "blockSuccess" : "blockFail");
        if (holds) indicator?.PlayDeflectEffect();
        else indicator?.ShieldDeflectFailEffect();
        return holds ? AttackFate.Blocked : AttackFate.Lands;
    }

    protected override void MakeEffectActive(float parameter)
    {
        base.MakeEffectActive(parameter);
        chance = parameter;
        Loop("blockLoop");
        indicator = ShieldEffectIndicator.ShowShield();
    }

    protected override void MakeEffectInactive() => indicator?.HideShield();
}

/// <summary>Blocks most of the player's attacks.</summary>
public sealed class ShieldBotEffect : BotEffect, IShield
{
    public bool StopsEveryAttack => false;

    public AttackFate Meet(float roll) => roll < ShieldChance ? AttackFate.Blocked : AttackFate.Lands;

    protected override void MakeEffectActive(float parameter) { }
}

/// <summary>A fender of rope around the board, and the emblem that rises against an attack.</summary>
public sealed class ShieldEffectIndicator : EffectOverlay
{
    private const float RiseSeconds = 0.2f, ShownSeconds = 0.55f, GoneSeconds = 0.35f, BigScale = 1.5f;
    private const float SlackScale = 1.12f;

    public Placement fender = null!;
    public Image emblem = null!;

    public static ShieldEffectIndicator ShowShield() => Tighten("Shield");

    public static ShieldEffectIndicator ShowMagicShield() => Tighten("MagicShield");

    /// <summary>The fender goes slack and fades.</summary>
    public void HideShield()
    {
        if (IsDestroyed) return;
        fender.StopTweens();
        fender.ScaleTo(SlackScale, vanishSeconds).Ease(Easing.InQuad);
        Dispose();
    }

    /// <summary>The twinkling ends, and the fender goes like any other.</summary>
    public void HideMagicShield()
    {
        if (IsDestroyed) return;
        foreach (var twinkle in Item.GetAll<Particles>()) twinkle.Stop();
        HideShield();
    }

    /// <summary>The emblem stands firm.</summary>
    public void PlayDeflectEffect() =>
        RaiseEmblem().Then(() => emblem.Placement.PunchScale(new Vector3(0.25f), ShownSeconds - RiseSeconds));

    /// <summary>The emblem topples.</summary>
    public void ShieldDeflectFailEffect() =>
        RaiseEmblem().Then(() => emblem.Placement.TurnTo(new Vector3(0, 0, 80), ShownSeconds).Ease(Easing.InBack));

    private static ShieldEffectIndicator Tighten(string blueprint)
    {
        var shield = OnBoard<ShieldEffectIndicator>(blueprint);
        shield.fender.LocalScale = new Vector3(SlackScale);
        shield.fender.ScaleTo(1, shield.appearSeconds).Ease(Easing.OutBack);
        shield.RaiseEmblem();
        return shield;
    }

    private Tween RaiseEmblem()
    {
        emblem.StopTweens();
        emblem.Placement.StopTweens();
        (emblem.Color, emblem.Placement.LocalAngles) = (Color.White, Vector3.Zero);
        emblem.Placement.LocalScale = new Vector3(BigScale);
        emblem.FadeTo(0, GoneSeconds).After(ShownSeconds);
        return emblem.Placement.ScaleTo(1, RiseSeconds);
    }
}
