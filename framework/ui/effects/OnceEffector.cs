namespace Trelvane.Effects;

/// <summary>
/// Does something once when its span begins. To do so in every run of its effect, the span must begin after 0: a run
/// does not show its very start again.
/// </summary>
public abstract class OnceEffector<T> : Effector<T> where T : EffectorData
{
    private bool hasBegun;

    public override void Reset() => hasBegun = false;

    protected override void Show(float share, bool isTransition)
    {
        if (share > 0 && !hasBegun) Begin();
        hasBegun = share > 0;
    }

    // Its span begins at the same moment, whichever way the others move.
    protected sealed override void ShowReversed(float share, bool isTransition) => Show(share, isTransition);

    protected abstract void Begin();
}
