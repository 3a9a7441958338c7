/*
 * Seats players in one room, relays their packets to one another and keeps the room's listing in
 * the directory current. Found seats the creator and Enter the later players; Pass and Leave then
 * take that seat with its outlet, and ignore an outlet that the seat no longer holds. Tick lets
 * held seats and an empty room run out, and End is final. The public methods take the lock, and
 * the private ones count on it being held, since they share the seats, the master and the
 * properties.
 */
using System.Threading;
using Wordtug.Relay.Wire;

namespace Wordtug.Relay;

/// <summary>
/// Seats, properties and the master of one room. Under its one lock, all members get events in one order.
/// </summary>
internal sealed class Room(RelayNode node, Realm realm, string name, RoomOptions options)
{
    private const int ListingMilliseconds = 10_000;

    private readonly Lock gate = new();
    private readonly List<Seat> seats = [];
    private readonly PropertyTable properties = new();
    private readonly string id = node.NewName();
    private bool isOpen = options.IsOpen, isVisible = options.IsVisible;
    /// <summary>
    /// Actor numbers start at 1 and are not used again after a seat is freed. That leaves 0 free to
    /// mean no master here, all others in a call, and the room itself in a property change.
    /// </summary>
    private int lastActor, master, listings;
    private long emptySince, listedAt;

    public string Key => realm.RoomKey(name);

    public bool HasEnded { get; private set; }

    /// <summary>It lives on without an active player.</summary>
    public bool IsDeserted
    {
        get { lock (gate) return !HasEnded && !HasActivePlayer; }
    }

    /// <summary>What it costs the node: each seat has properties of its own.</summary>
    public int Weight
    {
        get { lock (gate) return Math.Max(1, seats.Count); }
    }

    private bool HasActivePlayer => seats.Exists(static seat => seat.IsActive);

    /// <summary>
    /// Seats held for absent players count too, so a room can be full with few players active.
    /// </summary>
    private bool IsFull => seats.Count >= (options.MaxPlayers > 0 ? options.MaxPlayers : Limits.Players);

    /// <summary>Seats the player who creates the room, even in one that begins closed.</summary>
    public Admission Found(EnterRoom request, string secret, IOutlet outlet)
    {
        lock (gate)
        {
            properties.TryMerge(options.Properties);
            return SeatNew(request, secret, outlet);
        }
    }

    public Admission Enter(EnterRoom request, string secret, IOutlet outlet)
    {
        lock (gate)
        {
            if (HasEnded) return Refusal.RoomGone;
            // The order matters: a player's own seat is looked at before the door and the size, so
            // its owner gets back into a closed or full room. While that seat is active only
            // Rejoin may take it over; Join is refused.
            return (request.Entrance, seats.Find(seat => seat.BelongsTo(secret))) switch
            {
                (Entrance.Create, _) => Refusal.NameTaken,
                (Entrance.Rejoin, null) => Refusal.NoSeat,
                (not Entrance.Rejoin, { IsActive: true }) => Refusal.AlreadySeated,
                (_, { } own) => SeatAgain(own, request, outlet),
                _ when !isOpen => Refusal.RoomClosed,
                _ when IsFull => Refusal.RoomFull,
                _ => SeatNew(request, secret, outlet),
            };
        }
    }

    /// <summary>Acts on a member's packet, unless its seat went to a newer connection.</summary>
    public void Pass(Seat from, IOutlet outlet, Packet packet)
    {
        lock (gate)
        {
            if (from.Outlet != outlet) return;
            switch (packet)
            {
                case PropertyChange change:
                    Merge(from, change);
                    break;
                case RemoteCall { Target: RemoteCall.Others } call:
                    Tell(call with { Sender = from.Actor }, except: from);
                    break;
                case RemoteCall call:
                    // A call to a seat that is gone or whose player is away is dropped, not kept
                    // for later.
                    SeatOf(call.Target)?.Outlet?.Send((call with { Sender = from.Actor }).ToBytes());
                    break;
                case ViewState state:
                    Tell(state with { Sender = from.Actor }, except: from, state.Group);
                    break;
                case DoorChange door:
                    (isOpen, isVisible) = (door.IsOpen ?? isOpen, door.IsVisible ?? isVisible);
                    Tell(door);
                    List();
                    break;
                case ClaimMaster when master != from.Actor:
                    Crown(from);
                    break;
                case GroupSwitch group:
                    from.Switch(group.Group, group.IsOn);
                    break;
            }
        }
    }

    public void Leave(Seat seat, IOutlet outlet)
    {
        lock (gate)
        {
            if (seat.Outlet != outlet) return;
            // The seat must be vacated first, or it could be crowned again below and Expire would
            // still count it as active.
            seat.Vacate(emptySince = node.Now);
            if (master == seat.Actor) Crown(seats.Find(other => other.IsActive));
            // With a time of 0, Expire frees the seat at once, so the others hear only SeatFreed.
            if (options.PlayerTtlMilliseconds > 0) Tell(new SeatActivity(seat.Actor, IsActive: false));
            Expire();
        }
    }

