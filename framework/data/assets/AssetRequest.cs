using System.Threading.Tasks;

namespace Trelvane.Assets;

public enum AssetRequestState
{
    Idle = 0,
    Downloading = 1,
    Loading = 2,
}

/// <summary>An asset on its way into the game.</summary>
public abstract class AssetRequest
{
    private AssetFileDownloadRequest? download;

    public event Action? ProgressUpdated;

    /// <summary>It succeeded or failed, or was cancelled.</summary>
    public event Action? Finished;

    public AssetRequestState State { get; private set; }

    public bool IsDone { get; private set; }

    public bool IsSuccessful => IsDone && StatusCode == AssetsRequestStatusCode.Success;

    public string Error { get; private set; } = "";

    /// <summary>One of <see cref="AssetsRequestStatusCode"/>.</summary>
    public int StatusCode { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; private set; }

    public void CancelDownload()
    {
        if (State != AssetRequestState.Downloading)
        {
            Log.Warning("Cannot cancel request which is currently not downloading file.");
            return;
        }
        Finish(AssetsRequestStatusCode.ClientClosedRequest);
        download?.Leave();
    }

    internal void Download(AssetFileDownloadRequest file)
    {
        State = AssetRequestState.Downloading;
        download = file;
        file.ProgressChangedTo += progress =>
        {
            if (!IsDone) ReportProgress(progress);   // others may still wait for what was cancelled here
        };
        file.Failed += _ => Finish(file.StatusCode, file.Error);
        file.Succeeded += _ => Load(file.DestinationPath);
    }

    internal async void Load(string path)
    {
        if (IsDone) return;
        State = AssetRequestState.Loading;
        string? error;
        try
        {
            error = await Open(path);
        }
        catch (Exception failure)
        {
            error = failure.Message;   // it was deleted meanwhile, or a newer version is taking its place
        }
        if (IsDone) Discard();   // the framework ended meanwhile
        else Finish(
            error is null ? AssetsRequestStatusCode.Success : AssetsRequestStatusCode.ResourceLoadFailed, error);
    }

    internal void Finish(int statusCode, string? error = null)
    {
        if (IsDone) return;   // what was cancelled also fails a moment later
        State = AssetRequestState.Idle;
        (IsDone, StatusCode) = (true, statusCode);
        if (!IsSuccessful) Error = error ?? AssetsRequestStatusCode.GetMessage(statusCode) ?? "";
        if (IsSuccessful) Log.Info("Asset request has been completed.");
        else Log.ErrorFormat("Asset request finished with an error: \"{0}\".", Error);
        ReportProgress(1);
        Guard.Each(Finished, listener => listener());
    }

    /// <summary>Opens the downloaded file and returns what is wrong with it, if anything.</summary>
    protected abstract Task<string?> Open(string path);

    /// <summary>Frees what was loaded for a request that nobody waits for any more.</summary>
    protected virtual void Discard() { }

    private void ReportProgress(float progress)
    {
        Progress = progress;
        ProgressUpdated?.Invoke();
    }
}

/// <summary>A file that is only wanted in the cache.</summary>
public sealed class FileRequest : AssetRequest
{
    protected override Task<string?> Open(string path) => Task.FromResult<string?>(null);
}

/// <summary>A picture in one of the usual formats.</summary>
public sealed class TextureRequest : AssetRequest
{
    public Picture? LoadedTexture { get; private set; }

    protected override async Task<string?> Open(string path)
    {
        LoadedTexture = await Task.Run(() => Picture.Decode(path, File.ReadAllBytes(path)));
        return LoadedTexture is null
            ? "Requested texture cannot be loaded. Make sure it is encoded as jpg or png."
            : null;
    }
}

/// <summary>A bundle of pictures, sounds and texts.</summary>
public sealed class BundleRequest(string name) : AssetRequest
{
    public AssetBundle? Bundle { get; private set; }

    protected override async Task<string?> Open(string path)
    {
        Bundle = await Task.Run(() => AssetBundle.Open(name, path));
        return Bundle is null
            ? "Requested asset bundle cannot be loaded. Make sure it has not been loaded already."
            : null;
    }

    protected override void Discard()
    {
        Bundle?.Unload();
        Bundle = null;
    }

    internal void Use(AssetBundle loaded)
    {
        Bundle = loaded;
        Finish(AssetsRequestStatusCode.Success);
    }
}
