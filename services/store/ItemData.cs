namespace OstrelStore;

/// <summary>What the player has of an item, as it is saved.</summary>
public sealed class ItemData
{
    public ItemState itemState;
    public int itemCount;

    /// <summary>Once the player has gained or used any, the configuration no longer says how many there are.</summary>
    public bool countChanged;
}

public enum ItemState
{
    None = 0,
    Purchased = 1,
    Unlocked = 2,
}
