using System.Numerics;
using Trelvane.Networking.Messages;

namespace Trelvane.Networking;

/// <summary>The transport behind <see cref="Networking"/>; the game never talks to it directly.</summary>
public interface IConnection
{
    event Action<int, StartGameMode>? startGameRecived;
    event Action<int, object?, object?, object?>? messageRecived;
    event Action<ConnectionStatus, ConnectionStatus>? connectionStateChanged;
    event Action<string>? disconected;
    event Action<IPlayer>? playerDisconected;
    event Action<IPlayer>? playerConnected;
    event Action<INetworkingView>? objectInstantiated;
    event Action<string, object?>? roomPropertyChanged;
    event Action<IPlayer, string, object?>? playerPropertyChanged;
    event Action<IPlayer>? masterClientChanged;
    event Action<bool>? syncFinished;
    event Action<int>? playerActivityChanged;

    /// <summary>The view's id, its new owner and its old one.</summary>
    event Action<int, int, int>? viewOwnershipTransfered;

    IReadOnlyDictionary<int, INetworkingView> viewsList { get; }

    float inputDelay { get; }

    INetworkGameTime gameTime { get; }

    int myID { get; }

    /// <summary>A new array after every change; who holds an old one keeps the old players.</summary>
    IPlayer[] players { get; }

    bool syncInProgress { get; }

    /// <summary>Set, what is queued leaves at the end of this frame.</summary>
    bool FlushCommands { get; set; }

    /// <summary>The relay's wrapping milliseconds; 0 while they are unknown.</summary>
    int GetServerTime();

    bool IsMasterClient();

    void Connect();

    void StartGame();

    void Disconect();

    void SyncObjects();

    IPlayer? GetPlayer(int ID);

    ConnectionStatus GetConnectionState();

    SceneItem? NetworkInstantiate(
        string blueprintName, Vector3 position, Quaternion rotation, bool sceneObject, string alternatePrefix);

    void SendMessage(NetworkTargets targets, int messageID, object? param2, object? param3, object? param4);

    void AddInput(NetworkInputData input);

    void ViewDestroyed(INetworkingView view);

    object? GetRoomProperty(string propertyName);

    bool SetRoomProperty(string propertyName, object? value);
}

/// <summary>The messages that the networking layer sends to itself on all clients.</summary>
public interface IConnectionInternal
{
    event Action<InternalMessage>? internalMessageRecived;

    void SendInternalMessage(InternalMessage message);
}

/// <summary>How far a connection has come.</summary>
public enum ConnectionStatus { NotConnected = 0, InLobby = 1, InRoom = 2, InGame = 3 }

/// <summary>How a connection finds its room: directly, by a name and a size, or by queries.</summary>
public enum ConnectionMode { Photon = 0, Matchmaking = 1, CustomMatchmaking = 5 }

/// <summary>Whether a player is there at the start, comes late, or comes back.</summary>
public enum StartGameMode { Normal = 0, ConnectingAfterStart = 1, Reconnecting = 2 }

/// <summary>Who gets a message.</summary>
public enum NetworkTargets { Others = 0, All = 1 }
