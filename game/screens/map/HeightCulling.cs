namespace Wordtug.Screens;

/// <summary>An edge of something on the map, with the item that is switched by it.</summary>
public readonly record struct BoundImagePair(float Key, SceneItem Value);

/// <summary>Switches off what lies above or below the screen. A pass costs only as much as changes in it.</summary>
public sealed class HeightCulling
{
    private const float ViewHeight = 1920;

    // By their upper edges from the bottom up, and by their lower edges from the top down.
    private readonly List<BoundImagePair> ascending = [], descending = [];

    // How many at the start of each list are off.
    private int below, above;

    /// <summary>Adds an active item; all are added before the first pass.</summary>
    public void Add(SceneItem item, float bottom, float top)
    {
        ascending.Insert(ascending.FindLastIndex(other => other.Key <= top) + 1, new(top, item));
        descending.Insert(descending.FindLastIndex(other => other.Key >= bottom) + 1, new(bottom, item));
    }

    /// <summary>Leaves active what touches the screen whose lower edge is at this height.</summary>
    public void Show(float bottom)
    {
        var top = bottom + ViewHeight;
        // On before off: after a jump an item may pass from one side to the other.
        while (below > 0 && ascending[below - 1].Key >= bottom) ascending[--below].Value.IsActive = true;
        while (above > 0 && descending[above - 1].Key <= top) descending[--above].Value.IsActive = true;
        while (below < ascending.Count && ascending[below].Key < bottom) ascending[below++].Value.IsActive = false;
        while (above < descending.Count && descending[above].Key > top) descending[above++].Value.IsActive = false;
    }
}
