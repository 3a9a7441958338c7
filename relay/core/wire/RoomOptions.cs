using MessagePack;

namespace Wordtug.Relay.Wire;

/// <summary>What a room is like when it is created.</summary>
[MessagePackObject]
public sealed class RoomOptions
{
    [Key(0)] public bool IsVisible { get; set; } = true;

    [Key(1)] public bool IsOpen { get; set; } = true;

    /// <summary>0 takes as many as the relay allows.</summary>
    [Key(2)] public int MaxPlayers { get; set; }

    /// <summary>How long the seat of a player who left or dropped is held.</summary>
    [Key(3)] public int PlayerTtlMilliseconds { get; set; }

    /// <summary>How long the room lives on without an active player.</summary>
    [Key(4)] public int EmptyRoomTtlMilliseconds { get; set; }

    [Key(5)] public Property[] Properties { get; set; } = [];

    /// <summary>The names of the properties that the lobby's filters can ask for.</summary>
    [Key(6)] public string[] ShownInLobby { get; set; } = [];

    [Key(7)] public string Lobby { get; set; } = "";
}
