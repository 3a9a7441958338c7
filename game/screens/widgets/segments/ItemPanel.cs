namespace Wordtug.Screens;

/// <summary>Shows one item of a segment.</summary>
public abstract class ItemPanel : FrameBehaviour
{
    public abstract void Set(Item item);

    /// <summary>Updates the panel after a change of what the player owns or chose.</summary>
    public abstract void Refresh();
}
