namespace Wordtug.Services.Outside;

/// <summary>Opens addresses that come from configuration or from outside: web pages, and nothing else.</summary>
public static class AddressOpener
{
    /// <summary>With a query, the game's or another's page in the store.</summary>
    public const string StoreDetails = "market://details";

    /// <summary>Answers whether the browser was asked.</summary>
    public static bool Open(string address)
    {
        var world = OutsideWorld.Current;
        if (address == StoreDetails || address.StartsWith(StoreDetails + '?', StringComparison.Ordinal))
        {
            if (world.Settings.StorePage.Length == 0)
            {
                EngineLog.Info($"There is no store to open '{address}' in.");
                return false;
            }
            address = world.Settings.StorePage + address[StoreDetails.Length..];
        }
        if (AsWebAddress(address) is not { } checkedAddress)
        {
            EngineLog.Warning($"'{address}' is no web address and is not opened.");
            return false;
        }
        world.Browser.Open(checkedAddress);
        return true;
    }

    /// <summary>None unless it is an absolute http or https address without blanks, quotes or backslashes.</summary>
    public static Uri? AsWebAddress(string address) =>
        !address.Any(sign => char.IsWhiteSpace(sign) || char.IsControl(sign) || sign is '"' or '\'' or '`' or '\\')
        && Uri.TryCreate(address, UriKind.Absolute, out var parsed) && parsed.Scheme is "http" or "https"
            ? parsed
            : null;
}
