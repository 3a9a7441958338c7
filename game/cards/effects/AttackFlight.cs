using System.Numerics;

namespace Wordtug.Cards;

/// <summary>An attack on its way from the rival to the board: it bursts there, drops off or flies back.</summary>
public sealed class AttackFlight : EffectOverlay
{
    private const float FlightSeconds = 0.3f, AfterSeconds = 0.5f, SmallScale = 0.3f;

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
        body.LocalScale = new Vector3(SmallScale);
        body.ScaleTo(fate == AttackFate.Lands ? 1 : 0.6f, FlightSeconds).Ease(Easing.InQuad);
        body.MoveTo((fate == AttackFate.Lands ? target : guard).Position, FlightSeconds).Ease(Easing.InQuad).Then(() =>
        {
            if (fate == AttackFate.Lands)
            {
                body.ScaleTo(1.5f, AfterSeconds).Ease(Easing.OutExpo);
                return;
            }
            body.TurnBy(new Vector3(0, 0, -400), AfterSeconds);
            body.ScaleTo(SmallScale, AfterSeconds);
            if (fate == AttackFate.Reflected) body.MoveTo(rival, AfterSeconds);
            else body.JumpTo(ground.AnchoredPosition, height: 260, jumps: 1, AfterSeconds);
        });
    }
}
