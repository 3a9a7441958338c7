using System.Collections;
using System.Numerics;

namespace Wordtug.Screens;

/// <summary>
/// Drags a map in front of a camera, lets it fly on, and snaps it back into its rectangle. The middle of the view lies
/// at minus the content's local position.
/// </summary>
public sealed class ScrollMap2D : FrameBehaviour, IBeginDrag, IDrag, IEndDrag
{
    public Camera camera = null!;
    public Placement content = null!;
    public MapProperties mapProperties = new();
    public ElasticDragParameters elasticDragParams = new();
    public bool canBeDragged = true;

    private Routine? elasticCoroutine;
    private Vector2 dragStartPos;
    private double dragStartTime;
    private bool isDragging;

    private Vector2 Place
    {
        get => content.LocalPosition.AsVector2();
        set => content.LocalPosition = new Vector3(value, content.LocalPosition.Z);
    }

    /// <summary>How far the pointer has been dragged back, in the world and along the axes that are free.</summary>
    public Vector2 GetDragDelta(PointerEvent pointer) =>
        GetWorldDragDelta(camera, pointer.PressPosition) - GetWorldDragDelta(camera, pointer.Position);

    /// <summary>A point of the screen in the world, with 0 along a frozen axis.</summary>
    public Vector2 GetWorldDragDelta(Camera through, Vector2 screenPosition)
    {
        var point = through.ScreenToWorld(screenPosition);
        return new Vector2(mapProperties.freezeX ? 0 : point.X, mapProperties.freezeY ? 0 : point.Y);
    }

    public Vector2 ClampToWorldRect(Vector2 position, float margin) => -Vector2.Clamp(
        -position, mapProperties.rect.Min - new Vector2(margin), mapProperties.rect.Max + new Vector2(margin));

    public bool ShouldBeClampedToWorldRect(Vector2 position, float margin) =>
        ClampToWorldRect(position, margin) != position;

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (!canBeDragged) return;
        StopRoutine(elasticCoroutine);
        dragStartPos = ClampToWorldRect(Place, elasticDragParams.margin);
        (dragStartTime, isDragging) = (GameTime.Now, true);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (isDragging) Place = ClampToWorldRect(dragStartPos - GetDragDelta(pointer), elasticDragParams.margin);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        isDragging = false;
        if (!canBeDragged) return;
        var haste = 1 - (float)(GameTime.Now - dragStartTime) / elasticDragParams.maxDragDuration;
        var way = -GetDragDelta(pointer);
        var power = way.Length() * elasticDragParams.dragFraction * haste;
        if (ShouldBeClampedToWorldRect(Place, 0)) elasticCoroutine = StartRoutine(ElasticSnap());
        else if (haste > 0 && power > elasticDragParams.sensivity)
            elasticCoroutine = StartRoutine(ElasticDrag(power, Vector2.Normalize(way)));
    }

    public IEnumerator ElasticDrag(float power, Vector2 direction)
    {
        while (power > elasticDragParams.sensivity)
        {
            yield return null;
            var (step, next) = CountElasticParams(power, direction);
            if (next == Place) break;
            (Place, power) = (next, power - step);
        }
        yield return ElasticSnap();
    }

    public (float Step, Vector2 Next) CountElasticParams(float power, Vector2 direction)
    {
        var step = 2 * power * GameTime.Delta / elasticDragParams.snapDuration;
        return (step, ClampToWorldRect(Place + direction * step, elasticDragParams.margin));
    }

    public IEnumerator ElasticSnap()
    {
        var (from, to) = (Place, ClampToWorldRect(Place, 0));
        for (var share = 0f; Place != to;)
        {
            yield return null;
            share += GameTime.Delta / elasticDragParams.snapDuration;
            Place = share < 1 ? Vector2.Lerp(from, to, share) : to;
        }
    }

    // The map is caught wherever the view is touched.
    protected override void OnCreated()
    {
        if (Item.Get<TouchArea>() is null) Item.Add<TouchArea>();
        Placement.Fill();
    }

    /// <summary>Along which axes the map moves, and the area that the view's middle may show.</summary>
    public sealed class MapProperties
    {
        public bool freezeX, freezeY;
        public Box rect;
    }

    /// <summary>How the map flies on and springs back.</summary>
    public sealed class ElasticDragParameters
    {
        /// <summary>The least power that flings, and the share of a drag's length that is its power.</summary>
        public float sensivity = 0.05f, dragFraction = 1;

        /// <summary>Longer drags do not fling.</summary>
        public float maxDragDuration = 0.5f;

        public float snapDuration = 0.3f;

        /// <summary>How far the view may leave the area while it is dragged.</summary>
        public float margin;
    }
}
