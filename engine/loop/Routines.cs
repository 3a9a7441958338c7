using System.Collections;

namespace Wordtug.Engine;

/// <summary>Steps all routines, in the order in which they began to wait.</summary>
public sealed class Routines
{
    private readonly Queue frame = new(), endOfFrame = new(), fixedStep = new();

    /// <summary>Runs the first step at once. An owned routine ends with its owner.</summary>
    public Routine Start(IEnumerator source, FrameBehaviour? owner = null)
    {
        var routine = new Routine(source, owner);
        owner?.KeepRoutine(routine);
        Step(routine);
        return routine;
    }

    internal void Resume(Routine routine, bool atOnce)
    {
        if (atOnce && !routine.IsHeld)
        {
            Step(routine);
            return;
        }
        routine.WaitForNextFrame();
        frame.Waiting.Add(routine);
    }

    internal void RunFrame()
    {
        foreach (var routine in frame.Take())
        {
            if (routine.IsDone) continue;
            if (routine.IsHeld) routine.SkipFrame();
            if (routine.IsHeld || !routine.IsDue) frame.Waiting.Add(routine);
            else Step(routine);
        }
    }

    internal void RunEndOfFrame() => RunAll(endOfFrame);

    internal void RunFixedStep() => RunAll(fixedStep);

    private void RunAll(Queue queue)
    {
        foreach (var routine in queue.Take())
            if (routine.IsDone) continue;
            else if (routine.IsHeld) queue.Waiting.Add(routine);
            else Step(routine);
    }

    private void Step(Routine routine)
    {
        if (!routine.Step()) return;
        var queue = routine.WaitsFor switch
        {
            WaitKind.EndOfFrame => endOfFrame,
            WaitKind.FixedStep => fixedStep,
            _ => frame,
        };
        queue.Waiting.Add(routine);
    }

    // Two lists change places, so that a wait begun during a pass belongs to the next one.
    private sealed class Queue
    {
        private List<Routine> spare = [];

        public List<Routine> Waiting { get; private set; } = [];

        public List<Routine> Take()
        {
            (Waiting, spare) = (spare, Waiting);
            Waiting.Clear();
            return spare;
        }
    }
}
