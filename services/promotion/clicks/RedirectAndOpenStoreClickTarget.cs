using System.Net;
using System.Net.Http;
using System.Threading.Tasks;
using Wordtug.Services.Outside;

namespace Trelvane.CrossPromo;

/// <summary>Looks up where a click address leads, and opens the store if that is a page of the store.</summary>
public sealed class RedirectAndOpenStoreClickTarget : IClickTarget
{
    private const int LookUpSeconds = 10;

    public int Priority => 80;

    public async Task<bool> ExecuteClick(AdUnit adUnit, DisplayedAdInfo info)
    {
        if (AddressOpener.AsWebAddress(info.clickTrackingUrl) is not { } clicked) return false;
        var address = await LookUp(clicked);
        AddressOpener.Open(IsInStore(address) ? AddressOpener.StoreDetails + address.Query : address.AbsoluteUri);
        return true;
    }

    // Clicks are rare and go to any server, so no client is kept between them.
    private static async Task<Uri> LookUp(Uri address)
    {
        using var client = new HttpClient(new SocketsHttpHandler { AllowAutoRedirect = false });
        client.Timeout = TimeSpan.FromSeconds(LookUpSeconds);
        using var response = await client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead);
        return response is { StatusCode: HttpStatusCode.Found, Headers.Location: { } location }
            ? new Uri(address, location)
            : address;
    }

    // The whole host or what follows a dot: anybody can own a name that merely contains the store's.
    private static bool IsInStore(Uri address) =>
        OutsideWorld.Current.Settings.StoreHost is { Length: > 0 } store
        && $".{address.Host}".EndsWith($".{store}", StringComparison.OrdinalIgnoreCase);
}
