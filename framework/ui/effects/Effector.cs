using Trelvane.Effects.Internal;

namespace Trelvane.Effects;

/// <summary>Changes one thing about an item while an effect plays: its place, its alpha, a sound.</summary>
public abstract class Effector : FrameBehaviour
{
    /// <summary>When it works within the timeline, and along which curve.</summary>
    protected abstract EffectorData Timing { get; }

    public void Process(Curve mainCurve, EffectBehaviour segment, bool isTransition)
    {
        var moment = EffectBehaviour.ShareOf(segment.Progress, Timing.spanStart, Timing.spanEnd);
        var share = (Timing.animationCurve ?? mainCurve).At(moment);
        if (segment.Data.behaviour == BehaviourType.Play) ProcessPlayForward(share, isTransition);
        else ProcessPlayReversed(share, isTransition);
    }

    /// <summary>Gives the item the look that it has before the effect.</summary>
    public abstract void Reset();

    protected abstract void ProcessPlayForward(float share, bool isTransition);

    protected abstract void ProcessPlayReversed(float share, bool isTransition);
}

/// <summary>How an effector is set up. Each kind of effector has its own record, which also makes it.</summary>
public abstract class EffectorData
{
    /// <summary>The part of a segment in which it works, from 0 to 1.</summary>
    public float spanStart;

    public float spanEnd = 1;

    /// <summary>In place of the timeline's curve.</summary>
    public Curve? animationCurve;

    internal abstract Effector AddTo(SceneItem item);
}
