using Trelvane;

namespace Wordtug.Progression;

/// <summary>The moments at which something happened, kept in Unix seconds under a key.</summary>
internal readonly record struct SavedTimes(string Key)
{
    public const long DaySeconds = 86400;

    private SmartProperty<List<long>?> Kept => Core.Data.GetProperty<List<long>?>(Key);

    private static long UnixTimeNow => new DateTimeOffset(DeviceClock.UtcNow).ToUnixTimeSeconds();

    /// <summary>Adds the present time, and forgets those that are too old.</summary>
    /// <param name="forgetAfter">In seconds; older moments go.</param>
    public void Add(long forgetAfter = long.MaxValue)
    {
        var now = UnixTimeNow;
        Kept.Value = [.. (Kept.Value ?? []).Where(time => now - time <= forgetAfter), now];
    }

    /// <summary>How many of the times lie at most so many seconds back.</summary>
    public int Count(long seconds = long.MaxValue)
    {
        var now = UnixTimeNow;
        return Kept.Value?.Count(time => now - time <= seconds) ?? 0;
    }
}
