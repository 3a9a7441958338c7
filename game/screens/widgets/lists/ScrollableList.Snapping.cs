namespace Wordtug.Screens;

// Following the finger and the wheel, and coming to rest on whole elements.
public partial class ScrollableList : IPotentialDrag, IBeginDrag, IEndDrag, IScroll
{
    // In elements a second: a faster list coasts, a slower one snaps.
    private const float CoastingSpeed = 2;

    // Times the scroll view's deceleration rate: a finger that is slower when it lifts has not swiped.
    private const float StillFinger = 6;

    /// <summary>A slow swipe goes on to the next element, however short it was.</summary>
    public bool swipeToSnap;

    /// <summary>In elements a second.</summary>
    public float scrollingSpeed = 1, snapingSpeed = 1;

    private Phase phase;
    private (float Travel, float Speed) snap;
    private PointerEvent? finger;
    private bool roundedSnap, swiping;
    private float wheelSteps;

    /// <summary>The player has begun to move the list.</summary>
    public event Action? ListSwiped;

    // A free list rests or coasts.
    private enum Phase { Free, Pressed, Dragged, Snapping }

    /// <summary>Neither finger nor wheel move the list; code still does.</summary>
    public bool blockSwiping
    {
        get;
        set
        {
            field = value;
            if (initiated) Enter(phase);
        }
    }

    public float velocity => Along(View.Velocity);

    private bool IsContentOutOfBounds => Math.Abs(Travel - WithinEnds(Travel)) > Slack;

    private bool IsSlow => Math.Abs(velocity) < CoastingSpeed * singleElementSize;

    public void OnPotentialDrag(PointerEvent pointer)
    {
        if (!blockSwiping && phase == Phase.Free) Enter(Phase.Pressed);
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (blockSwiping || pointer.Button != 0) return;
        (finger, roundedSnap, swiping) = (pointer, swipeToSnap, false);
        Enter(Phase.Dragged);
        View.OnBeginDrag(pointer);   // it was switched off if the list was snapping
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (phase != Phase.Dragged) return;
        Enter(Phase.Free);
        if (Math.Abs(velocity) < View.decelerationRate * StillFinger) roundedSnap = false;
        if (IsSlow) SnapContent();
    }

    public void OnScroll(PointerEvent pointer)
    {
        if (blockSwiping || !initiated || phase == Phase.Dragged) return;
        wheelSteps -= pointer.Scroll.Y + pointer.Scroll.X;   // a touchpad sends parts of a step
        var rows = MathF.Truncate(wheelSteps);
        if (rows == 0) return;
        wheelSteps -= rows;
        var from = MathF.Round((phase == Phase.Snapping ? snap.Travel : Travel) / singleElementSize);
        ListSwiped?.Invoke();
        StartSnaping(WithinEnds((from + rows) * singleElementSize), scrollingSpeed);
    }

    private void Enter(Phase next)
    {
        phase = next;
        View.IsOn = next != Phase.Snapping && !blockSwiping;
    }

    private void OnValueChanged()
    {
        Travel = Travel;   // folds the content when that is due
        Recycle();
        AdjustElements();
        if (!swiping)
        {
            swiping = true;
            ListSwiped?.Invoke();
        }
        if (views.Count < 2) return;
        if (!IsSlow) roundedSnap = false;
        else if (phase == Phase.Free) SnapContent();
    }

    private void SnapContent()
    {
        if (IsContentOutOfBounds) return;   // the scroll view pulls it back
        var rows = RoundSnap(Travel / singleElementSize);
        StartSnaping(WithinEnds(rows * singleElementSize), roundedSnap ? scrollingSpeed : snapingSpeed);
    }

    private float RoundSnap(float rows) => (roundedSnap ? -Forward * velocity : 0) switch
    {
        > 0 => MathF.Ceiling(rows),
        < 0 => MathF.Floor(rows),
        _ => MathF.Round(rows),
    };

    private float WithinEnds(float travel) => loop ? travel : Math.Clamp(travel, 0, LongestTravel);

    private void StartSnaping(float travel, float elementsPerSecond)
    {
        snap = (travel, elementsPerSecond * singleElementSize);
        View.Velocity = default;
        if (travel == Travel) StopSnaping();
        else Enter(Phase.Snapping);
    }

    private void StopSnaping()
    {
        swiping = roundedSnap = false;
        Enter(Phase.Free);
    }

    private void Move()
    {
        if (phase == Phase.Pressed && !Stage.Current.Input.IsPointerDown)
        {
            Enter(Phase.Free);
            SnapContent();   // the press has stopped a coasting list
        }
        if (phase != Phase.Snapping) return;
        var (left, way) = (snap.Travel - Travel, snap.Speed * GameTime.Delta);
        var arrives = Math.Abs(left) <= way;
        Travel = arrives ? snap.Travel : Travel + MathF.CopySign(way, left);
        if (arrives) StopSnaping();
    }
}
