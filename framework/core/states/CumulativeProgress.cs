namespace Trelvane.States;

/// <summary>How far a piece of work is, from 0 to 1. One nested piece at a time fills a share of it.</summary>
public sealed class CumulativeProgress
{
    private float progress, cumulativeProgress, subprogressMagnitude;

    public event Action? Changed;
    public event Action<float>? ChangedTo;

    /// <summary>Its own progress has reached 1.</summary>
    public event Action? Completed;

    public CumulativeProgress? ParentProgress { get; private init; }
    public CumulativeProgress? Subprogress { get; private set; }

    public CumulativeProgress? DeepestSubprogress => Subprogress?.DeepestSubprogress ?? Subprogress;

    /// <summary>Includes what the nested piece has done; it cannot be set while there is one.</summary>
    public float Progress
    {
        get => progress + (Subprogress?.Progress ?? 0) * subprogressMagnitude;
        set
        {
            if (Subprogress is not null)
            {
                Log.Warning("Cannot increase progress while subprogress is active.");
                return;
            }
            if (value is < 0 or > 1)
                Log.WarningFormat("Progress cannot be less than 0.0 or more than 1.0. Passed progress: {0}", value);
            value = Math.Clamp(value, 0, 1);
            if (AreAlike(value, progress)) return;
            progress = value;
            Publish();
            if (progress >= 1) Guard.Each(Completed, listener => listener());
        }
    }

    /// <param name="magnitude">The share of this progress that the nested piece fills.</param>
    public CumulativeProgress StartSubprogress(float magnitude)
    {
        FinishSubprogress();
        if (magnitude is < 0 or > 1)
            Log.WarningFormat("Subprogress magnitude inside cumulative progress requires value between 0.0 and 1.0. "
                + "Passed value: {0}", magnitude);
        subprogressMagnitude = Math.Clamp(magnitude, 0, 1);
        Subprogress = new CumulativeProgress { ParentProgress = this };
        Subprogress.Changed += Publish;
        return Subprogress;
    }

    /// <summary>Adds the nested piece's whole share, however far it got.</summary>
    public void FinishSubprogress()
    {
        if (Subprogress is null) return;
        Subprogress.Changed -= Publish;
        Subprogress = null;
        Advance(subprogressMagnitude);
    }

    /// <summary>Adds a share. Shares that make a whole reach exactly 1, whatever their rounding.</summary>
    internal void Advance(float share) => Progress = AreAlike(progress + share, 1) ? 1 : progress + share;

    internal static bool AreAlike(float first, float second) =>
        Math.Abs(first - second) < Math.Max(1e-6f * Math.Max(Math.Abs(first), Math.Abs(second)), 8 * float.Epsilon);

    private void Publish()
    {
        var (former, total) = (cumulativeProgress, Progress);
        cumulativeProgress = total;
        if (AreAlike(total, former)) return;
        Guard.Each(Changed, listener => listener());
        Guard.Each(ChangedTo, listener => listener(total));
    }
}
