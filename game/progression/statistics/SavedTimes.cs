using Trelvane;

namespace Wordtug.Progression;

/// <summary>The moments at which something happened, kept in Unix seconds under a key.</summary>
internal readonly record struct SavedTimes(string Key)
{
    public const long DaySeconds = DefinedInts.DAY_IN_SECONDS;

    public static long UnixTimeNow => new DateTimeOffset(DeviceClock.UtcNow).ToUnixTimeSeconds();

    public IReadOnlyList<long> All => Kept.Value ?? [];

    private SmartProperty<List<long>?> Kept => Core.Data.GetProperty<List<long>?>(Key);

    /// <summary>Adds the present time.</summary>
    public void Add() => Kept.Value = [.. All, UnixTimeNow];

    public void Replace(IEnumerable<long> times) => Kept.Value = [.. times];

    /// <summary>How many of the times lie at most so many seconds back.</summary>
    public int Count(long seconds = long.MaxValue) => Within(seconds).Count;

    /// <summary>Forgets those that lie further back, and counts the rest.</summary>
    public int Prune(long seconds)
    {
        var recent = Within(seconds);
        if (recent.Count < All.Count) Kept.Value = recent;
        return recent.Count;
    }

    private List<long> Within(long seconds)
    {
        var now = UnixTimeNow;
        return [.. All.Where(time => now - time <= seconds)];
    }
}
