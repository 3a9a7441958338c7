using System.Numerics;

namespace kTweenData;

/// <summary>Turns an item the shorter way.</summary>
public sealed class kTweenRotate() : kTweenElement(eElementType.Rotate)
{
    public Quaternion startRotation, endRotation;
    public bool useLocalRotation;
    public Placement? componentToRotate;

    public override void ClearAnimation()
    {
        base.ClearAnimation();
        componentToRotate = null;
    }

    public override bool SetProgress()
    {
        if (componentToRotate is not { Item.IsDestroyed: false }) return true;
        var rotation = Quaternion.Lerp(startRotation, endRotation, t);
        if (useLocalRotation) componentToRotate.LocalRotation = rotation;
        else componentToRotate.Rotation = rotation;
        return false;
    }
}
