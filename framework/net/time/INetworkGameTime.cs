namespace Trelvane.Networking;

/// <summary>The time of a match.</summary>
public interface INetworkGameTime
{
    /// <summary>The seconds after which a local input executes, so that it can reach everybody before.</summary>
    float inputDelay { get; }

    /// <summary>Seconds since the start; before it, since the relay's time 0.</summary>
    float timestamp { get; }

    /// <summary>The relay's milliseconds at the start.</summary>
    int startGameTime { get; }

    float timeModifier { get; }

    /// <summary>Fits the input delay to the slowest other player.</summary>
    void UpdateTimeModifier();

    void GameStart(int startGameTime);
}
