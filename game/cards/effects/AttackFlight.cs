using System.Numerics;

namespace Wordtug.Cards;

/// <summary>An attack on its way from the rival to the board: it bursts there, drops off or flies back.</summary>
public sealed class AttackFlight : EffectOverlay
{
    private const float FlightSeconds = 0.3f, AfterSeconds = 0.5f;
    private const float FarScale = 0.3f, NearScale = 0.6f, HitScale = 0.8f;

    public Image icon = null!;

    /// <summary>Where it hits the board, where a shield stops it, and where it drops to then.</summary>
    public Placement target = null!, guard = null!, ground = null!;

    public static void Play(Card attack, AttackFate fate)
    {
        var flight = OnScreen<AttackFlight>("AttackFlight");
        flight.Fly(attack, fate);
        flight.Dispose();
    }

    private void Fly(Card attack, AttackFate fate)
    {
        var (body, rival) = (icon.Placement, icon.Placement.Position);
        icon.Picture = attack.mediumSprite;
        body.LocalScale = new Vector3(FarScale);
        body.ScaleTo(fate == AttackFate.Lands ? HitScale : NearScale, FlightSeconds).Ease(Easing.InQuad);
        body.MoveTo((fate == AttackFate.Lands ? target : guard).Position, FlightSeconds).Ease(Easing.InQuad).Then(() =>
        {
            if (fate == AttackFate.Lands)
            {
                body.ScaleTo(1, AfterSeconds).Ease(Easing.OutExpo);
                return;
            }
            body.TurnBy(new Vector3(0, 0, -400), AfterSeconds);
            body.ScaleTo(FarScale, AfterSeconds);
            if (fate == AttackFate.Reflected) body.MoveTo(rival, AfterSeconds);
            else body.JumpTo(ground.AnchoredPosition, height: 260, jumps: 1, AfterSeconds);
        });
    }
}
