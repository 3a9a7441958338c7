/*
 * Keeps a lone node's lobbies in memory and passes each request to the lobby of its key, while
 * every room name counts as at home here. One gate guards the dictionary, the sweep time and the
 * lobbies, which take one caller at a time. Listing and pairing create a missing lobby and may set
 * off a sweep; a search does neither.
 */
using System.Threading;
using System.Threading.Tasks;

namespace Wordtug.Relay;

/// <summary>The directory of a single node, which is the home of every room.</summary>
public sealed class LocalDirectory(Func<long> milliseconds, Func<string> newName) : IDirectory
{
    private const int SweepMilliseconds = 5_000;

    private readonly Lock gate = new();
    private readonly Dictionary<string, Lobby> lobbies = [];
    private long sweptAt = milliseconds();

    public ValueTask<string?> FindOtherHome(string roomKey) => new((string?)null);

    public bool IsHomeOf(string roomKey) => true;

    public void List(string lobbyKey, Listing listing)
    {
        lock (gate) LobbyOf(lobbyKey).List(listing);
    }

    public ValueTask<string?> Find(string lobbyKey, int maxPlayers, string filter)
    {
        lock (gate) return new(lobbies.GetValueOrDefault(lobbyKey)?.Find(maxPlayers, filter));
    }

    public ValueTask<string?> Pair(string lobbyKey, string asker, bool isLast)
    {
        lock (gate) return new(LobbyOf(lobbyKey).Pair(asker, isLast));
    }

    private Lobby LobbyOf(string key)
    {
        // The sweep comes before the lookup: a new lobby is empty until its caller fills it, so a
        // sweep in between would drop it and lose the listing or ask.
        if (milliseconds() - sweptAt > SweepMilliseconds) Sweep();
        if (!lobbies.TryGetValue(key, out var lobby)) lobbies[key] = lobby = new Lobby(milliseconds, newName);
        return lobby;
    }

    private void Sweep()
    {
        sweptAt = milliseconds();
        foreach (var (key, lobby) in lobbies)
        {
            lobby.ForgetLapsed();
            if (lobby.IsEmpty) lobbies.Remove(key);
        }
    }
}
