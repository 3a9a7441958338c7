using Wordtug.Relay.Wire;

namespace Wordtug.Relay;

/// <summary>The properties of a room or a player, packed as they came.</summary>
internal sealed class PropertyTable
{
    private List<Property> entries = [], merged = [];

    /// <summary>Sets and deletes entries, all or none: false when the table would outgrow its limits.</summary>
    public bool TryMerge(Property[] changes)
    {
        merged.Clear();
        merged.AddRange(entries);
        foreach (var change in changes)
        {
            if (IndexOf(change.Name, merged) is >= 0 and var index) merged.RemoveAt(index);
            if (change.Value is not []) merged.Add(change);
        }
        if (!Limits.IsTable(merged)) return false;
        (entries, merged) = (merged, entries);
        return true;
    }

    /// <summary>An entry as it is now; a missing one has the packed none.</summary>
    public Property Get(string name) => IndexOf(name, entries) is >= 0 and var index ? entries[index] : new(name, []);

    public Property[] ToArray() => [.. entries];

    private static int IndexOf(string name, List<Property> list)
    {
        for (var i = 0; i < list.Count; i++)
            if (list[i].Name == name) return i;
        return -1;
    }
}
