namespace Trelvane.Effects;

/// <summary>How an effector is set up. Each kind has its own record, by which a blueprint names it.</summary>
public abstract class EffectorData
{
    /// <summary>The part of a segment in which it works, from 0 to 1.</summary>
    public float spanStart;

    public float spanEnd = 1;

    /// <summary>In place of the timeline's curve.</summary>
    public Curve? animationCurve;

    /// <summary>A record of the same kind that can be changed by itself.</summary>
    public EffectorData Copy()
    {
        var copy = (EffectorData)MemberwiseClone();
        copy.animationCurve = animationCurve?.Copy();
        return copy;
    }

    internal abstract Effector AddTo(SceneItem item);

    private protected static TEffector Add<TEffector, TData>(SceneItem item, TData data)
        where TEffector : Effector<TData>, new() where TData : EffectorData
    {
        var effector = item.Add<TEffector>();
        effector.Data = data;
        return effector;
    }
}
