namespace Wordtug.Screens;

/// <summary>The post at one end of the rope, and the shark beyond it, which rears up when a loss is near.</summary>
public sealed class RopeEnd : FrameBehaviour
{
    public Placement bound = null!;
    public SceneItem fin = null!, jaw = null!;

    public void MoveTo(float distance) => bound.AnchoredPosition = bound.AnchoredPosition with { X = -distance };

    public void SetHungry(bool isHungry)
    {
        jaw.SetShown(isHungry);
        fin.SetShown(!isHungry);
    }
}
