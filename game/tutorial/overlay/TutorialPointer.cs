using System.Numerics;

namespace Wordtug.Tutorials;

/// <summary>The hand that shows where to click and which way to drag. Its item stands on the finger's tip.</summary>
public sealed class TutorialPointer : FrameBehaviour
{
    private const float TapSeconds = 0.8f, TapDepth = 12, TouchLift = 0.25f;
    private const float PressSeconds = 0.6f, DragSeconds = 1, ReleaseSeconds = 0.4f, LiftedScale = 1.3f;

    // Beside a button's caption, at its lower corner: these shares of its size from the middle.
    private static readonly Vector2 corner = new(0.4f, -0.3f);

    /// <summary>Turned over to point downwards.</summary>
    public Placement handParent = null!;

    public Image handImage = null!;

    /// <summary>The hand while it presses, and while it does not.</summary>
    public Picture tappedSprite = null!, regularSprite = null!;

    private Func<Vector3> from = () => Vector3.Zero;
    private Func<Vector3>? to;
    private float seconds;

    public void Enable(bool enabled) => Item.IsActive = enabled;

    /// <param name="isDefault">The hand points upwards.</param>
    public void SetDirection(bool isDefault) => handParent.LocalAngles = new Vector3(0, 0, isDefault ? 0 : 180);

    /// <summary>Taps on an item, wherever that goes.</summary>
    /// <param name="isBeside">Leaves the item's middle free to be read.</param>
    public void ShowPoint(Placement target, bool isDefault = true, bool isBeside = false)
    {
        var middle = Owl.MiddleOf(target);
        var aside = isBeside ? new Vector3(corner * target.Size, 0) : Vector3.Zero;
        Begin(() => middle() + aside * Placement.WorldScale, null, isDefault);
    }

    /// <summary>Presses on one item, drags to the other and lets go, again and again.</summary>
    /// <param name="isBack">The hand jumps to the second item and, if it is shown, drags from there.</param>
    public void Animate(Placement pos1, Placement pos2, bool isBack = false)
    {
        if (!isBack) Begin(Owl.MiddleOf(pos1), Owl.MiddleOf(pos2), isDefault: true);
        else if (Item.IsActive) Animate(pos2, pos1);
        else Placement.Position = Owl.MiddleOf(pos2)();
    }

    protected override void OnLateFrame()
    {
        seconds += GameTime.Delta;
        if (to is null) ShowTap();
        else ShowDrag(to());
    }

    private static float Smooth(float share) => Math.Clamp(share, 0, 1) is var t ? t * t * (3 - 2 * t) : 0;

    private void Begin(Func<Vector3> start, Func<Vector3>? end, bool isDefault)
    {
        (from, to, seconds) = (start, end, 0);
        SetDirection(isDefault);
        Enable(true);
    }

    private void ShowTap()
    {
        var lift = (1 - MathF.Cos(2 * MathF.PI * seconds / TapSeconds)) / 2;
        handImage.Picture = lift < TouchLift ? tappedSprite : regularSprite;
        Place(from() - Vector3.UnitY * lift * TapDepth * Placement.WorldScale.Y, 1, Smooth(seconds / ReleaseSeconds));
    }

    private void ShowDrag(Vector3 end)
    {
        var now = seconds % (PressSeconds + DragSeconds + ReleaseSeconds);
        var (pressed, released) =
            (Smooth(now / PressSeconds), Smooth((now - PressSeconds - DragSeconds) / ReleaseSeconds));
        handImage.Picture = pressed == 1 && released == 0 ? tappedSprite : regularSprite;
        Place(Vector3.Lerp(from(), end, Smooth((now - PressSeconds) / DragSeconds)),
            float.Lerp(LiftedScale, 1, pressed - released), Math.Min(1, 3 * pressed) - released);
    }

    private void Place(Vector3 tip, float scale, float alpha)
    {
        Placement.Position = tip;
        handParent.LocalScale = new Vector3(scale);
        handImage.Alpha = alpha;
    }
}
