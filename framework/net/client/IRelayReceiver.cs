using Wordtug.Relay.Wire;

namespace Trelvane.Networking.Client;

/// <summary>
/// What a <see cref="RelayClient"/> tells, in order and on the main thread. Its state already shows the change.
/// </summary>
public interface IRelayReceiver
{
    /// <summary>Greeted, and the clock is known; again after leaving a room.</summary>
    void OnConnectedToMaster() { }

    void OnFailedToConnectToPhoton(DisconnectCause cause) { }

    /// <summary>The connection was lost after it had stood; nothing follows.</summary>
    void OnConnectionFail(DisconnectCause cause) { }

    /// <summary>A pairing has ended: with the room for both, or with none when nobody came.</summary>
    void OnPairingEnded(string? room) { }

    /// <summary>Comes before any other event of the room.</summary>
    void OnJoinedRoom() { }

    void OnPhotonCreateRoomFailed(Refusal reason) { }

    void OnPhotonJoinRoomFailed(Refusal reason) { }

    void OnPhotonRandomJoinFailed(Refusal reason) { }

    /// <summary>Another took a new seat; its properties are there.</summary>
    void OnPhotonPlayerConnected(RelayPlayer player) { }

    void OnPhotonPlayerDisconnected(RelayPlayer player) { }

    /// <summary>A seat is held for a player who is away, or was regained.</summary>
    void OnPhotonPlayerActivityChanged(RelayPlayer player) { }

    /// <summary>Comes before the departure that caused it.</summary>
    void OnMasterClientSwitched(RelayPlayer newMaster) { }

    /// <summary>The entries that were set, on the relay's echo; the setter is told too.</summary>
    void OnPhotonPlayerPropertiesChanged(RelayPlayer player, IReadOnlyDictionary<string, object?> changed) { }

    /// <summary>The same for the room. A joiner gets the existing ones right after it has joined.</summary>
    void OnPhotonCustomRoomPropertiesChanged(IReadOnlyDictionary<string, object?> changed) { }
}
