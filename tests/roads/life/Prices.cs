using System.Text.Json.Nodes;

namespace Wordtug.Tests.Life;

/// <summary>What things pay and cost, read from the configuration's text without any of the game's classes.</summary>
internal static class Prices
{
    private static readonly JsonNode config = JsonNode.Parse(Resources.Text("Core/config")!)!;

    public static Purse Start => config["storeConfig"]!["currencies"]!.AsArray().Aggregate(new Purse(),
        (sum, currency) => sum + Purse.Of((string)currency!["currencyID"]!, (int)currency["initialAmount"]!));

    public static IReadOnlyList<Stop> Story { get; } =
        [.. config["SagaPath"]!["nodes"]!.AsArray().Select(node => new Stop(node!))];

    public static Purse FirstHint => new(Coins: (int)config["Game"]!["baseHintPrice"]!);

    /// <summary>What the shop asks for some goods, and the currency that they are, if any.</summary>
    public static (Purse Price, Purse Content) InShop(string goods)
    {
        var item = config["Shop"]!["segments"]!.AsArray().SelectMany(segment => segment!["items"]!.AsArray())
            .Single(item => (string?)item!["ID"] == goods)!;
        var isCurrency = (string?)item["itemType"] == "Currency";
        return (Purse.Of((string)item["currency"]!, (int)item["cost"]!),
            isCurrency ? Purse.Of((string)item["itemID"]!, (int)item["numberOfItems"]!) : default);
    }

    public static Purse FirstUpgrade(string cardID) =>
        new(Coins: (int)config["Cards"]![$"levelling{Card(cardID)["group"]}CardCosts"]![1]!);

    // A card whose level sets its cost is dearest at the first one.
    public static int ManaOf(string cardID) => (int)(Card(cardID)["manaCost"] ?? Card(cardID)["parameter"]![0])!;

    private static JsonNode Card(string id) =>
        config["Cards"]!["cards"]!.AsArray().Single(card => (string?)card!["ID"] == id)!;
}

/// <summary>One level of the story, as it is configured.</summary>
internal sealed class Stop(JsonNode node)
{
    public string ID => (string)node["identifier"]!;

    public bool IsBoss => (string?)Level["levelType"] == "BossFight";

    private JsonNode Level => node["level"]!;

    /// <param name="voyage">0 for the first time through the story, 1 in new game plus.</param>
    public Purse Pay(Range stars, int voyage)
    {
        var factor = Math.Pow((double?)Level["newGamePlusProgress"]?["currencyRewardsFactor"] ?? 1, voyage);
        return new Purse(Coins: Level["currencyForLevel"]!.AsArray().Take(stars).Sum(pay => (int)((int)pay! * factor)));
    }
}
