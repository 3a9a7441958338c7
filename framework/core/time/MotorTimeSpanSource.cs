namespace Trelvane.ServerTime;

/// <summary>Measures by the device's clock, which goes on while the window is minimised and no frame is done.</summary>
public sealed class MotorTimeSpanSource : ISpanSource
{
    private readonly DateTime start = DeviceClock.UtcNow;

    public double SecondsSinceReceived => (DeviceClock.UtcNow - start).TotalSeconds;
}
