namespace Trelvane.Networking.Input;

/// <summary>Keeps a player's last due input and all after it; while none is due, only the newest.</summary>
public sealed class NetworkingInput : INetworkingInput
{
    private readonly List<NetworkInputData> inputInternal = [];

    public IReadOnlyList<NetworkInputData> input => inputInternal;

    public float lastExecutedTimestampe { get; private set; } = float.MinValue;

    public void RegisterInput(NetworkInputData newInput)
    {
        inputInternal.Add(newInput);
        ClearInput();
    }

    /// <summary>The last input that is due, else an empty one; none when the game has no inputs.</summary>
    public NetworkInputData? GetLastInput() =>
        LastDueIndex() is >= 0 and var due ? inputInternal[due] : Networking.getInputInstance?.Invoke();

    /// <summary>The next input whose time has come, which counts as executed from now on.</summary>
    internal NetworkInputData? TakeDue(float now)
    {
        foreach (var next in inputInternal)
        {
            if (next.executeTimestamp > now) break;
            if (next.executeTimestamp <= lastExecutedTimestampe) continue;
            lastExecutedTimestampe = next.executeTimestamp;
            return next;
        }
        return null;
    }

    private void ClearInput() =>
        inputInternal.RemoveRange(0, LastDueIndex() is >= 0 and var due ? due : inputInternal.Count - 1);

    private int LastDueIndex() =>
        inputInternal.FindLastIndex(kept => kept.executeTimestamp <= Networking.timestamp);
}
