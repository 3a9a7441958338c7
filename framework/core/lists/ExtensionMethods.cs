namespace Trelvane;

/// <summary>What lists and items are asked for all over the game.</summary>
public static class ExtensionMethods
{
    /// <summary>Puts a list into an order of chance.</summary>
    public static void Shuffle<T>(this IList<T> list, Random? dice = null)
    {
        dice ??= Dice.Source;
        for (var left = list.Count; left > 1; left--)
        {
            var picked = dice.Next(left);
            (list[picked], list[left - 1]) = (list[left - 1], list[picked]);
        }
    }

    /// <summary>None when the list is empty.</summary>
    public static T? PickRandom<T>(this IReadOnlyList<T> list, Random? dice = null) =>
        list.Count == 0 ? default : list[(dice ?? Dice.Source).Next(list.Count)];

    /// <summary>On every way down the first component of that kind; the item itself does not count.</summary>
    public static IEnumerable<T> GetFirstComponents<T>(this SceneItem item) where T : class
    {
        foreach (var child in item.Children)
            if (child.Get<T>() is { } found) yield return found;
            else
                foreach (var below in child.GetFirstComponents<T>())
                    yield return below;
    }
}
