using System.Numerics;

namespace Trelvane.Effects;

public sealed class RotateEffectorData : EffectorData
{
    /// <summary>Degrees about x, y and z; full turns count.</summary>
    public Vector3 startRotation, targetRotation;

    internal override Effector AddTo(SceneItem item) => Add<RotateEffector, RotateEffectorData>(item, this);
}

public sealed class RotateEffector : TransformEffector<RotateEffectorData>
{
    public override void Reset() => Show(0, isTransition: false);

    protected override void Show(float share, bool isTransition)
    {
        var way = Data.targetRotation - Data.startRotation;
        Transformation.Rotation = Angles.Rotation(Data.startRotation + way * share);
    }
}
