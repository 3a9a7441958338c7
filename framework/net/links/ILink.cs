namespace Trelvane.Networking.Client;

/// <summary>One connection to one node of a relay. It greets, probes and times the answers by itself.</summary>
public interface ILink
{
    LinkInbox Inbox { get; }

    void Send(byte[] packet);

    /// <summary>Ends the connection behind what was sent, without waiting.</summary>
    void Close();
}

/// <summary>A relay as a client reaches it: through sockets, or in this process.</summary>
public interface IRelay
{
    /// <summary>Where a client connects first.</summary>
    string Address { get; }

    /// <summary>Nobody chose it: only the players of this machine meet there.</summary>
    bool IsOwn => true;

    ILink Open(string address, byte[] hello);
}

/// <summary>Why a link ended by itself. The names are the reasons that the game is told.</summary>
public enum DisconnectCause
{
    NobodyAnswers,
    DisconnectByServer,
    DisconnectByServerTimeout,
    DamagedPacket,
    InboxOverflow,
}
