using System.Collections;
using System.Numerics;

namespace Wordtug.Screens;

/// <summary>
/// A boss on the map. It blinks, a world's last one also looks around, and once beaten it snores. While this is off,
/// the figure keeps still.
/// </summary>
public sealed class BossAnimator : FrameBehaviour
{
    private const float GlanceSeconds = 0.7f, BeforeBlink = 0.3f, AfterBlink = 0.5f, StareSeconds = 0.8f;

    // Where the pupils go, seen from their rest: two glances between two blinks.
    private static readonly Vector2[] glances = [new(0, 0), new(-5, 0), new(2, 8), new(-2, -1), new(3, -7)];

    public bool isFinalBoss;

    /// <summary>Rises from a sleeping boss.</summary>
    public Particles snore = null!;

    private BossFigure? figure;

    public void Show(string worldID)
    {
        figure = BossFigure.Build(AtlassedResourcesManager.Current.GetWorldBosses(worldID).Boss, Placement);
        if (figure is null) return;
        figure.StopBlinking();
        snore.Item.SiblingIndex = figure.Item.SiblingIndex;
        if (IsWorking) OnActivated();
    }

    public void FallAsleep()
    {
        figure?.FallAsleep();
        snore.Item.IsActive = true;
        StopAllRoutines();
    }

    public void Wear(Material material)
    {
        foreach (var image in figure?.Item.GetAll<Image>(alsoInactive: true) ?? []) image.Material = material;
    }

    protected override void OnActivated()
    {
        if (figure is not { IsAsleep: false }) return;
        StartRoutine(isFinalBoss ? LookAround(figure) : Blink(figure));
    }

    private static IEnumerator LookAround(BossFigure figure)
    {
        var eyes = figure.eyes.Placement;
        var rest = eyes.AnchoredPosition;
        for (var glance = 0; ; glance = (glance + 1) % glances.Length)
        {
            eyes.StopTweens();
            eyes.MoveAnchoredTo(rest + glances[glance], GlanceSeconds).InRealTime();
            var blinks = glance % 2 == 0;
            yield return Wait.RealSeconds(blinks ? BeforeBlink : StareSeconds);
            if (!blinks) continue;
            yield return figure.BlinkOnce();
            yield return Wait.RealSeconds(AfterBlink);
        }
    }

    private static IEnumerator Blink(BossFigure figure)
    {
        while (true)
        {
            yield return Wait.Seconds(Dice.Looks.Range(0, 0.5f));
            yield return figure.BlinkOnce();
            yield return Wait.RealSeconds(Dice.Looks.Range(0.9f, 1.2f));
        }
    }
}
