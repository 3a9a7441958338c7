namespace Trelvane.ServerTime;

/// <summary>Takes the time of the device, for a game without a server.</summary>
public sealed class DeviceClockTimeRequest : ITimeRequest
{
    public bool IsCompleted => true;

    public bool Success => true;

    public DateTime ReceivedDate => DeviceClock.UtcNow;

    public bool Send() => true;
}
