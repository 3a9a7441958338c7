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
            if (element.RemoteContentAssetUrl is { Length: > 0 } content)
                downloads.QueueAssetDownload(content, index, path => element.LocalContentAssetUrl = path);
            if (element.RemoteHostAssetUrl is { Length: > 0 } page)
                downloads.QueueAssetDownload(page, index, path => element.LocalHostAssetUrl = path);
        }
    }

    /// <summary>The creative whose turn it is; the turn ends with <see cref="Advance"/>.</summary>
    public WaterfallElement? GetNextWaterfallElement()
    {
        if (queueProgress >= queue.Count) queueProgress = 0;
        if (notReadyElements.Find(element => IsWanted(element) && element.HasFiles) is { } late)
        {
            notReadyElements.Remove(late);
            return late;
        }
        for (var step = 0; step < queue.Count; step++, queueProgress = (queueProgress + 1) % queue.Count)
        {
            var element = queue[queueProgress];
            if (notReadyElements.Contains(element) || !IsWanted(element)) continue;
            if (element.HasFiles) return element;
            notReadyElements.Add(element);
        }
        return null;
    }

    public void Advance() => queueProgress++;

    private bool IsWanted(WaterfallElement element) => element.HasAddresses && canShow(element.FilterArgs);
}
