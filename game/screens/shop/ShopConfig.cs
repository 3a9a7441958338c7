using Trelvane;

namespace Wordtug.Screens;

/// <summary>What the shop offers.</summary>
public sealed class ShopConfig : ConfigNode
{
    public const string configKey = "Shop", defaultNodeFileName = "ShopConfig";

    /// <summary>The names of the segments that the game leads to.</summary>
    public const string Coins = "Coins", Gems = "Gems", Hints = "Hints", Chests = "Chests", Boosters = "Boosters";

    public List<ShopSegment> segments = [];

    /// <summary>The free chest.</summary>
    public ShopItem chest_timed = new();

    public ShopItem video_for_coin = new(), video_for_hint = new();

    public override string Key => configKey;

    /// <summary>The name of the segment that sells a currency.</summary>
    public static string SegmentOf(string currencyID) => currencyID switch
    {
        DefinedStrings.hardCurrency => Gems,
        DefinedStrings.hintCurrency => Hints,
        _ => Coins,
    };
}

/// <summary>Offers of one kind.</summary>
public sealed class ShopSegment : Segment
{
    public List<ShopItem> items = [];

    public override IReadOnlyList<Item> Items => items;
}

/// <summary>An offer.</summary>
public sealed record ShopItem : Item
{
    public string ID = "";

    /// <summary>What the player gets: a currency, a chest or a booster.</summary>
    public string itemID = "";

    public int numberOfItems;
    public float cost;
    public Currency currency;
    public ItemType itemType;
    public bool isTimed;
    public int cooldownTime;

    public enum Currency
    {
        Soft = 1,
        Hard = 2,
        Ad = 3,
    }

    public enum ItemType
    {
        Currency = 0,
        Item = 1,
    }

    /// <summary>Whether it is a chest or a booster.</summary>
    public bool IsContainer => itemType == ItemType.Item && !IsHintPack;

    /// <summary>Hints that are sold as an item, after a question.</summary>
    public bool IsHintPack => itemType == ItemType.Item && itemID.Contains(DefinedStrings.hintCurrency);

    /// <summary>The currency, chest or booster that the buyer gets.</summary>
    public string GrantedID => IsHintPack ? DefinedStrings.hintCurrency : itemID;

    /// <summary>The currency that pays for the offer; null when a video does.</summary>
    public string? currencyID => currency switch
    {
        Currency.Soft => DefinedStrings.softCurrency,
        Currency.Hard => DefinedStrings.hardCurrency,
        _ => null,
    };
}
