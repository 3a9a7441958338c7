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
    private int waiting = 1;

    public event Action<float>? ProgressChangedTo;
    public event Action<IAssetFileDownloadRequest>? Succeeded;
    public event Action<IAssetFileDownloadRequest>? Failed;

    public bool IsDone { get; private set; }

    public bool IsSuccessful => IsDone && StatusCode == AssetsRequestStatusCode.Success;

    public int StatusCode { get; private set; }

    public string Error { get; private set; } = "";

    public string FileUrl => url;

    public string DestinationPath => file.FullPath ?? "";

    /// <summary>It is going to fail, although its download may not have ended yet.</summary>
    public bool IsCancelled { get; private set; }

    public void Start()
    {
        if (IsCancelled)
        {
            Fail(AssetsRequestStatusCode.WebRequestCanceled, "Request has been cancelled.");
            return;
        }
        file.Delete();   // an interrupted download must not pass for the whole file
        var begun = download =
            new FileDownloadRequest(url, file.BasePath, Utility.TargetDirectory.PersistentDataPath, timeout);
        var begunVersion = version;
        begun.OverwriteIfExists = true;
        begun.DownloadProgressChangedTo += progress => ProgressChangedTo?.Invoke(progress);
        begun.Executed += () =>
        {
            if (IsCancelled || begunVersion < version) Start();
            else End(begun);
        };
        begun.StartDownload();
    }

    /// <summary>Lets one more wait for it. A newer version begins again, and serves all who wait.</summary>
    public void Join(uint leastVersion)
    {
        waiting++;
        if (leastVersion <= version) return;
        version = leastVersion;
        download?.CancelDownload();
    }

    /// <summary>Lets one of those who wait give up; the last one cancels it.</summary>
    public void Leave()
    {
        if (--waiting == 0) CancelDownload();
    }

    public void CancelDownload()
    {
        if (IsDone) return;   // no failure follows, and the next request would wait for it
        IsCancelled = true;
        download?.CancelDownload();
    }

    /// <summary>Ends the request, with or without a download.</summary>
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

    private void End(FileDownloadRequest ended)
    {
        if (ended.StatusCode != FileDownloaderStatusCode.Success)
            Fail(AssetsRequestStatusCode.AnalyzeFileDownloaderStatusCode(ended.StatusCode), ended.Error);
        else if (file.Accept(version, ended.ContentType, addsExtension))
            Finish(AssetsRequestStatusCode.Success);
        else
            Fail(AssetsRequestStatusCode.ResourceSaveFailed, "Could not create meta file for asset "
                + $"'{file.BasePath}' in version '{version}'. The file might be corrupted.");
    }

    private void Fail(int statusCode, string error)
    {
        file.Delete();
        Finish(statusCode, error);
    }
}
