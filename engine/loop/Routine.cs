using System.Collections;

namespace Wordtug.Engine;

/// <summary>A method that runs step by step over several frames. Another routine can wait for it.</summary>
public sealed class Routine
{
    // A bare enumerator that is yielded runs on top of the one that yielded it.
    private readonly Stack<IEnumerator> steps = new();
    private readonly List<Routine> waiting = [];
    private readonly RoutineGroup? group;
    private bool isStepping;

    internal Routine(IEnumerator source, FrameBehaviour? owner, RoutineGroup? group = null)
    {
        this.group = group;
        Source = source;
        Owner = owner;
        steps.Push(source);
    }

    /// <summary>It ran to its end, failed or was stopped.</summary>
    public bool IsDone { get; private set; }

    internal IEnumerator Source { get; }
    internal FrameBehaviour? Owner { get; }
    internal WaitKind WaitsFor { get; private set; }
    internal int WaitingSince { get; private set; }
    private double until;
    private IPending? pending;

    // 0.3 seconds are over after three frames of 0.1, whatever their sum is in binary.
    private const double Rounding = 1e-5;

    internal bool IsHeld => group is { IsHeld: true };

    internal bool IsDue => WaitingSince < GameTime.FrameCount && WaitsFor switch
    {
        WaitKind.NextFrame => true,
        WaitKind.GameSeconds => GameTime.Now >= until - Rounding,
        WaitKind.RealSeconds => GameTime.RealNow >= until - Rounding,
        WaitKind.Pending => !pending!.IsPending,
        _ => false,
    };

    /// <summary>
    /// Runs the routine up to its next wait. Returns whether there is a wait that the scheduler must watch.
    /// </summary>
    internal bool Step()
    {
        isStepping = true;
        try
        {
            while (!IsDone && steps.Count > 0)
            {
                var top = steps.Peek();
                if (!top.MoveNext())
                    steps.Pop();
                else if (!IsDone && Begin(top.Current))
                    return WaitsFor != WaitKind.Routine;
            }
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, Owner);
        }
        finally
        {
            isStepping = false;
        }
        Finish(atOnce: true);
        return false;
    }

    /// <summary>Keeps this frame from counting towards the seconds that it waits for.</summary>
    internal void SkipFrame() => until += WaitsFor == WaitKind.RealSeconds ? GameTime.RealDelta : GameTime.Delta;

    /// <summary>Ends the routine where it waits; called from inside its own step, after that step.</summary>
    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        if (!isStepping) Finish(atOnce: false);   // otherwise the step completes first
    }

    private bool Begin(object? wait)
    {
        WaitingSince = GameTime.FrameCount;
        switch (wait)
        {
            case null:
                WaitsFor = WaitKind.NextFrame;
                return true;
            case Wait plain:
                WaitsFor = plain.Kind;
                until = plain.Length + (plain.Kind == WaitKind.RealSeconds ? GameTime.RealNow : GameTime.Now);
                return true;
            case Routine other:
                if (other.IsDone) return false;
                WaitsFor = WaitKind.Routine;
                other.waiting.Add(this);
                return true;
            case IEnumerator inner:
                steps.Push(inner);
                return false;
            case IPending asked:
                if (!asked.IsPending) return false;
                WaitsFor = WaitKind.Pending;
                pending = asked;
                return true;
            default:
                throw new InvalidOperationException($"A routine cannot wait for a {wait.GetType().Name}.");
        }
    }

    // Who waits for a stopped routine goes on a frame later: whoever stops one may be about to stop the other too.
    private void Finish(bool atOnce)
    {
        IsDone = true;
        Owner?.ForgetRoutine(this);
        group?.Forget(this);
        foreach (var other in waiting)
            if (!other.IsDone) Stage.Current.Routines.Resume(other, atOnce);
        waiting.Clear();
    }

    internal void WaitForNextFrame() => (WaitsFor, WaitingSince) = (WaitKind.NextFrame, GameTime.FrameCount);
}
