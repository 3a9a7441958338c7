namespace Trelvane.CrossPromo;

/// <summary>What the controllers of both ad units share: one waterfall for each placement.</summary>
/// <param name="unitName">What the log calls the unit.</param>
internal abstract class AdUnitController(CrossPromoService service, string unitName, bool needsPage) : IAdUnitController
{
    private const string ContentKind = "video";

    private Dictionary<string, Waterfall>? waterfalls;

    public bool IsAvailable => waterfalls is not null;

    protected CrossPromoService Service => service;

    public virtual void Initialize() { }

    public virtual void Deinitialize() => waterfalls = null;

    public virtual void SetWaterfallsData(IReadOnlyList<WaterfallEntry> entries)
    {
        waterfalls = entries.GroupBy(entry => entry.targetPlacement, ElementOf)
            .ToDictionary(group => group.Key, group => new Waterfall(group.Key, [.. group], service.CanShowAd));
        foreach (var waterfall in waterfalls.Values)
            waterfall.StartDownloadingAssets(service.AssetsDownloadManager);
        Log.InfoFormat("[CP] Finished setting waterfalls data for {0}", unitName);
    }

    public IAd? GetAdForPlacement(string placement) =>
        NextFor(placement) is { } element ? CreateAd(element, element.InfoAt(placement)) : null;

    public bool IsAdAvailableForPlacement(string placement) => NextFor(placement) is not null;

    public void AdvanceQueue(string placement)
    {
        if (string.IsNullOrEmpty(placement)) Exceptions.Throw(new ArgumentNullException(nameof(placement)));
        else waterfalls?.GetValueOrDefault(placement)?.Advance();
    }

    protected abstract IAd CreateAd(WaterfallElement element, DisplayedAdInfo info);

    private WaterfallElement ElementOf(WaterfallEntry entry) => new()
    {
        internalIdentifier = entry.internalId,
        name = entry.displayName,
        remoteHostAssetUrl = needsPage ? entry.hostAssetUrl ?? "" : "",
        remoteContentAssetUrl = entry.contentAssetsUrl.GetValueOrDefault(ContentKind, ""),
        impressionUrl = entry.impressionUrl,
        clickUrl = entry.clickUrl,
        creationId = entry.creationId,
        mediaType = entry.mediaType,
    };

    private WaterfallElement? NextFor(string placement) =>
        waterfalls?.GetValueOrDefault(placement)?.GetNextWaterfallElement(needsPage, needsContent: true);
}
