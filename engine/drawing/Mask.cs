namespace Wordtug.Engine;

/// <summary>Shows what is below its item only inside the item's rectangle.</summary>
public class Mask : FrameBehaviour
{
    /// <summary>Rounds the corners; half of the smaller side makes a circle of a square.</summary>
    public float radius;

    protected override void OnActivated() => Stage.Current.Drawing.TouchTree();

    protected override void OnDeactivated() => Stage.Current.Drawing.TouchTree();
}
