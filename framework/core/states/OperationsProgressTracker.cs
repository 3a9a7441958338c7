namespace Trelvane.States;

/// <summary>Joins the running operations into one progress: each nests in the one that began before it.</summary>
public sealed class OperationsProgressTracker(Action<float> rootChangedProgressTo, Action rootCompleted)
{
    private CumulativeProgress? rootProgress;
    private float nextSuboperationMagnitude;

    /// <summary>0 while no operation runs.</summary>
    public float Progress => rootProgress?.Progress ?? 0;

    /// <summary>The share that the next operation has in the running one. Reading it uses it up.</summary>
    public float NextSuboperationMagnitude
    {
        get
        {
            var magnitude = nextSuboperationMagnitude;
            if (magnitude <= 0)
                Log.Warning("Next suboperation magnitude was not set! Progress won't be viewed properly!");
            nextSuboperationMagnitude = 0;
            return magnitude;
        }
        set
        {
            if (nextSuboperationMagnitude > 0)
                Log.Warning("Previous value of \"NextSuboperationMagnitude\" was not consumed!");
            nextSuboperationMagnitude = value;
        }
    }

    public CumulativeProgress RegisterOperation()
    {
        if (rootProgress is not null)
            return (rootProgress.DeepestSubprogress ?? rootProgress).StartSubprogress(NextSuboperationMagnitude);
        rootProgress = new CumulativeProgress();
        rootProgress.ChangedTo += rootChangedProgressTo;
        rootProgress.Completed += rootCompleted;
        return rootProgress;
    }

    public void UnregisterOperation(CumulativeProgress progress)
    {
        if (progress != rootProgress)
        {
            if (progress.ParentProgress is { } parent && parent.Subprogress == progress) parent.FinishSubprogress();
            return;
        }
        progress.ChangedTo -= rootChangedProgressTo;
        progress.Completed -= rootCompleted;
        rootProgress = null;
    }

    /// <summary>Ends the innermost of the nested operations.</summary>
    public void UnregisterOperation()
    {
        if (rootProgress?.DeepestSubprogress is { } deepest) UnregisterOperation(deepest);
    }
}
