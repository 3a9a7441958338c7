using Wordtug.Relay.Wire;

namespace Trelvane.Networking.Client;

/// <summary>The properties of a room or a player, as this client knows them.</summary>
public sealed class RelayProperties
{
    private readonly Dictionary<string, object> values = [];
    private readonly Action<Property> send;

    internal RelayProperties(Action<Property> send) => this.send = send;

    public IReadOnlyDictionary<string, object> All => values;

    public object? Get(string name) => values.GetValueOrDefault(name);

    /// <summary>Holds here at once, and again on the relay's echo, so that all agree. None deletes.</summary>
    public void Set(string name, object? value)
    {
        var packed = RelayValues.Pack(value);
        Keep(name, value);
        send(new Property(name, packed));
    }

    internal Property[] Packed() => [.. values.Select(entry => new Property(entry.Key, RelayValues.Pack(entry.Value)))];

    /// <summary>Takes what the relay tells, and answers the entries that could be read.</summary>
    internal Dictionary<string, object?> Merge(Property[] entries)
    {
        var changed = new Dictionary<string, object?>(entries.Length);
        var isDamaged = false;
        foreach (var (name, packed) in entries)
            if (RelayValues.TryUnpack(packed, out var value)) Keep(name, changed[name] = value);
            else isDamaged = true;
        if (isDamaged) EngineLog.Warning("A property from the relay is damaged and was dropped.");
        return changed;
    }

    private void Keep(string name, object? value)
    {
        if (value is null) values.Remove(name);
        else values[name] = value;
    }
}
