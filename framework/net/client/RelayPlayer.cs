using Wordtug.Relay.Wire;

namespace Trelvane.Networking.Client;

/// <summary>A player as the relay knows it.</summary>
public sealed class RelayPlayer
{
    public const int Outside = -1;

    internal RelayPlayer(int actor, Action<RelayPlayer, Property> send)
    {
        Actor = actor;
        Properties = new RelayProperties(property => send(this, property));
    }

    /// <summary>Numbered from 1 within the room; the local player is <see cref="Outside"/> without one.</summary>
    public int Actor { get; internal set; }

    /// <summary>False while the seat is only held for the player.</summary>
    public bool IsActive { get; internal set; } = true;

    public RelayProperties Properties { get; }
}
