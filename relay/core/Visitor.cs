/*
 * Turns the packets of one connection into calls on its room, node and directory, and sends back
 * the answers. The first packet must be a greeting; after that, the seat decides which packets are
 * allowed. The reader calls Receive for one packet at a time and Depart at the end, while the
 * node's Tick comes from elsewhere and shares only the deadline and a look at the seat.
 */
using System.Threading;
using System.Threading.Tasks;
using Wordtug.Relay.Wire;

namespace Wordtug.Relay;

/// <summary>One connection to a node. Its reader hands over packet after packet, and ends with the departure.</summary>
public sealed class Visitor
{
    private readonly RelayNode node;
    private readonly IOutlet outlet;
    private readonly Allowance allowance;
    private readonly string asker;
    private (Realm Realm, string Secret)? greeting;
    private Seat? seat;
    private string? pairKey;
    private bool hadPartner;
    private long deadline;

    internal Visitor(RelayNode node, IOutlet outlet, string? address)
    {
        (this.node, this.outlet, Address) = (node, outlet, address);
        allowance = new Allowance(share: 1, Limits.BurstSeconds, node.Now);
        asker = node.NewName();
        deadline = node.Now + Limits.HelloMilliseconds;
    }

    internal string? Address { get; }

    /// <summary>Acts on one packet. False is a breach: the connection must be closed.</summary>
    public ValueTask<bool> Receive(ReadOnlyMemory<byte> bytes)
    {
        var now = node.Now;
        // A breach returns before the deadline moves, so oversized or too frequent packets do not
        // keep a connection alive.
        if (bytes.Length > Limits.PacketBytes || !allowance.TrySpend(bytes.Length, now)) return new(false);
        Volatile.Write(ref deadline, now + Limits.SilenceMilliseconds);
        var packet = Packet.Read(bytes);
        if (greeting is not var (realm, secret))
        {
            // Anything but a greeting of this wire version ends the connection without an answer.
            // A second greeting later falls through to the default case and is a breach too.
            if (packet is Hello { Wire: Packet.WireVersion } hello) greeting = (new Realm(hello), hello.Secret);
            return new(greeting is not null);
        }
        switch (packet)
        {
            case PropertyChange or RemoteCall or ViewState or DoorChange or ClaimMaster or GroupSwitch:
                // Without a seat the packet is dropped, not punished: a client may still be
                // sending when it has just left or been refused.
                seat?.Room.Pass(seat, outlet, packet);
                return new(true);
            case Probe probe:
                // The clock is cut to its low 32 bits and wraps: 2,147,483,648 ms is sent as
                // -2,147,483,648.
                return new(Answer(new Echo(probe.SentAt, unchecked((int)now))));
            case LeaveRoom:
                Leave();
                return new(Answer(new Left()));
            case EnterRoom enter when seat is null:
                return Enter(realm, secret, enter);
            case FindRoom find when seat is null:
                return Find(realm, find);
            case AskPair ask:
                return Pair(realm, ask);
            default:
                return new(false);
        }
    }

    /// <summary>The connection has ended, for whatever reason.</summary>
    public async ValueTask Depart()
    {
        // The seat is given up first, so a slow or failing directory cannot hold it.
        Leave();
        node.Forget(this);
        // Otherwise the next asker would be paired with somebody who is gone.
        if (pairKey is not null) await node.Directory.Pair(pairKey, asker, isLast: true);
    }

    internal void Tick()
    {
        // Only closes the outlet, which does not call back; the node is looping over its visitors
        // here, and Forget would change that set.
        if (node.Now > Volatile.Read(ref deadline) || (node.IsStopping && seat is null)) outlet.Close();
    }

    private async ValueTask<bool> Enter(Realm realm, string secret, EnterRoom request)
    {
        if (request is { Name: "", Entrance: Entrance.Create or Entrance.JoinOrCreate })
            request = request with { Name = node.NewName() };
        // This call also reserves the name, and must come first: the node opens a new room only
        // under a name reserved here.
        if (await node.Directory.FindOtherHome(realm.RoomKey(request.Name)) is { } address)
            return Answer(new Moved(address));
        var admission = node.Enter(realm, request, secret, outlet);
        seat = admission.Seat;
        // An admission sends nothing from here; only a refusal is answered, and neither is a
        // breach.
        return admission.Refusal is not { } refusal || Answer(new Refused(refusal));
    }

    private async ValueTask<bool> Find(Realm realm, FindRoom request)
    {
        var room = await node.Directory.Find(realm.LobbyKey(request.Lobby), request.MaxPlayers, request.Filter);
        return Answer(room is null ? new Refused(Refusal.NoMatch) : new Found(room));
    }

    private async ValueTask<bool> Pair(Realm realm, AskPair ask)
    {
        // Whoever asks on would take partner after partner from those who wait.
        if (hadPartner) return Answer(new Paired(null));
        // Set before the wait, so that Depart can still withdraw the ask if the directory fails.
        pairKey = realm.PairKey(ask.Key);
        var room = await node.Directory.Pair(pairKey, asker, ask.IsLast);
        hadPartner = room is not null;
        // After a partner or a last ask nothing is left in the lobby to withdraw.
        if (hadPartner || ask.IsLast) pairKey = null;
        return Answer(new Paired(room));
    }

    private void Leave()
    {
        // Makes a second call harmless, as when LeaveRoom is followed by Depart.
        if (seat is null) return;
        seat.Room.Leave(seat, outlet);
        if (seat.Room.IsDeserted) node.Shelter(seat.Room);
        seat = null;
    }

    private bool Answer(Packet packet)
    {
        outlet.Send(packet.ToBytes());
        return true;
    }
}
