using System.Numerics;

namespace Wordtug.Engine;

/// <summary>Finds what lies under a point of the screen.</summary>
internal sealed class HitTest
{
    private readonly List<SceneItem> hits = [];
    private Vector3 world;
    private SceneItem? within;

    /// <summary>The items whose graphics catch the touch, the topmost first.</summary>
    public IReadOnlyList<SceneItem> Hits => hits;

    public SceneItem? Top => hits.Count > 0 ? hits[0] : null;

    /// <summary>The canvas of the topmost one.</summary>
    public Canvas? Canvas { get; private set; }

    /// <summary>
    /// The place on a rectangle's plane, from its pivot, that a straight look at a point of the world meets.
    /// </summary>
    public static bool TryFindPlace(Placement placement, Vector3 world, out Vector2 place)
    {
        var matrix = placement.ToWorldMatrix;
        var (x, y) = (world.X - matrix.M41, world.Y - matrix.M42);
        var area = matrix.M11 * matrix.M22 - matrix.M12 * matrix.M21;
        place = new Vector2(x * matrix.M22 - y * matrix.M21, y * matrix.M11 - x * matrix.M12) / area;
        return area != 0;   // else it is seen edge on, or has no size
    }

    /// <summary>Tests a screen point anew; if an item is given, only what lies within it can be hit.</summary>
    public void Look(Vector2 screen, SceneItem? only)
    {
        hits.Clear();
        Canvas = null;
        within = only;
        if (screen.X < 0 || screen.Y < -Screen.Foot || screen.X >= Screen.Width || screen.Y >= Screen.Height) return;
        var canvases = Stage.Current.Drawing.Canvases;
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            if (!canvases[i].IsRoot) continue;
            world = canvases[i].ScreenToWorld(screen);
            Visit(canvases[i].Item, isCaught: true);
            if (hits.Count > 0) Canvas ??= canvases[i];
        }
    }

    // Backwards through the order of drawing: what was drawn last lies on top.
    private void Visit(SceneItem item, bool isCaught)
    {
        if (!item.IsActiveInTree) return;
        var (isCatcher, isMasked) = (false, false);
        for (var i = 0; i < item.Components.Count; i++)
        {
            var component = item.Components[i];
            if (!component.IsOn) continue;
            if (component is Graphic graphic) isCatcher |= graphic.catchesTouches;
            else if (component is CanvasGroup group)
                isCaught = group.blocksTouches && (isCaught || group.ignoresParents);
            else if (component is Mask) isMasked = true;
        }
        if (!isMasked || Covers(item.Placement))
            for (var i = item.Children.Count - 1; i >= 0; i--)
                Visit(item.Children[i], isCaught);
        if (isCatcher && isCaught && Covers(item.Placement) && (within is null || item.IsWithin(within)))
            hits.Add(item);
    }

    private bool Covers(Placement placement) =>
        TryFindPlace(placement, world, out var place) && placement.Rect.Contains(place);
}
