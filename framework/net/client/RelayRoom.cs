/*
 * Mirrors one relay room on the client. The constructor fills it from the entry packet, and from
 * then on Take applies each incoming packet to that state first and then tells the receiver, so a
 * handler reads the room as it is after the change. Outgoing changes go through Send, which only
 * works while the client still sits in this room. Calls and view states are passed on to the
 * client's views.
 */
using Wordtug.Relay.Wire;

namespace Trelvane.Networking.Client;

/// <summary>The room that a client sits in, kept up to date by the relay's packets.</summary>
public sealed class RelayRoom
{
    private readonly RelayClient client;
    private readonly List<RelayPlayer> players = [];

    internal RelayRoom(RelayClient client, Entered entered)
    {
        this.client = client;
        (Name, MasterActor, IsOpen, IsVisible) = (entered.Name, entered.Master, entered.IsOpen, entered.IsVisible);
        Properties = new RelayProperties(property => Send(new PropertyChange(PropertyChange.OfRoom, [property])));
        Properties.Merge(entered.Properties);
        // Must precede the seating below: Seat compares each occupant with this number to decide
        // whether to reuse the client's own LocalPlayer object.
        client.LocalPlayer.Actor = entered.Actor;
        foreach (var member in entered.Occupants) Seat(member);
    }

    public string Name { get; }

    /// <summary>By number, the local player included.</summary>
    public IReadOnlyList<RelayPlayer> Players => players;

    public int MasterActor { get; private set; }

    public bool IsOpen { get; private set; }

    public bool IsVisible { get; private set; }

    public RelayProperties Properties { get; }

    /// <summary>
    /// Null for a number that nobody here has. Take relies on this: a packet about an unknown
    /// player matches no case and is dropped without a word.
    /// </summary>
    public RelayPlayer? PlayerOf(int actor)
    {
        foreach (var player in players)
            if (player.Actor == actor) return player;
        return null;
    }

    /// <summary>Opens, closes, shows or hides the room; none leaves that as it is.</summary>
    public void SetDoor(bool? isOpen = null, bool? isVisible = null)
    {
        (IsOpen, IsVisible) = (isOpen ?? IsOpen, isVisible ?? IsVisible);
        // Sends the arguments as given, not the merged state. SetDoor(isOpen: false) travels as
        // (false, null), and the receiving side keeps its own visibility.
        Send(new DoorChange(isOpen, isVisible));
    }

    /// <summary>Asks to be the master; it holds when the relay tells so.</summary>
    public void ClaimMaster() => Send(new ClaimMaster());

    /// <summary>Does nothing once the room was left.</summary>
    internal void Send(Packet packet)
    {
        // Compared by reference, so a room object kept after leaving cannot send into the room
        // entered next.
        if (client.Room == this) client.Send(packet);
    }

    internal void Take(Packet packet, IRelayReceiver receiver)
    {
        switch (packet)
        {
            // Stands before the general property case, as the room's own changes carry OfRoom
            // where a player's number would be.
            case PropertyChange { Owner: PropertyChange.OfRoom } change:
                receiver.OnPhotonCustomRoomPropertiesChanged(Properties.Merge(change.Entries));
                break;
            case PropertyChange change when PlayerOf(change.Owner) is { } owner:
                receiver.OnPhotonPlayerPropertiesChanged(owner, owner.Properties.Merge(change.Entries));
                break;
            case RemoteCall call when PlayerOf(call.Sender) is { } sender:
                client.Views.Run(call, sender);
                break;
            case ViewState state:
                client.Views.Show(state);
                break;
            case DoorChange door:
                (IsOpen, IsVisible) = (door.IsOpen ?? IsOpen, door.IsVisible ?? IsVisible);
                break;
            case SeatTaken taken:
                // The newcomer has seen no state yet, and unchanged states are not sent again.
                // Forgetting what was sent makes our views send theirs at the next turn.
                client.Views.ForgetSent();
                receiver.OnPhotonPlayerConnected(Seat(taken.Occupant));
                break;
            case SeatFreed freed when PlayerOf(freed.Actor) is { } leaver:
                // Removed before the receiver is told, because its handler rebuilds its own list
                // from Players.
                players.Remove(leaver);
                receiver.OnPhotonPlayerDisconnected(leaver);
                break;
            case SeatActivity activity when PlayerOf(activity.Actor) is { } player:
                player.IsActive = activity.IsActive;
                receiver.OnPhotonPlayerActivityChanged(player);
                break;
            case MasterChanged changed when PlayerOf(changed.Actor) is { } master:
                // The one place where the master changes after entry; ClaimMaster leaves it alone
                // until this packet comes.
                MasterActor = master.Actor;
                receiver.OnMasterClientSwitched(master);
                break;
        }
    }

    /// <summary>
    /// Merges the properties without telling the receiver, which has to read them from the returned
    /// player itself.
    /// </summary>
    private RelayPlayer Seat(Occupant member)
    {
        var player = member.Actor == client.LocalPlayer.Actor
            ? client.LocalPlayer
            : new RelayPlayer(member.Actor, (owner, property) => Send(new PropertyChange(owner.Actor, [property])));
        player.IsActive = member.IsActive;
        player.Properties.Merge(member.Properties);
        players.Add(player);
        return player;
    }
}
