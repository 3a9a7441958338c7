namespace Wordtug.Engine;

/// <summary>Fades, disables or hides from touches everything below its item.</summary>
public class CanvasGroup : FrameBehaviour
{
    public bool interactable = true;
    public bool blocksTouches = true;

    /// <summary>Does not ask the groups above.</summary>
    public bool ignoresParents;

    /// <summary>Multiplies down the tree.</summary>
    public float Alpha { get; set; } = 1;
}
