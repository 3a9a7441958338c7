namespace Trelvane.Effects;

public sealed class AlphaEffectorData : EffectorData
{
    public float startAlpha;
    public float endAlpha = 1;

    internal override Effector AddTo(SceneItem item) => Add<AlphaEffector, AlphaEffectorData>(item, this);
}

/// <summary>Fades an item: as a whole when it has a canvas group, else only what it draws itself.</summary>
public sealed class AlphaEffector : Effector<AlphaEffectorData>
{
    public override void Reset() => Show(0, isTransition: false);

    protected override void Show(float share, bool isTransition)
    {
        var alpha = Data.startAlpha + (Data.endAlpha - Data.startAlpha) * Math.Clamp(share, 0, 1);
        if (Item.Get<CanvasGroup>() is { } group) group.Alpha = alpha;
        else if (Item.Get<Graphic>() is { } graphic) graphic.Color = graphic.Color.WithAlpha(alpha);
        else Log.ErrorFormat("Nothing in '{0}' can be faded.", Item);
    }
}
