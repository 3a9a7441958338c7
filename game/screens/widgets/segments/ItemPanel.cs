namespace Wordtug.Screens;

/// <summary>Shows one item of a segment.</summary>
public abstract class ItemPanel : FrameBehaviour
{
    public abstract void Set(Item item);

    /// <summary>What the player owns or chose has changed.</summary>
    public abstract void Refresh();
}
