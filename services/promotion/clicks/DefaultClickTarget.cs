using System.Threading.Tasks;
using Wordtug.Services.Outside;

namespace Trelvane.CrossPromo;

/// <summary>Hands the click address as it is to the opener, when no other target took the click.</summary>
public sealed class DefaultClickTarget : IClickTarget
{
    public int Priority => -1000;

    public Task<bool> ExecuteClick(AdUnit adUnit, DisplayedAdInfo info)
    {
        var hasAddress = !string.IsNullOrEmpty(info.clickTrackingUrl);
        if (hasAddress) AddressOpener.Open(info.clickTrackingUrl);
        return Task.FromResult(hasAddress);
    }
}
