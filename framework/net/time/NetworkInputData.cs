namespace Trelvane.Networking;

/// <summary>One input of a game whose players all execute the same inputs at the same time.</summary>
public abstract class NetworkInputData
{
    /// <summary>When it executes, in seconds of the match clock.</summary>
    public float executeTimestamp;

    public abstract int GetCompressedInput();

    public abstract void DecompresInput(int compressedInput);
}

/// <summary>Makes an empty input of the game's own type.</summary>
public delegate NetworkInputData CreateInputInstance();

/// <summary>One player's inputs, in the order in which they came.</summary>
public interface INetworkingInput
{
    IReadOnlyList<NetworkInputData> input { get; }

    void RegisterInput(NetworkInputData newInput);
}
