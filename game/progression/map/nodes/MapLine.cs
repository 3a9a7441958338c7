using System.Collections;
using System.Numerics;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The way from a level to one that requires it: dots at first, and a rope once the level is won.</summary>
public sealed class MapLine : FrameBehaviour
{
    // The rope waits for the stars; it is in more of a hurry when a challenge or a boss is next.
    private const float DelayBeforeClassic = 2.8f, DelayBeforeOthers = 1.75f;

    // Of the rope's growth: by then the dots have the colour of the world.
    private const float FadingShare = 1f / 3;

    public Line lockedLine = null!, unlockedLine = null!;
    public float translationTime = 1;

    /// <summary>The seconds of the dots' pulse, and their thickness at rest and at its peak.</summary>
    public float plumpTime = 0.5f, baseLockedSize = 14, plumpedSize = 20;

    /// <summary>The rope's thickness.</summary>
    public float baseUnlockedSize = 24;

    private readonly RoutineGroup steps = new();   // not the component's own: those end when it is culled
    private Vector2[] way = [];
    private Phase phase;
    private float mapLineDelay;

    private enum Phase { Dotted, Awaited, Growing, Laid }

    public event Action? BeganToGrow;
    public event Action? Arrived;

    public string requiredWorldNodeID { get; private set; } = "";

    public string targetWorldNodeID { get; private set; } = "";

    /// <summary>The required level is won, but the rope has not reached the target yet.</summary>
    public bool IsAwaited => phase is Phase.Awaited or Phase.Growing;

    public bool IsGrowing => phase == Phase.Growing;

    public Vector2 Middle => way[way.Length / 2];

    /// <param name="points">From the required node to the target.</param>
    public void Initialize(StoryPathNode required, StoryPathNode target, Vector2[] points)
    {
        UntilDestroyed.Add(steps);
        (requiredWorldNodeID, targetWorldNodeID, way) = (required.identifier, target.identifier, points);
        mapLineDelay = target.level.levelType == LevelType.Classic ? DelayBeforeClassic : DelayBeforeOthers;
        phase = required.IsCompleted ? Phase.Laid : required.CanBeCompleted ? Phase.Awaited : Phase.Dotted;
        lockedLine.points = [.. way];
        SetLocked(baseLockedSize);
        SetUnlocked(baseUnlockedSize);
        lockedLine.Redraw();
        Lay(phase == Phase.Laid ? 1 : 0);
    }

    public void AnimateLine()
    {
        phase = Phase.Growing;
        steps.Start(AnimateLineTranslation());
    }

    /// <summary>Lets the dots swell and shrink once.</summary>
    public IEnumerator PlumpEnumerator()
    {
        for (var elapsed = 0f; elapsed < plumpTime; elapsed += GameTime.Delta)
        {
            SetLocked(float.Lerp(plumpedSize, baseLockedSize, Math.Abs(2 * elapsed / plumpTime - 1)));
            yield return null;
        }
        SetLocked(baseLockedSize);
    }

    public void SetColor(Color color) => lockedLine.Color = color;

    public void SetLocked(float size) => lockedLine.Thickness = size;

    public void SetUnlocked(float size) => unlockedLine.Thickness = size;

    public void EnableLockedLine(bool enabled) => lockedLine.Item.IsActive = enabled;

    public void EnableUnlockedLine(bool enabled) => unlockedLine.Item.IsActive = enabled;

    private IEnumerator AnimateLineTranslation()
    {
        yield return Wait.RealSeconds(mapLineDelay);
        BeganToGrow?.Invoke();
        lockedLine.ColorTo(ColorsManager.nodeOverlay, translationTime * FadingShare).Ease(Easing.Linear);
        Motion.Number(0, 1, translationTime, Lay).Ease(Easing.InOutQuad).OwnedBy(this).Then(Arrive);
    }

    private void Arrive()
    {
        phase = Phase.Laid;
        Arrived?.Invoke();
    }

    private void Lay(float share)
    {
        var reach = share * (way.Length - 1);
        var whole = Math.Min((int)reach, way.Length - 2);
        unlockedLine.points.Clear();
        unlockedLine.points.AddRange(way.AsSpan(0, whole + 1));
        unlockedLine.points.Add(Vector2.Lerp(way[whole], way[whole + 1], reach - whole));
        unlockedLine.Redraw();
        EnableUnlockedLine(share > 0);
        EnableLockedLine(share < 1);
    }
}
