using Wordtug.Relay.Wire;

namespace Wordtug.Relay;

/// <summary>Where players find each other: by the listings of rooms, or in pairs. One caller at a time.</summary>
public sealed class Lobby(Func<long> milliseconds, Func<string> newName)
{
    private const int ListingMilliseconds = 30_000, AskMilliseconds = 2_000, RoomsBetweenSweeps = 256;

    private readonly Dictionary<string, Entry> rooms = [];
    private readonly Dictionary<string, (string Room, long At)> uncollected = [];
    private (string Asker, long At)? waiting;
    private long roomsSeen;

    public bool IsEmpty => rooms.Count == 0 && uncollected.Count == 0 && waiting is null;

    public void List(Listing listing)
    {
        var known = rooms.GetValueOrDefault(listing.RoomId);
        if (known?.Listing.Number > listing.Number) return;
        if (known is null && roomsSeen % RoomsBetweenSweeps == 0) ForgetLapsed();   // nobody may ever search here
        var columns = new Dictionary<string, object?>();
        foreach (var (name, packed) in listing.Columns)
            if (Values.TryUnpack(packed, out var value) && value is int or string) columns[name] = value;
        rooms[listing.RoomId] = new Entry(listing, columns, known?.Rank ?? roomsSeen++, milliseconds());
    }

    /// <summary>The fullest, then oldest, room that fits; none without one, or when the filter is bad.</summary>
    public string? Find(int maxPlayers, string filter)
    {
        if (Filter.Parse(filter) is not { } parsed) return null;
        ForgetLapsed();
        return rooms.Values
            .Where(room => room.Listing.IsOffered && (maxPlayers == 0 || room.Listing.MaxPlayers == maxPlayers))
            .OrderByDescending(room => room.Listing.Players).ThenBy(room => room.Rank)
            .FirstOrDefault(room => parsed.Matches(room.Columns))?.Listing.RoomName;
    }

    /// <summary>
    /// The room of the asker's pair, once there is one. The last ask only collects it, and withdraws.
    /// </summary>
    public string? Pair(string asker, bool isLast)
    {
        ForgetLapsed();
        if (uncollected.Remove(asker, out var pair)) return pair.Room;
        if (waiting is not var (other, _) || other == asker)
        {
            waiting = isLast ? null : (asker, milliseconds());
            return null;
        }
        if (isLast) return null;
        waiting = null;
        return (uncollected[other] = (newName(), milliseconds())).Room;
    }

    /// <summary>Drops the listings and askers that fell silent.</summary>
    public void ForgetLapsed()
    {
        var now = milliseconds();
        if (now - waiting?.At > AskMilliseconds) waiting = null;
        foreach (var (id, room) in rooms)
            if (now - room.At > ListingMilliseconds) rooms.Remove(id);
        foreach (var (asker, pair) in uncollected)
            if (now - pair.At > Limits.SilenceMilliseconds) uncollected.Remove(asker);
    }

    private sealed record Entry(Listing Listing, Dictionary<string, object?> Columns, long Rank, long At);
}
