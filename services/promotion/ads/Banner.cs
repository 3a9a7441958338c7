using Trelvane.Serialization.Json;
using Wordtug.Services.Outside;
using Wordtug.Services.Promotion;

namespace Trelvane.CrossPromo;

/// <summary>A creative in the web view. It can be shown and hidden many times, and counts as one impression.</summary>
internal sealed class Banner(CrossPromoService service, string identifier, string localHostAssetUrl,
    string localContentAssetUrl, DisplayedAdInfo currentlyDisplayedAdInfo) : Ad, IAd
{
    private bool impressionTracked, hasFailed;

    public event Action? Shown;
    public event Action? Hidden;
    public event Action? ShowFailed;
    public event Action? Clicked;

    private static IWebViewBanner WebView => OutsideWorld.Current.WebViewBanner;

    public void Show()
    {
        if (!CanBeUsed()) return;
        var content = Json.SerializeToString(
            new Dictionary<string, string> { [IWebViewBanner.ContentKey] = localContentAssetUrl });
        Log.Info($"[CP] Show banner with id {identifier}.\nHost asset {localHostAssetUrl}\nContents:{content}");
        WebView.ShowBanner(identifier, localHostAssetUrl, content);
    }

    public void OnBannerExecuted(bool success)
    {
        if (success) Impress();
        else EndTurn();
        (success ? Shown : ShowFailed)?.Invoke();
    }

    public void Impress()
    {
        if (impressionTracked) return;
        impressionTracked = true;
        service.ExecuteImpression(AdUnit.Banner, currentlyDisplayedAdInfo);
    }

    public void Click()
    {
        service.ExecuteClick(AdUnit.Banner, currentlyDisplayedAdInfo);
        Clicked?.Invoke();
    }

    public void Hide()
    {
        Log.Info("[CP] Hide banner");
        WebView.HideBanner();
        Hidden?.Invoke();
    }

    public void Destroy()
    {
        MarkDestroyed();
        WebView.UnloadBanner();
    }

    // Its impression would have ended it. Once only: another failure would cost the next creative its turn.
    private void EndTurn()
    {
        if (impressionTracked || hasFailed) return;
        hasFailed = true;
        service.GetAdUnitController(AdUnit.Banner).AdvanceQueue(currentlyDisplayedAdInfo.placementIdentifier);
    }
}
