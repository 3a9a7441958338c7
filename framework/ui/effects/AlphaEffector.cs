namespace Trelvane.Effects;

public sealed class AlphaEffectorData : EffectorData
{
    public float startAlpha;
    public float endAlpha = 1;

    internal override Effector AddTo(SceneItem item) => Add<AlphaEffector, AlphaEffectorData>(item, this);
}

/// <summary>Fades an item: as a whole when it has a canvas group, else only what it draws itself.</summary>
public sealed class AlphaEffector : RendererEffector<AlphaEffectorData>
{
    public override void Reset() => Show(0, isTransition: false);

    protected override void Show(float share, bool isTransition)
    {
        if (Renderer is not { } renderer) return;
        renderer.Alpha = Data.startAlpha + (Data.endAlpha - Data.startAlpha) * Math.Clamp(share, 0, 1);
    }
}
