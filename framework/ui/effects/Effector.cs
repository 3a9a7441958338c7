using Trelvane.Effects.Internal;

namespace Trelvane.Effects;

/// <summary>Changes one thing about an item while an effect plays: its place, its alpha, a sound.</summary>
public abstract class Effector : FrameBehaviour
{
    internal abstract EffectorData Setup { get; }

    public void Process(Curve mainCurve, EffectBehaviour segment, bool isTransition)
    {
        var moment = EffectBehaviour.ShareOf(segment.Progress, Setup.spanStart, Setup.spanEnd);
        var share = (Setup.animationCurve ?? mainCurve).At(moment);
        if (segment.Data.behaviour == BehaviourType.Play) Show(share, isTransition);
        else ShowReversed(share, isTransition);
    }

    /// <summary>Gives the item the look that it has before the effect.</summary>
    public abstract void Reset();

    /// <summary>Gives the item the look at a share of the way; curves can overshoot it.</summary>
    protected abstract void Show(float share, bool isTransition);

    /// <summary>Gives the item the look at a share of a segment that plays backwards.</summary>
    protected virtual void ShowReversed(float share, bool isTransition) => Show(1 - share, isTransition);
}

/// <summary>An effector with its own kind of set-up.</summary>
public abstract class Effector<T> : Effector where T : EffectorData
{
    /// <summary>The effector's own set-up, also when effects share their timeline.</summary>
    public T Data { get; set; } = null!;

    internal sealed override EffectorData Setup => Data;
}

/// <summary>An effector that changes how its item looks.</summary>
public abstract class RendererEffector<T> : Effector<T> where T : EffectorData
{
    private RenderInfo? renderer;

    public RenderInfo? Renderer
    {
        get
        {
            renderer ??= RenderInfo.Of(Item);
            if (renderer is null) Log.ErrorFormat("Can't find matching renderer in this effect's object! ({0})", Item);
            return renderer;
        }
    }
}

/// <summary>An effector that moves, turns or scales its item, together with others that do so.</summary>
public abstract class TransformEffector<T> : Effector<T> where T : EffectorData
{
    protected Transformation Transformation => field ??= TransformationsController.Join(Item);
}
