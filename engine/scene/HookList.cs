namespace Wordtug.Engine;

/// <summary>The components that want one hook, in the order in which they became active.</summary>
internal sealed class HookList(Action<FrameBehaviour> hook)
{
    private readonly List<FrameBehaviour?> members = [];
    private int gaps;

    public void Add(FrameBehaviour member) => members.Add(member);

    // Leaving a gap keeps the order and the place of a pass that is under way.
    public void Remove(FrameBehaviour member)
    {
        var index = members.IndexOf(member);
        if (index < 0) return;
        members[index] = null;
        gaps++;
    }

    /// <summary>Calls the hook of every component that was listed when the pass began and still is.</summary>
    public void Run()
    {
        var count = members.Count;
        for (var i = 0; i < count; i++)
            if (members[i] is { } member) Call(member);
        if (gaps == 0) return;
        members.RemoveAll(member => member is null);
        gaps = 0;
    }

    /// <summary>Calls the hook of every component once, also of those added meanwhile, and empties the list.</summary>
    public void RunOnce()
    {
        if (members.Count == 0) return;
        for (var i = 0; i < members.Count; i++)
        {
            if (members[i] is not { } member) continue;
            members[i] = null;
            Call(member);
        }
        members.Clear();
        gaps = 0;
    }

    private void Call(FrameBehaviour member)
    {
        try
        {
            hook(member);
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, member);
        }
    }
}
