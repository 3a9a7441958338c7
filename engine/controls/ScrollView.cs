using System.Numerics;

namespace Wordtug.Engine;

/// <summary>What happens at the ends of a scroll view.</summary>
public enum ScrollEnds
{
    /// <summary>The content can be moved without limit.</summary>
    Unrestricted = 0,
    /// <summary>The content can be pulled past its ends and springs back.</summary>
    Elastic = 1,
    /// <summary>The content stops at its ends.</summary>
    Fixed = 2,
}

/// <summary>
/// Moves its content under the finger. What the content's parent covers is visible. Drags can be forwarded to it by
/// calling its listeners.
/// </summary>
public class ScrollView : FrameBehaviour, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IScroll
{
    // Slower than this nobody sees it move.
    private const float SlowestVelocity = 1;

    public SceneItem content = null!;
    public bool horizontal, vertical = true;
    public ScrollEnds ends = ScrollEnds.Elastic;

    /// <summary>Seconds that the content takes to spring back.</summary>
    public float elasticity = 0.1f;

    /// <summary>The content coasts when it is let go.</summary>
    public bool inertia = true;

    /// <summary>The share of its velocity that coasting content still has after a second.</summary>
    public float decelerationRate = 0.135f;

    /// <summary>Canvas units for a step of the mouse wheel.</summary>
    public float wheelStep = 120;

    private Vector2 lastPlace, contentAtPress, pointerAtPress;
    private bool isDragging;

    /// <summary>The content is at another place than in the last frame.</summary>
    public event Action<Vector2>? Scrolled;

    /// <summary>How fast the content moves, in canvas units a second.</summary>
    public Vector2 Velocity { get; set; }

    private Placement View => content.Parent!.Placement;

    private Vector2 Place
    {
        get => content.Placement.AnchoredPosition;
        set => content.Placement.AnchoredPosition = value;
    }

    /// <summary>
    /// Accepts the content's position after a jump, without gaining velocity or raising <see cref="Scrolled"/>.
    /// </summary>
    public void AcceptPlace() => lastPlace = Place;

    public void OnPotentialDrag(PointerEvent pointer) => Velocity = Vector2.Zero;

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (pointer.Button != 0) return;
        isDragging = true;
        (contentAtPress, pointerAtPress) = (Place, pointer.PositionIn(View));
        AcceptPlace();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!isDragging) return;
        var moved = contentAtPress + OnOpenAxes(pointer.PositionIn(View) - pointerAtPress);
        var back = WayBack(moved);
        if (ends == ScrollEnds.Elastic) back -= Stretch(back);
        Place = moved + back;
    }

    public void OnEndDrag(PointerEvent pointer) => isDragging = false;

    public void OnScroll(PointerEvent pointer)
    {
        var steps = pointer.Scroll;
        if (!vertical && steps.X == 0) steps = new Vector2(-steps.Y, 0);
        var moved = Place - OnOpenAxes(steps) * wheelStep;
        Place = moved + WayBack(moved);
        Velocity = Vector2.Zero;
    }

    protected override void OnStarted() => AcceptPlace();

    protected override void OnDeactivated()
    {
        isDragging = false;
        Velocity = Vector2.Zero;
    }

    // Real time: lists move while the game stands still.
    protected override void OnLateFrame()
    {
        var seconds = GameTime.RealDelta;
        if (seconds <= 0) return;
        if (isDragging) FollowFinger(seconds);
        else Coast(seconds);
        if (Place == lastPlace) return;
        lastPlace = Place;
        Guard.Each(Scrolled, listener => listener(lastPlace));
    }

    private void FollowFinger(float seconds)
    {
        if (inertia) Velocity = Vector2.Lerp(Velocity, (Place - lastPlace) / seconds, Math.Min(1, seconds * 10));
    }

    private void Coast(float seconds)
    {
        var back = WayBack(Place);
        if (Velocity == Vector2.Zero && back == Vector2.Zero) return;
        var (place, velocity) = (Place, Velocity);
        for (var axis = 0; axis < 2; axis++)
        {
            if (back[axis] != 0 && ends == ScrollEnds.Elastic)
            {
                (var way, velocity[axis]) = SpringBack(back[axis], velocity[axis], seconds);
                place[axis] += way;
                continue;
            }
            velocity[axis] = inertia ? velocity[axis] * MathF.Pow(decelerationRate, seconds) : 0;
            if (Math.Abs(velocity[axis]) < SlowestVelocity) velocity[axis] = 0;
            place[axis] += velocity[axis] * seconds;
        }
        if (ends == ScrollEnds.Fixed) place += WayBack(place);
        (Place, Velocity) = (place, velocity);
    }

    // A critically damped spring: back without swinging, however long the frame.
    private (float Way, float Velocity) SpringBack(float distance, float velocity, float seconds)
    {
        var stiffness = 2 / Math.Max(elasticity, 0.001f);
        var decay = MathF.Exp(-stiffness * seconds);
        var pull = velocity - stiffness * distance;
        var left = (-distance + pull * seconds) * decay;
        if (Math.Abs(left) < 0.1f) return (distance, 0);
        return (distance + left, (velocity - stiffness * pull * seconds) * decay);
    }

    private Vector2 OnOpenAxes(Vector2 way) => new(horizontal ? way.X : 0, vertical ? way.Y : 0);

    /// <summary>How far the content, put there, would have to move to fill the view again.</summary>
    private Vector2 WayBack(Vector2 place)
    {
        if (ends == ScrollEnds.Unrestricted) return Vector2.Zero;
        var (view, inner) = (View.Rect, content.Placement);
        var at = new Vector2(inner.LocalPosition.X, inner.LocalPosition.Y) + place - Place;
        var scale = new Vector2(inner.LocalScale.X, inner.LocalScale.Y);
        var (min, max) = (at + inner.Rect.Min * scale - view.Min, view.Max - at - inner.Rect.Max * scale);
        // Short content lies at the left and at the top.
        var x = min.X > 0 || min.X + max.X > 0 ? -min.X : Math.Max(0, max.X);
        var y = max.Y > 0 || min.Y + max.Y > 0 ? max.Y : Math.Min(0, -min.Y);
        return OnOpenAxes(new Vector2(x, y));
    }

    /// <summary>The part of a pull over the ends that the content yields to; never more than the view's size.</summary>
    private Vector2 Stretch(Vector2 pull)
    {
        var size = Vector2.Max(View.Size, Vector2.One);
        var share = Vector2.One - Vector2.One / (Vector2.Abs(pull) * 0.55f / size + Vector2.One);
        return share * size * new Vector2(Math.Sign(pull.X), Math.Sign(pull.Y));
    }
}
