namespace Wordtug.Screens;

/// <summary>A window in which goods are sold: the shop, or the small shop.</summary>
public interface IShopFront
{
    /// <summary>Shows the goods that bring a currency of which the player has too little.</summary>
    void LeadTo(string currencyID);

    /// <summary>The player has paid for the goods, or watched their video.</summary>
    void Sold(ShopItem item);
}
