namespace Trelvane.CrossPromo;

/// <summary>
/// The creatives of one placement, which take turns. One whose files were missing at its turn is next as soon as they
/// have come.
/// </summary>
internal sealed class Waterfall(
    string placementId, IReadOnlyList<WaterfallElement> queue, Func<AdFilterArgs, bool> canShow)
{
    private readonly List<WaterfallElement> notReadyElements = [];
    private int queueProgress;

    public void StartDownloadingAssets(AssetsDownloadManager downloads)
    {
        Log.InfoFormat("[CP] Starting assets prewarm for placement {0}", placementId);
        foreach (var (index, element) in queue.Index())
        {
            if (element.remoteContentAssetUrl is { Length: > 0 } content)
                downloads.QueueAssetDownload(content, isContent: true, element, index);
            if (element.remoteHostAssetUrl is { Length: > 0 } page)
                downloads.QueueAssetDownload(page, isContent: false, element, index);
        }
    }

    /// <summary>The creative whose turn it is; the turn ends with <see cref="Advance"/>.</summary>
    public WaterfallElement? GetNextWaterfallElement(bool needsPage, bool needsContent)
    {
        if (queueProgress >= queue.Count) queueProgress = 0;
        if (notReadyElements.Find(element => IsWanted(element) && HasFiles(element)) is { } late)
        {
            notReadyElements.Remove(late);
            return late;
        }
        for (var step = 0; step < queue.Count; step++, queueProgress = (queueProgress + 1) % queue.Count)
        {
            var element = queue[queueProgress];
            if (notReadyElements.Contains(element) || !IsWanted(element)) continue;
            if (HasFiles(element)) return element;
            notReadyElements.Add(element);
        }
        return null;

        bool IsWanted(WaterfallElement element) =>
            Suffice(element.remoteHostAssetUrl, element.remoteContentAssetUrl) && canShow(element.FilterArgs);

        bool HasFiles(WaterfallElement element) => Suffice(element.localHostAssetUrl, element.localContentAssetUrl);

        bool Suffice(string page, string content) =>
            (!needsPage || page.Length > 0) && (!needsContent || content.Length > 0);
    }

    public void Advance() => queueProgress++;
}
