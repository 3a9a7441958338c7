using System.Numerics;

namespace Trelvane.Effects;

public sealed class ScaleEffectorData : EffectorData
{
    public float unifiedFrom;
    public float unifiedTo = 1;

    /// <summary>Scales for each axis, used in place of the uniform ones.</summary>
    public Vector3? customFrom, customTo;

    /// <summary>Multiplies the item's own size instead of replacing it.</summary>
    public bool useRelativeScale;

    internal Vector3 From => customFrom ?? new Vector3(unifiedFrom);

    internal Vector3 To => customTo ?? new Vector3(unifiedTo);

    internal override Effector AddTo(SceneItem item) => Add<ScaleEffector, ScaleEffectorData>(item, this);
}

public sealed class ScaleEffector : TransformEffector<ScaleEffectorData>
{
    public override void Reset() => Show(0, isTransition: false);

    protected override void Show(float share, bool isTransition)
    {
        var scale = Data.From + (Data.To - Data.From) * share;
        if (Data.useRelativeScale) Transformation.Scale = scale;
        else Transformation.SetAbsoluteScale(scale);
    }
}
