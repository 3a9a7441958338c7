namespace Wordtug.Screens;

/// <summary>Something that an item panel shows.</summary>
public abstract record Item;

/// <summary>A titled group of items in a long window.</summary>
public abstract class Segment
{
    /// <summary>The segment's name, which is its title too.</summary>
    public string name = "";

    public bool enabled = true;

    /// <summary>The room below the segment.</summary>
    public float segmentOffset;

    public virtual IReadOnlyList<Item> Items => [];
}
