using System.Collections;

namespace Wordtug.Engine;

/// <summary>
/// Lets something without a <see cref="PlateLook"/> grow a little while the pointer is a hand over it, and give way to
/// a press.
/// </summary>
public sealed class HoverSwell : FrameBehaviour, IPointerEnter, IPointerExit
{
    /// <summary>What grows, if not the whole item.</summary>
    public Placement? target;

    public float scale = 1.08f, seconds = 0.08f;

    private bool isUnderPointer;
    private Routine? following;

    private Placement Target => target ?? Placement;

    public void OnPointerEnter(PointerEvent pointer)
    {
        isUnderPointer = true;
        StopRoutine(following);
        following = StartRoutine(Follow());
    }

    public void OnPointerExit(PointerEvent pointer) => isUnderPointer = false;

    protected override void OnDeactivated() => (isUnderPointer, Target.Swell) = (false, 1);

    // Asks in every frame: a control may be switched on or off under a resting pointer.
    private IEnumerator Follow()
    {
        while (isUnderPointer || Target.Swell != 1)
        {
            yield return null;
            var way = (scale - 1) * GameTime.RealDelta / seconds;
            var grows = isUnderPointer && Stage.Current.Input is { IsPointerDown: false, IsOverClickable: true };
            Target.Swell = Math.Clamp(Target.Swell + (grows ? way : -way), 1, scale);
        }
    }
}
