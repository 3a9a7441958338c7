namespace Trelvane;

/// <summary>Extension methods for lists and scene items.</summary>
public static class ExtensionMethods
{
    /// <summary>A sequence of this one member.</summary>
    public static IEnumerable<T> Yield<T>(this T item) => [item];

    /// <summary>Puts a list into a random order. Without dice it throws those that no deal depends on.</summary>
    public static void Shuffle<T>(this IList<T> list, Random? dice = null)
    {
        dice ??= Dice.Luck;
        for (var left = list.Count; left > 1; left--)
        {
            var picked = dice.Next(left);
            (list[picked], list[left - 1]) = (list[left - 1], list[picked]);
        }
    }

    /// <summary>A random member of the list; the default value when it is empty.</summary>
    public static T? PickRandom<T>(this IReadOnlyList<T> list, Random? dice = null) =>
        list.Count == 0 ? default : list[(dice ?? Dice.Luck).Next(list.Count)];

    /// <summary>Swaps two members; does nothing when an index is outside the list.</summary>
    public static void Swap<T>(this IList<T> list, int first, int second)
    {
        var isInside = (uint)first < (uint)list.Count && (uint)second < (uint)list.Count;
        if (isInside) (list[first], list[second]) = (list[second], list[first]);
    }

    /// <summary>Puts each item after those it depends on, and otherwise keeps the order.</summary>
    /// <param name="items">What to sort.</param>
    /// <param name="dependencies">What must come before an item; it is sorted in too.</param>
    /// <param name="throwOnCycle">Otherwise a circle begins at the item that was reached first.</param>
    public static IReadOnlyList<T> TopologicalSort<T>(
        this IEnumerable<T> items, Func<T, IEnumerable<T>> dependencies, bool throwOnCycle = true) where T : notnull
    {
        var sorted = new List<T>();
        var isSorted = new Dictionary<T, bool>();
        foreach (var item in items)
            Visit(item);
        return sorted;

        void Visit(T item)
        {
            if (!isSorted.TryAdd(item, false))
            {
                if (throwOnCycle && !isSorted[item])
                    throw new InvalidOperationException($"Cyclic dependency found on item '{item}'");
                return;
            }
            foreach (var before in dependencies(item))
                Visit(before);
            sorted.Add(item);
            isSorted[item] = true;
        }
    }

    /// <summary>
    /// The first component of that kind in each branch below the item; the item itself does not count.
    /// </summary>
    public static IEnumerable<T> GetFirstComponents<T>(this SceneItem item) where T : class
    {
        foreach (var child in item.Children)
            if (child.Get<T>() is { } found) yield return found;
            else
                foreach (var below in child.GetFirstComponents<T>())
                    yield return below;
    }
}
