using Trelvane.CrossPromo;
using Trelvane.Serialization.Json;
using Wordtug.Services.Adverts;
using Wordtug.Services.Outside;

namespace Wordtug.Services.Promotion;

/// <summary>
/// Stands in for the web view: shows the content file as a picture in the banner strip, and runs no page.
/// </summary>
internal sealed class PictureBanner : IWebViewBanner
{
    private const string Blueprint = "Adverts/PromotionBanner", PictureItem = "creative";

    private string? loaded;
    private IDisposable? strip;

    public void ShowBanner(string identifier, string pagePath, string displayContent)
    {
        if (loaded is { } previous && previous != identifier)
        {
            Send(proxy => proxy.OnBannerOverriden(previous));
            UnloadBanner();
        }
        HideBanner();
        loaded = identifier;
        var path = Json.DeserializeFromString<Dictionary<string, string>>(displayContent)[IWebViewBanner.ContentKey];
        if (DownloadedPicture.Read(path) is not { } picture)
        {
            Send(proxy => proxy.OnBannerFailedToShow(identifier));
            return;
        }
        strip = BannerStrip.Show(Blueprint, () => Send(proxy => proxy.OnBannerClicked(identifier)),
            banner => banner.GetAll<Image>().First(image => image.Item.Name == PictureItem).Picture = picture);
        Send(proxy => proxy.OnBannerShown(identifier));
    }

    public void HideBanner()
    {
        strip?.Dispose();
        strip = null;
    }

    public void UnloadBanner()
    {
        HideBanner();
        if (loaded is { } identifier) Send(proxy => proxy.OnBannerUnloaded(identifier));
        loaded = null;
    }

    private static void Send(Action<BannerCommunication> message) => Later.NextFrame(() =>
    {
        if (BannerCommunication.Current is { } proxy) message(proxy);
    });
}
