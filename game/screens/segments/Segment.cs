namespace Wordtug.Screens;

/// <summary>Something that an item panel shows.</summary>
public abstract record Item;

/// <summary>A titled group of items in a long window.</summary>
public abstract class Segment
{
    /// <summary>Names it, and is its title.</summary>
    public string name = "";

    public bool enabled = true;

    public abstract IReadOnlyList<Item> Items { get; }
}
