using System.Numerics;

namespace Trelvane.Effects;

public sealed class ShakeEffectorData : EffectorData
{
    /// <summary>How far it can get, along each axis.</summary>
    public Vector2 positionAmplitude;

    /// <summary>How far it can turn, in degrees about each axis.</summary>
    public Vector3 rotationAmplitude;

    /// <summary>How many swings there are.</summary>
    public int octaveCount = 8;

    internal override Effector AddTo(SceneItem item) => Add<ShakeEffector, ShakeEffectorData>(item, this);
}

/// <summary>Shakes an item randomly, less and less, until it rests where it was.</summary>
public sealed class ShakeEffector : TransformEffector<ShakeEffectorData>
{
    private (Vector2 Offset, Vector3 Degrees)[] swings = [];

    public override void Reset()
    {
        Swing();
        Show(0, isTransition: false);
    }

    protected override void Show(float share, bool isTransition)
    {
        if (swings.Length == 0 || share <= 0) Swing();
        var way = Math.Clamp(share, 0, 1) * (swings.Length - 1);
        var from = Math.Min((int)way, swings.Length - 2);
        Transformation.Offset = Vector2.Lerp(swings[from].Offset, swings[from + 1].Offset, way - from);
        Transformation.Rotation =
            Angles.Rotation(Vector3.Lerp(swings[from].Degrees, swings[from + 1].Degrees, way - from));
    }

    // It begins and ends at rest.
    private void Swing()
    {
        var dice = Dice.Looks;
        swings = new (Vector2, Vector3)[Math.Max(1, Data.octaveCount) + 1];
        for (var i = 1; i < swings.Length - 1; i++)
        {
            var strength = 1 - i / (swings.Length - 1f);
            var side = i % 2 == 0 ? strength : -strength;
            var offset = new Vector2(dice.Range(0.3f, 1f), dice.Range(0.3f, 1f) * (dice.Range(0, 2) * 2 - 1));
            swings[i] = (Data.positionAmplitude * offset * side, Data.rotationAmplitude * side);
        }
    }
}
