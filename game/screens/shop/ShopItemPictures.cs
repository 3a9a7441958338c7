namespace Wordtug.Screens;

/// <summary>The pictures of an offer and of its price; the configuration itself knows no pictures.</summary>
public static class ShopItemPictures
{
    extension(ShopItem item)
    {
        public Picture? itemSprite => AtlassedResourcesManager.Current.GetShopItemSprite(item.ID);

        public Picture? currencySprite => AtlassedResourcesManager.Current.GetCurrencySprite(item.currencyID ?? "ad");
    }
}
