using System.Numerics;
using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>
/// One of the two tugs of a duel. Its places are those of its bow, counted from the middle in the direction in which it
/// pushes, so both sides move by the same code.
/// </summary>
public sealed class DuelTug : FrameBehaviour
{
    /// <summary>So long the bows stay pressed together before either gives way: the eye needs to see the hit.</summary>
    public const float ContactSeconds = 0.06f;

    /// <summary>From the start of a run-up until the other tug gives way.</summary>
    public const float RunUpSeconds = BackSeconds + ChargeSeconds + ContactSeconds;

    /// <summary>From the meeting of the bows until the one who shoves has arrived.</summary>
    public const float PushSeconds = 0.5f;

    private const float BackSeconds = 0.3f, ChargeSeconds = 0.14f, BowToMiddle = 118, FadeSeconds = 0.3f;

    /// <summary>The boat sails, and the hull in it rocks.</summary>
    public Placement boat = null!, hull = null!;

    public CaptainsTug helm = null!;
    public Image wake = null!;
    public Particles wakeSpray = null!, smoke = null!;

    public Placement swimmer = null!;
    public Image swimmerFace = null!;
    public SceneItem buoy = null!;
    public Particles splash = null!;

    public CanvasGroup frost = null!;
    public SceneItem angel = null!, glow = null!;

    private Tween? sailing, rocking;

    public float Place => boat.AnchoredPosition.X + BowToMiddle;

    /// <summary>Puts a captain at the helm and on a name board. A rival's tug is coral and faces left.</summary>
    public void Man(Duelist duelist, Label nameBoard, bool isRival)
    {
        nameBoard.SetText(duelist.NameKey);
        helm.Show(swimmerFace.Picture = AtlassedResourcesManager.Current.GetAvatarSprite(duelist.AvatarId));
        if (!isRival) return;
        helm.Repaint(ColorsManager.opponentBackground);
        Placement.LocalScale = new Vector3(-1, 1, 1);
    }

    public void Moor(float place) => boat.AnchoredPosition = At(place);

    /// <summary>Backs away from the other bow, and then charges at it.</summary>
    public void RunUp(float place, float distance)
    {
        smoke.Play();
        Sail(new Sequence()
            .Append(Way(place - distance, BackSeconds).Ease(Easing.InOutSine))
            .Call(() => Charge(place, ChargeSeconds)));
        Rock((-4, BackSeconds));
    }

    /// <summary>Speeds up until the bow is pressed against one that lies at a place.</summary>
    public void Charge(float place, float seconds)
    {
        // A lifted bow falls short of its place.
        const float Reach = 12;
        Sail(Way(place + Reach, seconds).Ease(Easing.InQuad));
        Rock((5, seconds));
        Churn(seconds);
    }

    /// <summary>Drives on at full steam, and comes to rest at a place.</summary>
    public void Push(float place)
    {
        Sail(Way(place, PushSeconds).Ease(Easing.OutCubic));
        Rock((-3, 0.25f), (1.5f, 0.45f), (0, 0.35f));
        Churn(PushSeconds / 2);
    }

    /// <summary>Is knocked back beyond a place with its bow in the air, and drifts up to it again.</summary>
    public void Recoil(float place)
    {
        const float Overshoot = 30;
        Sail(new Sequence()
            .Append(Way(place - Overshoot, PushSeconds).Ease(Easing.OutCubic))
            .Append(Way(place, 0.4f).Ease(Easing.InOutSine)));
        Rock((11, 0.16f), (-6, 0.3f), (2.5f, 0.3f), (0, 0.3f));
        Hop(helm.face.Item, 14, 0.3f);
        Hop(helm.wornCap, 40, 0.45f);
    }

    /// <summary>Lets the captain jump for joy.</summary>
    public void Cheer()
    {
        const float Seconds = 0.32f;
        Hop(helm.face.Item, 10, Seconds);
        Hop(helm.wornCap, 22, Seconds);
    }

    /// <summary>Is knocked away from under its captain, who lands in the water at a place.</summary>
    public void Capsize(float place)
    {
        const float Away = 900, Height = 105, FlightSeconds = 0.75f;
        var landing = swimmer.AnchoredPosition with { X = place };
        swimmer.Position = helm.face.Placement.Position;
        (swimmer.Item.IsActive, helm.face.Item.IsActive) = (true, false);
        Sail(Way(-Away, 1.3f).Ease(Easing.OutQuad));
        Rock((28, 0.2f), (-10, 0.5f));
        Hop(helm.wornCap, 90, FlightSeconds);
        swimmerFace.Placement.TurnBy(new Vector3(0, 0, 360), FlightSeconds).Ease(Easing.Linear);
        swimmer.JumpTo(landing, Height, 1, FlightSeconds).Then(Swim);
    }

    public void SetFrozen(bool isFrozen)
    {
        frost.StopTweens();
        frost.FadeTo(isFrozen ? 1 : 0, FadeSeconds);
    }

    /// <summary>Shows the guardian angel and its turning glow, or lets them go.</summary>
    public void SetGuarded(bool isGuarded)
    {
        const float TurnSeconds = 6;
        foreach (var part in (SceneItem[])[angel, glow]) part.SetShown(isGuarded);
        if (isGuarded) glow.Placement.TurnBy(new Vector3(0, 0, -360), TurnSeconds).Ease(Easing.Linear).Loop();
    }

    private static void Hop(SceneItem part, float height, float seconds)
    {
        part.StopTweens(complete: true);
        part.Placement.JumpTo(part.Placement.AnchoredPosition, height, 1, seconds);
    }

    private Vector2 At(float place) => boat.AnchoredPosition with { X = place - BowToMiddle };

    private Tween Way(float place, float seconds) => boat.MoveAnchoredTo(At(place), seconds);

    private void Sail(Tween way)
    {
        sailing?.Stop();
        sailing = way;
    }

    // Positive degrees lift the bow.
    private void Rock(params ReadOnlySpan<(float Degrees, float Seconds)> swings)
    {
        rocking?.Stop();
        var all = new Sequence();
        foreach (var (degrees, seconds) in swings)
            all.Append(hull.TurnTo(new Vector3(0, 0, degrees), seconds).Ease(Easing.InOutSine));
        rocking = all;
    }

    private void Churn(float seconds)
    {
        wake.Item.StopTweens();
        if (wake.Color.a == 0) wake.Placement.LocalScale = new Vector3(0.3f);
        wake.Color = Color.White;
        new Sequence()
            .Append(wake.Placement.ScaleTo(1, seconds))
            .Append(wake.FadeTo(0, FadeSeconds))
            .Join(wake.Placement.ScaleTo(new Vector3(1.2f, 0.4f, 1), FadeSeconds));
        wakeSpray.Play();
    }

    private void Swim()
    {
        const float Dip = 22;
        Core.Audio.Play("overboard");
        splash.Play();
        buoy.SpringUp();
        swimmer.Punch(new Vector3(0, -Dip, 0), 1.6f, vibrato: 3, elasticity: 0.5f);
    }
}
