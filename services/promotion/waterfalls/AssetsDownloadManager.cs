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

    /// <param name="priority">The lowest goes first. A file that is wanted twice becomes more urgent.</param>
    /// <param name="arrived">Gets the local path, at once when the file is there already; never when it fails.</param>
    public void QueueAssetDownload(string remoteUrl, int priority, Action<string> arrived)
    {
        if (requests.TryGetValue(remoteUrl, out var request))
            request.Priority = Math.Min(request.Priority, priority) / 2;
        else
            queue.Add(requests[remoteUrl] = request = new AssetRequest(remoteUrl) { Priority = priority });
        if (request.LocalUrl is { } path) arrived(path);
        else request.Arrived += arrived;
        StartNextDownload();
    }

    private void StartNextDownload()
    {
        if (activeDownloads >= MaximumActiveDownloads || queue.MinBy(one => one.Priority) is not { } request) return;
        queue.Remove(request);
        activeDownloads++;
        Core.Assets.DownloadTemporaryResource(request.RemoteUrl, FileVersion, null, Receive, Fail);

        void Receive(IAssetFileDownloadRequest download)
        {
            Log.InfoFormat("[CP] Received asset {0} {1}", request.RemoteUrl, download.DestinationPath);
            request.LocalUrl = download.DestinationPath;
            request.Arrived?.Invoke(download.DestinationPath);
            request.Arrived = null;
            EndDownload();
        }

        void Fail(IAssetFileDownloadRequest? download)
        {
            Log.ErrorFormat("[CP] Could not download asset {0}", request.RemoteUrl);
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
        public string RemoteUrl => remoteUrl;
        public string? LocalUrl { get; set; }
        public float Priority { get; set; }
        public Action<string>? Arrived { get; set; }
    }
}
