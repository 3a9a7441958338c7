namespace Trelvane.ServerTime;

/// <summary>Measures by the steady clock, so that setting the device's clock gains the player nothing.</summary>
public sealed class MotorTimeSpanSource : ISpanSource
{
    private readonly double start = SteadyClock.Seconds;

    public double SecondsSinceReceived => SteadyClock.Seconds - start;
}
