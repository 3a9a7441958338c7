namespace Wordtug.Services.Outside;

/// <summary>One advert that was seen, as a network reports it.</summary>
/// <param name="Revenue">None when the network does not say.</param>
public sealed record Impression(string Network, string Format, string UnitName, string Currency, double? Revenue)
{
    /// <summary>Nobody pays for our own adverts.</summary>
    public static Impression OfHouse(string format) => new("house", format, format, "USD", null);

    public Dictionary<string, object?> ToData() => new()
    {
        ["network_name"] = Network,
        ["adunit_format"] = Format,
        ["adunit_name"] = UnitName,
        ["currency"] = Currency,
        ["publisher_revenue"] = Revenue,
    };
}
