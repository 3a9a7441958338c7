namespace Trelvane.ServerTime;

/// <summary>Measures by the ticks of the system, which no change of the device's clock can move.</summary>
public sealed class TickCount : ISpanSource
{
    private readonly long start = Environment.TickCount64;

    public double SecondsSinceReceived => (Environment.TickCount64 - start) / 1000.0;
}
