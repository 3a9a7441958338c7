namespace Wordtug.Screens;

/// <summary>Something that an item panel shows.</summary>
public abstract record Item;

/// <summary>A titled group of items in a long window.</summary>
public abstract class Segment
{
    /// <summary>Names it, and is its title.</summary>
    public string name = "";

    public bool enabled = true;

    /// <summary>The room below it.</summary>
    public float segmentOffset;

    public abstract IReadOnlyList<Item> Items { get; }
}
