namespace Wordtug.Engine;

/// <summary>Turns its item round, such as an arrow, in languages that run from right to left.</summary>
public sealed class Facing : FrameBehaviour, ISided
{
    public void ChangeSides() =>
        Placement.LocalScale = Placement.LocalScale with { X = Stage.Current.Layout.IsMirrored ? -1 : 1 };

    protected override void OnActivated() => ChangeSides();
}
