using Trelvane.Assets;

namespace Trelvane.CrossPromo;

/// <summary>Downloads the files of the creatives, each once, a few at a time and the most urgent first.</summary>
public sealed class AssetsDownloadManager
{
    private const uint FileVersion = 1;

    // A request that failed stays in here, so that its file is not asked for again in this run.
    private readonly Dictionary<string, AssetRequest> requests = [];
    private readonly List<AssetRequest> queue = [];
    private int activeDownloads;

    public int MaximumActiveDownloads { get; set; } = 3;

    /// <param name="isContent">The file is the element's content; otherwise its page.</param>
    /// <param name="element">Gets the local path, at once when the file is there already; never when it fails.</param>
    /// <param name="priority">The lowest goes first. A file that is wanted twice becomes more urgent.</param>
    public void QueueAssetDownload(string remoteUrl, bool isContent, WaterfallElement element, int priority)
    {
        if (requests.TryGetValue(remoteUrl, out var request))
            request.priority = Math.Min(request.priority, priority) / 2;
        else
            queue.Add(requests[remoteUrl] = request = new AssetRequest(remoteUrl) { priority = priority });
        if (request.localUrl is { } path) element.TakeFile(isContent, path);
        else request.elements.Add((element, isContent));
        StartNextDownload();
    }

    private void StartNextDownload()
    {
        if (activeDownloads >= MaximumActiveDownloads || queue.MinBy(one => one.priority) is not { } request) return;
        queue.Remove(request);
        activeDownloads++;
        Core.Assets.DownloadTemporaryResource(request.remoteUrl, FileVersion, null, Receive, Fail);

        void Receive(IAssetFileDownloadRequest download)
        {
            Log.InfoFormat("[CP] Received asset {0} {1}", request.remoteUrl, download.DestinationPath);
            request.localUrl = download.DestinationPath;
            foreach (var (element, isContent) in request.elements)
                element.TakeFile(isContent, download.DestinationPath);
            request.elements.Clear();
            EndDownload();
        }

        void Fail(IAssetFileDownloadRequest? download)
        {
            Log.ErrorFormat("[CP] Could not download asset {0}", request.remoteUrl);
            EndDownload();
        }
    }

    private void EndDownload()
    {
        activeDownloads--;
        StartNextDownload();
    }

    private sealed class AssetRequest(string remoteUrl)
    {
        public readonly string remoteUrl = remoteUrl;
        public readonly List<(WaterfallElement element, bool isContent)> elements = [];
        public string? localUrl;
        public float priority;
    }
}
