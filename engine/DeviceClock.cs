namespace Wordtug.Engine;

/// <summary>The date and time of the device; tests and headless runs supply their own.</summary>
public static class DeviceClock
{
    private static Func<DateTimeOffset> source = TimeProvider.System.GetLocalNow;

    public static DateTime UtcNow => source().UtcDateTime;

    public static DateTime LocalNow => source().DateTime;

    /// <summary>Sets another source until the returned ending.</summary>
    public static IDisposable Replace(Func<DateTimeOffset> other)
    {
        var previous = source;
        source = other;
        return new Ending(() => source = previous);
    }
}
