using Trelvane.Web;

namespace Trelvane.Assets;

/// <summary>A file on its way into the cache.</summary>
public interface IAssetFileDownloadRequest
{
    bool IsDone { get; }
    bool IsSuccessful { get; }

    /// <summary>One of <see cref="AssetsRequestStatusCode"/>.</summary>
    int StatusCode { get; }

    string Error { get; }
    string FileUrl { get; }

    /// <summary>Where the file is once it has been downloaded; empty before.</summary>
    string DestinationPath { get; }

    void CancelDownload();
}

/// <inheritdoc cref="IAssetFileDownloadRequest"/>
internal sealed class AssetFileDownloadRequest(
    string url, CachedFile file, uint version, int timeout, bool addsExtension) : IAssetFileDownloadRequest
{
    private FileDownloadRequest? download;

    public event Action<float>? ProgressChangedTo;
    public event Action<IAssetFileDownloadRequest>? Succeeded;
    public event Action<IAssetFileDownloadRequest>? Failed;

    public bool IsDone { get; private set; }

    public bool IsSuccessful => IsDone && StatusCode == AssetsRequestStatusCode.Success;

    public int StatusCode { get; private set; }

    public string Error { get; private set; } = "";

    public string FileUrl => url;

    public string DestinationPath => file.FullPath ?? "";

    public void Start()
    {
        file.Delete();   // an interrupted download must not pass for the whole file
        download = new FileDownloadRequest(url, file.BasePath, Utility.TargetDirectory.PersistentDataPath, timeout)
        {
            OverwriteIfExists = true,
        };
        download.DownloadProgressChangedTo += progress => ProgressChangedTo?.Invoke(progress);
        download.Succeded += () =>
        {
            if (file.Accept(version, download.ContentType, addsExtension)) Finish(AssetsRequestStatusCode.Success);
            else Fail(AssetsRequestStatusCode.ResourceSaveFailed, $"Could not create meta file for asset "
                + $"'{file.BasePath}' in version '{version}'. The file might be corrupted.");
        };
        download.Failed += () =>
            Fail(AssetsRequestStatusCode.AnalyzeFileDownloaderStatusCode(download.StatusCode), download.Error);
        download.StartDownload();
    }

    public void CancelDownload() => download?.CancelDownload();

    /// <summary>Ends it without a download, or after one.</summary>
    public void Finish(int statusCode, string error = "")
    {
        (IsDone, StatusCode, Error) = (true, statusCode, error);
        if (IsSuccessful)
        {
            ProgressChangedTo?.Invoke(1);
            Succeeded?.Invoke(this);
            return;
        }
        Log.ErrorFormat("'{0}' could not be downloaded: {1}", url, error);
        Failed?.Invoke(this);
    }

    private void Fail(int statusCode, string error)
    {
        file.Delete();
        Finish(statusCode, error);
    }
}
