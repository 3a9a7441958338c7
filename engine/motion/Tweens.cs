namespace Wordtug.Engine;

/// <summary>All motions under way, in the order in which they were begun.</summary>
public sealed class Tweens
{
    private readonly List<Tween> running = [];

    /// <summary>Ends what moves this item, component or placement: where it is, or at its end.</summary>
    public void Stop(object owner, bool complete = false)
    {
        // By index, because a completed motion may begin others.
        for (var i = 0; i < running.Count; i++)
            running[i].StopFor(owner, complete);
    }

    internal void Add(Tween tween) => running.Add(tween);

    internal void Advance()
    {
        var count = running.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var tween = running[i];
            if (Advance(tween)) running[kept++] = tween;
        }
        running.RemoveRange(kept, count - kept);
    }

    private static bool Advance(Tween tween)
    {
        try
        {
            return tween.Advance();
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, tween.Target);
            tween.Stop();
            return false;
        }
    }
}
