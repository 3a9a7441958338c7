namespace Trelvane.Networking;

// Subscriptions outlast connections, and end with the stage.
public static partial class Networking
{
    public static ISignal<Action<IPlayer, string, object?>> PlayerPropertyChangedEvent =>
        Current.PlayerPropertyChangedEvent;

    /// <summary>The connection has ended, with the reason. A silent disconnect is not told.</summary>
    public static ISignal<Action<string>> DisconectedEvent => Current.DisconectedEvent;

    public static ISignal<Action<IPlayer>> PlayerDisconectedEvent => Current.PlayerDisconectedEvent;

    /// <summary>Entering a room announces all who are in it, the local player too.</summary>
    public static ISignal<Action<IPlayer>> PlayerConnectedEvent => Current.PlayerConnectedEvent;

    /// <summary>The seat of the player with this number is held, or was regained.</summary>
    public static ISignal<Action<int>> PlayerActivityChanged => Current.PlayerActivityChanged;

    /// <summary>The view's id, its new owner and its old one.</summary>
    public static ISignal<Action<int, int, int>> OwnershipTransfered => Current.OwnershipTransfered;

    public static ISignal<Action<IPlayer>> masterClientChanged => Current.masterClientChanged;

    public static ISignal<Action<IPlayer, NetworkInputData>> executeInput => Current.executeInput;

    /// <summary>From which state, and to which.</summary>
    public static ISignal<Action<ConnectionStatus, ConnectionStatus>> ConnectionStateChangedEvent =>
        Current.ConnectionStateChangedEvent;

    public static ISignal<Action<INetworkingView>> ObjectInstantiatedEvent => Current.ObjectInstantiatedEvent;

    public static ISignal<Action<string, object?>> RoomPropertyChangedEvent => Current.RoomPropertyChangedEvent;

    /// <summary>The id and the values, of any type that a peer likes; see <see cref="messageSender"/>.</summary>
    public static ISignal<Action<int, object?, object?, object?>> onMessageRecived => Current.onMessageRecived;

    public static ISignal<Action<StartGameMode>> StartGameRecivedEvent => Current.StartGameRecivedEvent;

    /// <summary>The room of a matchmaking connect is full.</summary>
    public static ISignal<Action> MatchmakingSuccessEvent => Current.MatchmakingSuccessEvent;

    public static ISignal<Action<bool>> syncFinished => Current.syncFinished;
}
