namespace Trelvane.Data;

/// <summary>Runs asynchronous work on several containers, in turn or together.</summary>
internal static class Steps
{
    /// <summary>Begins each when the one before has succeeded; the first failure ends it.</summary>
    public static void InTurn<T>(IReadOnlyList<T> items, Action<T, Action<bool>> step, Action<bool> finished)
    {
        Begin(0);

        void Begin(int index)
        {
            if (index == items.Count) finished(true);
            else step(items[index], succeeded =>
            {
                if (succeeded) Begin(index + 1);
                else finished(false);
            });
        }
    }

    /// <summary>Begins all, and answers when all have answered: whether every one succeeded.</summary>
    public static void Together<T>(IReadOnlyCollection<T> items, Action<T, Action<bool>> step, Action<bool> finished)
    {
        var (left, allSucceeded) = (items.Count, true);
        if (left == 0) finished(true);
        foreach (var item in items)
            step(item, succeeded =>
            {
                allSucceeded &= succeeded;
                if (--left == 0) finished(allSucceeded);
            });
    }
}
