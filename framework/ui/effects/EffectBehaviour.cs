namespace Trelvane.Effects.Internal;

/// <summary>Works out the progress of one segment of a timeline.</summary>
public sealed class EffectBehaviour(BehaviourData data)
{
    private const float Nowhere = -1;

    private float lastProgress = Nowhere;

    public BehaviourData Data => data;
    public float Progress { get; private set; }
    public bool ShouldProcess => lastProgress != Progress;
    public bool MovesEffectors => data.behaviour is BehaviourType.Play or BehaviourType.PlayReverse;

    /// <summary>Where a moment lies between two others, from 0 to 1.</summary>
    public static float ShareOf(float moment, float start, float end)
    {
        if (end - start < 1e-6f) return moment < start ? 0 : 1;
        return Math.Clamp((moment - start) / (end - start), 0, 1);
    }

    public void MoveTo(float moment)
    {
        lastProgress = Progress;
        Progress = ShareOf(moment, data.lifetimeStart, data.lifetimeEnd);
    }

    public void Reset() => (Progress, lastProgress) = (0, Nowhere);
}
