using System.Numerics;

namespace kTweenData;

/// <summary>Lets an item grow or shrink.</summary>
public sealed class kTweenScale() : kTweenElement(eElementType.Scale)
{
    public Vector3 startScale, endScale;
    public Placement? componentToScale;

    public override void ClearAnimation()
    {
        base.ClearAnimation();
        componentToScale = null;
    }

    public override bool SetProgress()
    {
        if (componentToScale is not { Item.IsDestroyed: false }) return true;
        componentToScale.LocalScale = Vector3.Lerp(startScale, endScale, t);
        return false;
    }
}
