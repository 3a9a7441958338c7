using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>All graphics in the order in which they are drawn: canvas by canvas, parents before children.</summary>
internal sealed class DrawingOrder
{
    private readonly List<Canvas> canvases = [];
    private List<Drawn> all = [], before = [];
    private int highest;

    public List<Drawn> All => all;

    /// <summary>Walks through the tree, if it or the order of the canvases changed.</summary>
    public bool Update(List<Canvas> sorted, bool isTreeChanged, Damage damage)
    {
        if (!isTreeChanged && IsSame(sorted)) return false;
        canvases.Clear();
        canvases.AddRange(sorted);
        (all, before) = (before, all);
        all.Clear();
        highest = -1;
        foreach (var canvas in canvases)
            if (canvas.IsRoot && canvas.IsSeen) Add(canvas.Item, canvas, null, null, damage);
        foreach (var drawn in before)
        {
            if (drawn.Order < all.Count && all[drawn.Order] == drawn) continue;
            damage.Add(drawn.Bounds);
            drawn.Leave();
        }
        return true;
    }

    /// <summary>How many graphics are drawn before a camera of that depth.</summary>
    public int CountBelow(int depth)
    {
        var count = 0;
        while (count < all.Count && all[count].Canvas.DepthOfView < depth) count++;
        return count;
    }

    /// <summary>
    /// The topmost of the lowest graphics that hides all below it in a part of the screen; -1 for none.
    /// </summary>
    public int FirstSeenIn(SKRectI part, int count)
    {
        for (var i = count - 1; i >= 0; i--)
            if (all[i] is { IsOpaque: true } drawn && drawn.Bounds.Contains(part)) return i;
        return -1;
    }

    private void Add(SceneItem item, Canvas canvas, CanvasGroup? group, Mask? mask, Damage damage)
    {
        if (!item.IsActiveInTree) return;
        var inner = mask;
        foreach (var component in item.ComponentSpan)
            switch (component)
            {
                case CanvasGroup found:
                    found.Above = group;
                    group = found;
                    break;
                case Mask { IsOn: true } found:
                    found.Above = mask;
                    inner = found;
                    break;
            }
        foreach (var component in item.ComponentSpan)
            if (component is Graphic graphic) Add(graphic, canvas, group, mask, damage);
        foreach (var child in item.ChildSpan)
            Add(child, canvas, group, inner, damage);
    }

    private void Add(Graphic graphic, Canvas canvas, CanvasGroup? group, Mask? mask, Damage damage)
    {
        var drawn = graphic.Drawn ??= new Drawn(graphic);
        var place = drawn.Order;
        if (!drawn.Join(all.Count, highest, canvas, group, mask)) damage.Add(drawn.Bounds);
        highest = Math.Max(highest, place);
        all.Add(drawn);
    }

    private bool IsSame(List<Canvas> sorted)
    {
        if (sorted.Count != canvases.Count) return false;
        for (var i = 0; i < sorted.Count; i++)
            if (sorted[i] != canvases[i]) return false;
        return true;
    }
}
