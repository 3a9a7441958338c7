using Trelvane.Networking.Client;
using Trelvane.Networking.Input;

namespace Trelvane.Networking.PhotonCore;

/// <summary>A relay player with its inputs and its travel times. It stays usable after the player has left.</summary>
public sealed class Player(PhotonConnection owner, RelayPlayer player) : IPlayer
{
    public const string PingProperty = "ping";

    private const int AverageCount = 10;

    private readonly Queue<float> fromTT = [];
    private float previousDifference;

    public int actorID => player.Actor;

    public float ping => GetPlayerProperty(PingProperty) is int milliseconds and > 0 ? milliseconds : 0;

    public bool isMasterClient => owner.Client.Room?.MasterActor == actorID;

    public IConnection connection => owner;

    public INetworkingInput input => Inputs;

    /// <summary>The seconds that this player's calls take to come here; the mean once ten have come.</summary>
    public float averageFromTT => fromTT.Sum() / AverageCount;

    /// <summary>The seconds that our calls take to this player, as it tells.</summary>
    public float averageToTT { get; private set; }

    public float perfectTimeModifier { get; private set; }

    internal RelayPlayer RelayPlayer => player;

    internal NetworkingInput Inputs { get; } = new();

    public object? GetPlayerProperty(string propertyName) => player.Properties.Get(propertyName);

    public bool SetPlayerProperty(string propertyName, object? value)
    {
        player.Properties.Set(propertyName, value);
        return true;
    }

    public void SetLastWaitTime(float waitTime, float toTT)
    {
        fromTT.Enqueue(waitTime);
        if (fromTT.Count > AverageCount) fromTT.Dequeue();
        averageToTT = toTT;
        SetPerfectTimeModifier();
    }

    private void SetPerfectTimeModifier()
    {
        var difference = averageToTT - averageFromTT;
        if (Math.Abs(difference) > Math.Abs(previousDifference))
        {
            EngineLog.Info("Calculate new difference time");
            perfectTimeModifier = owner.gameTime.timeModifier + previousDifference / 2;
        }
        previousDifference = difference;
    }
}
