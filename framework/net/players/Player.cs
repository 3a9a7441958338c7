using Trelvane.Networking.Client;
using Trelvane.Networking.Input;

namespace Trelvane.Networking.PhotonCore;

/// <summary>A relay player with its inputs and its travel times. It stays usable after the player has left.</summary>
public sealed class Player : IPlayer
{
    public const string PingProperty = "ping";

    public const int AverageCount = 10;

    /// <summary>The player's own item, for a game that wants to keep it here.</summary>
    public PhotonPlayerInstance? playerInstance;

    private readonly Queue<float> fromTT = [];
    private PhotonConnection? connectionInternal;
    private float previousDifference;

    public int actorID => player?.Actor ?? RelayPlayer.Outside;

    public float ping => GetPlayerProperty(PingProperty) is int milliseconds and > 0 ? milliseconds : 0;

    public bool isMasterClient => connectionInternal?.Client.Room?.MasterActor == actorID;

    public IConnection connection =>
        connectionInternal ?? throw new InvalidOperationException("The player is not initialized.");

    public INetworkingInput input => inputInternal;

    /// <summary>The seconds that this player's calls take to come here; the mean once ten have come.</summary>
    public float averageFromTT => fromTT.Sum() / AverageCount;

    /// <summary>The seconds that our calls take to this player, as it tells.</summary>
    public float averageToTT { get; private set; }

    public float perfectTimeModifier { get; private set; }

    internal RelayPlayer? player { get; private set; }

    internal NetworkingInput inputInternal { get; } = new();

    public void Initialize(PhotonConnection connection, RelayPlayer player) =>
        (connectionInternal, this.player) = (connection, player);

    public object? GetPlayerProperty(string propertyName) => player?.Properties.Get(propertyName);

    public bool SetPlayerProperty(string propertyName, object? value)
    {
        player?.Properties.Set(propertyName, value);
        return player is not null;
    }

    /// <summary>The player has left. Nothing is let go, for those who are told of it still read the player.</summary>
    public void Disconected() { }

    public void SetLastWaitTime(float waitTime, float toTT)
    {
        fromTT.Enqueue(waitTime);
        if (fromTT.Count > AverageCount) fromTT.Dequeue();
        averageToTT = toTT;
        SetPerfectTimeModifier();
    }

    public void SetPerfectTimeModifier()
    {
        var difference = averageToTT - averageFromTT;
        if (Math.Abs(difference) > Math.Abs(previousDifference))
        {
            EngineLog.Info("Calculate new difference time");
            perfectTimeModifier = connection.gameTime.timeModifier + previousDifference / 2;
        }
        previousDifference = difference;
    }
}
