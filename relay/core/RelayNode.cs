using System.Threading;
using Wordtug.Relay.Wire;

namespace Wordtug.Relay;

/// <summary>One node of the relay: its visitors and the rooms that live on it. It knows no sockets.</summary>
/// <param name="milliseconds">A clock that never runs backwards.</param>
/// <param name="newName">Makes a name that nobody can guess.</param>
public sealed class RelayNode(IDirectory directory, Func<long> milliseconds, Func<string> newName)
{
    // Taken before a room's own lock, never after it. No packet of a running duel needs it.
    private readonly Lock gate = new();
    private readonly Dictionary<string, Room> rooms = [];
    private readonly List<Room> deserted = [];   // the one that has been empty longest comes first
    private readonly HashSet<Visitor> visitors = [];
    private readonly Dictionary<string, int> visitorsByAddress = [];
    private long lastDepartureAt = milliseconds();

    /// <summary>How long the node has been without a visitor.</summary>
    public long IdleMilliseconds
    {
        get { lock (gate) return visitors.Count > 0 ? 0 : Now - lastDepartureAt; }
    }

    /// <summary>A stopping node keeps only the visitors who sit in a room.</summary>
    public bool IsStopping { get; set; }

    internal IDirectory Directory => directory;

    internal long Now => milliseconds();

    /// <summary>
    /// Takes a new connection, unless there are too many. Loopback has no address and no limit of its own.
    /// </summary>
    public Visitor? Admit(IOutlet outlet, string? address)
    {
        lock (gate)
        {
            if (IsStopping || visitors.Count >= Limits.Connections) return null;
            if (address is not null)
            {
                var known = visitorsByAddress.GetValueOrDefault(address);
                if (known >= Limits.ConnectionsPerAddress) return null;
                visitorsByAddress[address] = known + 1;
            }
            var visitor = new Visitor(this, outlet, address);
            visitors.Add(visitor);
            return visitor;
        }
    }

    /// <summary>
    /// Lets time act: closes silent visitors, frees held seats, ends empty rooms. Call it often a second.
    /// </summary>
    public void Tick()
    {
        lock (gate)
        {
            foreach (var visitor in visitors) visitor.Tick();
            foreach (var (key, room) in rooms)
            {
                room.Tick();
                if (room.HasEnded) rooms.Remove(key);
            }
            deserted.RemoveAll(static room => !room.IsDeserted);
        }
    }

    public bool HasRoom(string key)
    {
        lock (gate) return rooms.GetValueOrDefault(key) is { HasEnded: false };
    }

    /// <summary>Closes everybody in a room whose name is no longer reserved here.</summary>
    public void EndRoom(string key)
    {
        lock (gate)
            if (rooms.Remove(key, out var room)) room.End();
    }

    internal string NewName() => newName();

    internal Admission Enter(Realm realm, EnterRoom request, string secret, IOutlet outlet)
    {
        var key = realm.RoomKey(request.Name);
        lock (gate)
        {
            var admission = rooms.GetValueOrDefault(key)?.Enter(request, secret, outlet) ?? Refusal.RoomGone;
            if (admission.Refusal != Refusal.RoomGone || request.Entrance is Entrance.Join or Entrance.Rejoin)
                return admission;
            if (!directory.IsHomeOf(key)) return Refusal.DirectorySilent;
            if (rooms.Count >= Limits.Rooms) return Refusal.NodeFull;
            var room = rooms[key] = new Room(this, realm, request.Name, request.Options);
            return room.Found(request, secret, outlet);
        }
    }

    /// <summary>Keeps a room that all have left, in place of those that have been empty longest if need be.</summary>
    internal void Shelter(Room room)
    {
        lock (gate)
        {
            deserted.Remove(room);
            deserted.Add(room);
            deserted.RemoveAll(static other => !other.IsDeserted);
            while (deserted.Sum(static other => other.Weight) > Limits.DesertedRooms)
            {
                EndRoom(deserted[0].Key);
                deserted.RemoveAt(0);
            }
        }
    }

    internal void Forget(Visitor visitor)
    {
        lock (gate)
        {
            lastDepartureAt = Now;
            if (!visitors.Remove(visitor) || visitor.Address is not { } address) return;
            if (--visitorsByAddress[address] == 0) visitorsByAddress.Remove(address);
        }
    }
}
