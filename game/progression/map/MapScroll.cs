using System.Numerics;

namespace Wordtug.Screens;

/// <summary>Brings heights of the map into view. The player's own scrolling ends a glide.</summary>
public sealed class MapScroll : FrameBehaviour, IPotentialDrag, IScroll
{
    /// <summary>The room below a world and above it, for the bars.</summary>
    public const float Margin = 250;

    // A world up to this height fits between the bars.
    private const float MIN_HEIGHT = 1433;

    // How far above the lower margin a level comes to rest.
    private const float RestingHeight = 492, GlideSeconds = 1.5f;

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

    public void SetHeightActiveNode(float height)
    {
        Halt();
        contentTransform.AnchoredPosition = Clamped(RestingHeight - height);
        scrollView.AcceptPlace();
        Moved?.Invoke(Height);
    }

    public void SetHeightActiveNodeAnimated(float height, float seconds = GlideSeconds) =>
        GlideTo(RestingHeight - height, seconds);

    public void ScrollByHeight(float height, float seconds) =>
        GlideTo(contentTransform.AnchoredPosition.Y - height, seconds);

    public void OnPotentialDrag(PointerEvent pointer) => Halt();

    public void OnScroll(PointerEvent pointer) => Halt();

    // Not the scroll view's event: that one is off during the tutorial, while the map still glides.
    protected override void OnLateFrame() => Moved?.Invoke(Height);

    private void GlideTo(float place, float seconds)
    {
        Halt();
        glide = contentTransform.MoveAnchoredTo(Clamped(place), seconds).Ease(Easing.InOutQuad);
    }

    private void Halt()
    {
        glide?.Stop();
        scrollView.Velocity = Vector2.Zero;
    }

    private Vector2 Clamped(float place) =>
        new(0, Math.Clamp(place, Math.Min(0, Placement.Size.Y - contentTransform.Size.Y), 0));
}
