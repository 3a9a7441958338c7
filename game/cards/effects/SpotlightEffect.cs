using System.Collections;
using System.Numerics;
using Trelvane;
using Wordtug.Screens;
using Wordtug.Tutorials;

namespace Wordtug.Cards;

/// <summary>Night falls, but for the rival's headlamp. A larger parameter gives a larger and slower light.</summary>
public sealed class SpotlightEffect : CardEffect
{
    protected override void MakeEffectActive(float parameter)
    {
        base.MakeEffectActive(parameter);
        Loop("spotlightLoop");
        if (AdditionalCanvas.Instance.spotlightDimmer is not { } dimmer) return;
        dimmer.TurnOn(parameter);
        Keep(new Ending(dimmer.TurnOff));
    }
}

/// <summary>The night over the round, with a hole where the beam of a lamp ends.</summary>
public sealed class SpotlightDimmer : EffectOverlay, ISampled
{
    private const float StandingParameter = 6;

    // The lamp is lit before the night falls.
    private const float DuskDelay = 0.2f;

    public Dusk night = null!;
    public CanvasGroup darkness = null!;
    public Placement lamp = null!;

    public SpotlightIndicator spotlightIndicator = null!;

    private readonly Material spotlightMaterial = new("Holes");
    private readonly float[] initPos = [0, 0], dimmRadius = [0];
    private Routine? playEnumerator;

    /// <summary>Lets night fall over the round, and the light wander.</summary>
    public void TurnOn(float parameter)
    {
        playEnumerator?.Stop();
        darkness.StopTweens();
        if (!Item.IsActive) darkness.Alpha = 0;
        night.HalfLit = GameWindow.Current.wordList.Plates;
        Appear();
        darkness.FadeTo(1, appearSeconds).After(DuskDelay);
        spotlightIndicator.Enable(true, parameter);
        playEnumerator = Run(Wander(parameter));
    }

    /// <summary>The light stands still while the night lifts.</summary>
    public void TurnOff()
    {
        playEnumerator?.Stop();
        spotlightIndicator.Enable(false);
        Vanish();
    }

    void ISampled.ShowSample() => Shine(new Vector2(-0.06f, -0.03f), 0.16f);

    protected override void OnCreated() => night.Material = spotlightMaterial;

    private static float Swing(float from, float to, float angle) => float.Lerp(from, to, MathF.Sin(angle) / 2 + 0.5f);

    private IEnumerator Wander(float parameter)
    {
        var rival = GameWindow.Current.towIndicator?.opponentTug.helm.face.Placement;
        var speed = StandingParameter - parameter;
        for (var seconds = Dice.Looks.Range(0, 2 * MathF.Tau); ; seconds += GameTime.Delta)
        {
            var place = new Vector2(Swing(-0.18f, 0.18f, seconds * speed), Swing(-0.28f, 0.2f, seconds * speed * 1.5f));
            if (rival is not null) lamp.Position = rival.ToWorld(new Vector3(0, rival.Rect.Max.Y, 0));
            Shine(place, parameter * SpotlightIndicator.RadiusEachUnit * Swing(0.975f, 1.025f, 2 * seconds));
            yield return null;
        }
    }

    // Both are shares of the screen's height; the place counts from its middle.
    private void Shine(Vector2 place, float radius)
    {
        var (hole, height) = (spotlightIndicator.Placement, Placement.Size.Y);
        hole.Size = new Vector2(2 * radius * height);
        spotlightIndicator.SetPosition(place * height);
        Core.UI.Camera.WorldToView(hole.Position).CopyTo(initPos);
        dimmRadius[0] = radius;
        spotlightMaterial.Set("_Hole0", initPos);
        spotlightMaterial.Set("_Hole0R", dimmRadius);
    }
}