    public void Tick()
    {
        lock (gate)
        {
            if (HasEnded) return;
            Expire();
            if (isVisible && node.Now - listedAt >= ListingMilliseconds) List();
        }
    }

    /// <summary>
    /// Expire calls this with the lock already held, which works because a Lock lets its holder
    /// enter again.
    /// </summary>
    public void End()
    {
        lock (gate)
        {
            // Set before List, which then withdraws the room instead of offering it.
            HasEnded = true;
            foreach (var seat in seats)
            {
                seat.Outlet?.Close();
                seat.Vacate(node.Now);
            }
            List();
        }
    }

    private Seat SeatNew(EnterRoom request, string secret, IOutlet outlet)
    {
        var seat = new Seat(this, ++lastActor, secret);
        seat.Properties.TryMerge(request.PlayerProperties);
        seats.Add(seat);
        // The newcomer gets the whole room, itself included, before any other event; SeatTaken is
        // for the others alone.
        Welcome(seat, outlet);
        Tell(new SeatTaken(seat.AsOccupant), except: seat);
        List();
        return seat;
    }

    private Seat SeatAgain(Seat seat, EnterRoom request, IOutlet outlet)
    {
        // Read before Welcome, which makes the seat active.
        var wasAway = !seat.IsActive;
        var isChanged = request.PlayerProperties is not [] && seat.Properties.TryMerge(request.PlayerProperties);
        Welcome(seat, outlet);
        if (wasAway) Tell(new SeatActivity(seat.Actor, IsActive: true), except: seat);
        if (isChanged) Tell(new PropertyChange(seat.Actor, request.PlayerProperties), except: seat);
        return seat;
    }

    private void Welcome(Seat seat, IOutlet outlet)
    {
        // Comes before the snapshot below, so that the player sees its own seat as active.
        seat.Occupy(outlet);
        // Holds for the first player, and for whoever comes back after all had left.
        if (master == 0) master = seat.Actor;
        Occupant[] members = [.. seats.Select(member => member.AsOccupant)];
        outlet.Send(new Entered(name, seat.Actor, master, isOpen, isVisible, properties.ToArray(), members).ToBytes());
    }

    private void Merge(Seat from, PropertyChange change)
    {
        var table = change.Owner == PropertyChange.OfRoom ? properties : SeatOf(change.Owner)?.Properties;
        if (table is null) return;
        if (table.TryMerge(change.Entries))
        {
            Tell(change);
            if (table == properties) List();
            return;
        }
        // Another may have filled the table, so this is no breach: the setter only gets the values that hold.
        Property[] holding = [.. change.Entries.Select(entry => entry.Name).Distinct().Select(table.Get)];
        foreach (var entry in holding) from.Outlet?.Send(new PropertyChange(change.Owner, [entry]).ToBytes());
    }

    private void Crown(Seat? seat)
    {
        // Without an active seat the master becomes 0, and the next player welcomed takes the
        // role.
        master = seat?.Actor ?? 0;
        Tell(new MasterChanged(master));
    }

    private void Expire()
    {
        // Runs backwards because RemoveAt shifts only the seats behind i, which have been checked
        // already.
        for (var i = seats.Count - 1; i >= 0; i--)
        {
            var seat = seats[i];
            if (seat.IsActive || node.Now - seat.LeftAt < options.PlayerTtlMilliseconds) continue;
            seats.RemoveAt(i);
            Tell(new SeatFreed(seat.Actor));
            List();
        }
        // The room's time does not wait for held seats: with 60,000 for players and 10,000 for the
        // room, it ends after 10 seconds and the seats go with it.
        if (!HasActivePlayer && node.Now - emptySince >= options.EmptyRoomTtlMilliseconds) End();
    }

    private void Tell(Packet packet, Seat? except = null, byte group = 0)
    {
        // Packed once, and the same bytes go to each receiver.
        var bytes = packet.ToBytes();
        foreach (var seat in seats)
            if (seat != except && seat.Receives(group)) seat.Outlet?.Send(bytes);
    }

    private void List()
    {
        // A room that was listed before and is now hidden passes this check, so that the directory
        // learns it is no longer offered.
        if (!isVisible && listings == 0) return;   // a duel's hidden room never troubles a lobby
        listedAt = node.Now;
        var isOffered = isVisible && isOpen && !IsFull && !HasEnded;
        Property[] columns = isOffered ? [.. options.ShownInLobby.Distinct().Select(properties.Get)] : [];
        node.Directory.List(
            realm.LobbyKey(options.Lobby),
            new Listing(id, ++listings, name, isOffered, seats.Count, options.MaxPlayers, columns));
    }

    private Seat? SeatOf(int actor)
    {
        foreach (var seat in seats)
            if (seat.Actor == actor) return seat;
        return null;
    }
}
