namespace OstrelStore;

/// <summary>Gives an item its effect. The catalogue names the class.</summary>
public interface IStoreItemBinding
{
    /// <summary>Called once for each unit that is granted or consumed.</summary>
    void ItemPurchased(StoreItem storeItem, CurrencyPurchaseArgs purchaseArgs);

    void Bind(StoreItem storeItem);

    void Unbind(StoreItem storeItem);
}

/// <summary>Accompanies every grant that the store makes.</summary>
/// <param name="IsRecheck">At the start owned bundles are gone through again, for what was added to them.</param>
public sealed record CurrencyPurchaseArgs(bool IsRecheck = false);
