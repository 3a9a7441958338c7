using System.Collections;

namespace Wordtug.Engine;

/// <summary>Routines and delayed steps that are held together and end together.</summary>
public sealed class RoutineGroup : IDisposable
{
    private readonly List<Routine> running = [];
    private bool hasEnded;

    /// <summary>No routine of the group goes on, and the seconds that they wait for stand still.</summary>
    public bool IsHeld { get; set; }

    /// <summary>Runs the first step at once, unless the group is held. An ended group runs nothing.</summary>
    public Routine Start(IEnumerator source)
    {
        var routine = new Routine(source, owner: null, this);
        running.Add(routine);
        if (hasEnded) routine.Stop();
        else Stage.Current.Routines.Resume(routine, atOnce: true);
        return routine;
    }

    /// <summary>Takes a step after a wait, such as <c>Wait.Seconds(1)</c>.</summary>
    public Routine After(Wait wait, Action step) => Start(Delay(wait, step));

    /// <summary>Stops all routines, for good.</summary>
    public void Dispose()
    {
        hasEnded = true;
        foreach (var routine in running.ToArray())
            routine.Stop();
    }

    internal void Forget(Routine routine) => running.Remove(routine);

    private static IEnumerator Delay(Wait wait, Action step)
    {
        yield return wait;
        step();
    }
}
