namespace Wordtug.Engine;

/// <summary>How long a script waits for what should happen soon.</summary>
public static class Patience
{
    /// <summary>What a line waits at most, unless it names its own time.</summary>
    public const double Seconds = 10;

    /// <summary>Lets frames pass until something is true, and says why not when that takes too long.</summary>
    public static IEnumerable<string?> Until(this Host host, Func<bool> isTrue, double seconds, Func<string> why)
    {
        for (var end = host.Now + seconds; !isTrue();)
        {
            if (host.Now > end) yield return why();
            yield return null;
        }
    }

    public static IEnumerable<string?> Until(this Host host, Func<bool> isTrue, double seconds, string why) =>
        host.Until(isTrue, seconds, () => why);
}
