using System.Collections.Concurrent;

namespace Wordtug.Relay.Hosting;

/// <summary>The keys of the rooms whose <see cref="HomeGrain"/> is active on this node.</summary>
public sealed class Reservations
{
    private readonly ConcurrentDictionary<string, bool> keys = [];

    public bool Has(string roomKey) => keys.ContainsKey(roomKey);

    public void Add(string roomKey) => keys[roomKey] = true;

    public void Remove(string roomKey) => keys.TryRemove(roomKey, out _);
}
