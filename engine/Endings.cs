namespace Wordtug.Engine;

/// <summary>Collects what must end together: subscriptions, holds, loops.</summary>
public sealed class Endings
{
    private readonly List<IDisposable> endings = [];

    public void Add(IDisposable ending) => endings.Add(ending);

    public void Add(Action ending) => endings.Add(new Ending(ending));

    /// <summary>Ends everything, the newest first; what is added meanwhile waits for the next call.</summary>
    public void EndAll()
    {
        var due = endings.ToArray();
        endings.Clear();
        for (var i = due.Length - 1; i >= 0; i--)
            due[i].Dispose();
    }
}

/// <summary>Runs an action once, when disposed for the first time.</summary>
public sealed class Ending(Action action) : IDisposable
{
    private Action? action = action;

    public void Dispose()
    {
        var due = action;
        action = null;
        due?.Invoke();
    }
}
