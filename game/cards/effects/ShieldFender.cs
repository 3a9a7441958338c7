using System.Numerics;

namespace Wordtug.Cards;

/// <summary>A fender of rope around the board, and the emblem that rises against an attack.</summary>
public sealed class ShieldFender : EffectOverlay
{
    private const float RiseSeconds = 0.2f, ShownSeconds = 0.55f, GoneSeconds = 0.35f, BigScale = 1.5f;
    private const float SlackScale = 1.12f;

    public Placement fender = null!;
    public Image emblem = null!;

    /// <summary>Lays the fender of a blueprint around the board.</summary>
    public static ShieldFender Tighten(string blueprint)
    {
        var shield = OnBoard<ShieldFender>(blueprint);
        shield.fender.LocalScale = new Vector3(SlackScale);
        shield.fender.ScaleTo(1, shield.appearSeconds).Ease(Easing.OutBack);
        shield.RaiseEmblem();
        return shield;
    }

    /// <summary>Any twinkling ends, and the fender goes slack and fades.</summary>
    public void Slacken()
    {
        if (IsDestroyed) return;
        foreach (var twinkle in Item.GetAll<Particles>()) twinkle.Stop();
        fender.StopTweens();
        fender.ScaleTo(SlackScale, vanishSeconds).Ease(Easing.InQuad);
        Dispose();
    }

    public void StandFirm() =>
        RaiseEmblem().Then(() => emblem.Placement.PunchScale(new Vector3(0.25f), ShownSeconds - RiseSeconds));

    public void Topple() =>
        RaiseEmblem().Then(() => emblem.Placement.TurnTo(new Vector3(0, 0, 80), ShownSeconds).Ease(Easing.InBack));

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
