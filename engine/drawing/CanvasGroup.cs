namespace Wordtug.Engine;

/// <summary>Fades, disables or hides from touches everything below its item.</summary>
public class CanvasGroup : FrameBehaviour
{
    public bool interactable = true;
    public bool blocksTouches = true;

    /// <summary>Whether the groups above have no effect on this one.</summary>
    public bool ignoresParents;

    /// <summary>The group's opacity; it is multiplied with that of the groups above.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>The next group above, as the tree was when it was last drawn.</summary>
    internal CanvasGroup? Above { get; set; }

    internal float AlphaInTree
    {
        get
        {
            var own = IsOn ? Math.Clamp(Alpha, 0, 1) : 1;
            return Above is null || (IsOn && ignoresParents) ? own : own * Above.AlphaInTree;
        }
    }

    protected override void OnActivated() => Stage.Current.Drawing.TouchTree();

    protected override void OnDeactivated() => Stage.Current.Drawing.TouchTree();
}
