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

    private const int Steps = 16;

    public Line lockedLine = null!, unlockedLine = null!;
    public float translationTime = 1;

    /// <summary>The seconds of the dots' pulse, and their thickness at rest and at its peak.</summary>
    public float plumpTime = 0.5f, baseLockedSize = 14, plumpedSize = 20;

    /// <summary>The rope's thickness.</summary>
    public float baseUnlockedSize = 24;

    /// <summary>The width of a fairway under dots and rope; 0 leaves the sea bare.</summary>
    public float backgroundSize;

    private readonly RoutineGroup steps = new();   // not the component's own: those end when it is culled
    private Line? backgroundLine;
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

    /// <summary>The levels before and after its ends, round which the way bends; without them it is straight.</summary>
    public (Vector2 Before, Vector2 After)? Neighbours { get; set; }

    /// <param name="isCompleted">The map has shown the win of the required level, so the rope lies already.</param>
    public void Initialize(string requiredID, string targetID, bool isCompleted)
    {
        UntilDestroyed.Add(steps);
        UntilDestroyed.Add(() => backgroundLine?.Item.Destroy());
        (requiredWorldNodeID, targetWorldNodeID) = (requiredID, targetID);
        var story = StoryPathConfig.Instance;
        var isBeforeClassic = story.GetStoryPathNode(targetID).level.levelType == LevelType.Classic;
        mapLineDelay = isBeforeClassic ? DelayBeforeClassic : DelayBeforeOthers;
        phase = isCompleted ? Phase.Laid
            : story.GetStoryPathNode(requiredID).CanBeCompleted ? Phase.Awaited : Phase.Dotted;
        SetLocked(baseLockedSize);
        SetUnlocked(baseUnlockedSize);
        SetBackground(backgroundSize);
    }

    public void SetPosition(Vector2 target, Vector2 required)
    {
        var (before, after) = Neighbours ?? (required, target);
        way =
        [
            .. Enumerable.Range(0, Steps + 1)
                .Select(step => Spline.Between(before, required, target, after, (float)step / Steps)),
        ];
        Trace(lockedLine);
        if (backgroundLine is not null) Trace(backgroundLine);
        Lay(phase == Phase.Laid ? 1 : 0);
    }

    public void AnimateLine(Vector2 start, Vector2 target) => steps.Start(AnimateLineTranslation(start, target));

    /// <summary>Lets the rope grow from one place to the other, after the stars have had their time.</summary>
    public IEnumerator AnimateLineTranslation(Vector2 start, Vector2 target)
    {
        phase = Phase.Growing;
        SetPosition(target, start);
        yield return Wait.RealSeconds(mapLineDelay);
        BeganToGrow?.Invoke();
        lockedLine.ColorTo(ColorsManager.nodeOverlay, translationTime * FadingShare).Ease(Easing.Linear);
        for (var elapsed = 0f; elapsed < translationTime;)
        {
            yield return Wait.FixedStep;
            elapsed += GameTime.FixedStep;
            Lay(Math.Min(1, elapsed / translationTime));
        }
        phase = Phase.Laid;
        Arrived?.Invoke();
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

    /// <summary>Lays a fairway of this width under all ways of the world, or takes it away for 0.</summary>
    public void SetBackground(float size)
    {
        backgroundLine?.Item.Destroy();
        backgroundLine = null;
        if (size <= 0 || Item.GetAbove<World>() is not { } world) return;
        backgroundLine = new SceneItem($"{Item.Name}Background", world.mapLinesBottomParent).Add<Line>();
        (backgroundLine.Thickness, backgroundLine.Color) = (size, ColorsManager.lineBackground);
        Trace(backgroundLine);
    }

    public void EnableLockedLine(bool enabled) => lockedLine.Item.IsActive = enabled;

    public void EnableUnlockedLine(bool enabled) => unlockedLine.Item.IsActive = enabled;

    protected override void OnActivated() => backgroundLine?.Item.IsActive = true;

    protected override void OnDeactivated() => backgroundLine?.Item.IsActive = false;

    private void Trace(Line line)
    {
        line.points = [.. way];
        line.Redraw();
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
