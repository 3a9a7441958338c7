namespace Trelvane.Networking;

/// <summary>A participant of the room, the local one included.</summary>
public interface IPlayer
{
    int actorID { get; }

    /// <summary>The round trip to the relay in milliseconds, as the player itself publishes it.</summary>
    float ping { get; }

    bool isMasterClient { get; }

    IConnection connection { get; }

    INetworkingInput input { get; }

    object? GetPlayerProperty(string propertyName);

    /// <summary>Sets a property for everybody to see; none deletes it.</summary>
    bool SetPlayerProperty(string propertyName, object? value);
}
