namespace OstrelStore;

/// <summary>What the player has of an item, as it is saved.</summary>
public sealed class ItemData
{
    public ItemState itemState;
    public int itemCount;

    /// <summary>
    /// Whether the player has gained or used any; from then on the configured count no longer applies.
    /// </summary>
    public bool countChanged;
}

public enum ItemState
{
    None = 0,
    Purchased = 1,
    Unlocked = 2,
}
