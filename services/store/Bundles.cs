using Trelvane;

namespace OstrelStore;

/// <summary>Checks the bundles of the catalogue.</summary>
internal static class Bundles
{
    /// <summary>Removes each entry through which a bundle would contain itself, and be granted without end.</summary>
    public static void BreakCycles(List<StoreItem> items)
    {
        HashSet<StoreItem> seen = [], path = [];
        items.ForEach(Visit);

        void Visit(StoreItem item)
        {
            if (!seen.Add(item)) return;
            path.Add(item);
            foreach (var entry in item.dependentItems.ToArray())
            {
                if (items.Find(other => other.itemID == entry.itemID) is not { } dependent) continue;
                if (path.Contains(dependent))
                {
                    Log.ErrorFormat("Item '{0}' cannot come with '{1}', which contains it. Check store config!",
                        item.itemID, entry.itemID);
                    item.dependentItems.Remove(entry);
                }
                Visit(dependent);
            }
            path.Remove(item);
        }
    }
}
