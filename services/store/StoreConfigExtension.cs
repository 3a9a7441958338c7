using Trelvane;

namespace OstrelStore.Config;

/// <summary>Adds currencies and items to the catalogue.</summary>
public sealed class StoreConfigExtension : ConfigNodeExtension
{
    public List<Currency>? currencies;
    public List<StoreItem>? storeItems;

    public override Type ExtendedType => typeof(StoreConfig);

    public override void MergeTo(ConfigNode node)
    {
        if (node is not StoreConfig catalogue) return;
        catalogue.currencies?.AddRange(currencies ?? []);
        catalogue.storeItems?.AddRange(storeItems ?? []);
    }
}
