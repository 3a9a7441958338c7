using System.Numerics;

namespace Wordtug.Screens;

/// <summary>Moves the map within its ends. The player's own scrolling ends a glide.</summary>
public sealed class MapScroll : FrameBehaviour, IBeginDrag, IScroll
{
    /// <summary>The room below a world and above it, for the bars.</summary>
    public const float Margin = 250;

    // A world up to this height fits between the bars.
    private const float MIN_HEIGHT = 1433;

    public ScrollView scrollView = null!;
    public Placement contentTransform = null!;

    private Tween? glide;

    /// <summary>The map has moved; tells the new <see cref="Height"/>.</summary>
    public event Action<float>? Moved;

    /// <summary>The height of the world at the lower edge of the screen.</summary>
    public float Height => -contentTransform.AnchoredPosition.Y - Margin;

    public bool TakesInput { set => scrollView.IsOn = value; }

    public void SetContentHeight(float height)
    {
        scrollView.vertical = height > MIN_HEIGHT;
        contentTransform.Size =
            contentTransform.Size with { Y = scrollView.vertical ? height + 2 * Margin : Placement.Size.Y };
    }

    /// <summary>Puts the content at a place, as far as its ends allow.</summary>
    public void JumpTo(float place)
    {
        Halt();
        contentTransform.AnchoredPosition = Clamped(place);
        scrollView.AcceptPlace();
        Moved?.Invoke(Height);
    }

    public void GlideTo(float place, float seconds)
    {
        Halt();
        glide = contentTransform.MoveAnchoredTo(Clamped(place), seconds).Ease(Easing.InOutQuad);
    }

    // Not at the press: whoever only clicks on would leave the map behind on its way to the next level.
    public void OnBeginDrag(PointerEvent pointer) => Halt();

    public void OnScroll(PointerEvent pointer) => Halt();

    // Not the scroll view's event: that one is off during the tutorial, while the map still glides.
    protected override void OnLateFrame() => Moved?.Invoke(Height);

    private void Halt()
    {
        glide?.Stop();
        scrollView.Velocity = Vector2.Zero;
    }

    private Vector2 Clamped(float place) =>
        new(0, Math.Clamp(place, Math.Min(0, Placement.Size.Y - contentTransform.Size.Y), 0));
}
