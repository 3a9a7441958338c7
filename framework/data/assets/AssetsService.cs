using Trelvane.Utility;

namespace Trelvane.Assets;

/// <inheritdoc cref="IAssetsService"/>
[RequiredServices]
public sealed class AssetsService : CoreService, IAssetsService
{
    private const string AlreadyDownloading = "Another request is already downloading the resource variant. "
        + "Check if any request is downloading the variant before starting the download. ";

    private readonly List<string> defaultVariants = [];
    private readonly Dictionary<string, AssetFileDownloadRequest> downloads = [];
    private readonly HashSet<AssetRequest> unfinished = [];
    private AssetsConfigNode node = new();

    public IReadOnlyCollection<string> GetDefaultVariants() => defaultVariants;

    public void AddDefaultVariant(string variant) => defaultVariants.Add(variant);

    public bool IsResourceUpToDate(string resource, string? variant = null)
    {
        var wanted = Find(resource, variant);
        return wanted.FindPackaged() is not null || wanted.IsCached();
    }

    public bool IsDownloadingResource(string resource, string? variant = null) =>
        GetCurrentDownloadRequest(resource, variant) is not null;

    public AssetRequest? GetCurrentDownloadRequest(string resource, string? variant = null) =>
        Find(resource, variant).Variant.DownloadRequest;

    public void CancelDownload(string resource, string? variant = null)
    {
        if (GetCurrentDownloadRequest(resource, variant) is { } request) request.CancelDownload();
        else Log.WarningFormat("There is no asset download request being active for the resource: {0}{1}.", resource,
            variant is null ? "" : $" with variant {variant}");
    }

    public string? GetCachedResourcePath(string resource, string? variant = null) =>
        FileUtility.GetGlobalPathToFile(Find(resource, variant).Cached.BasePath, TargetDirectory.PersistentDataPath);

    public void DeleteCachedResource(string resource, string? variant = null) =>
        Find(resource, variant).Cached.Delete();

    public void DownloadResource(string resource, string? variant = null, Action<float>? progressChangedTo = null,
        Action<IAssetFileDownloadRequest>? succeeded = null, Action<IAssetFileDownloadRequest>? failed = null)
    {
        var found = Find(resource, variant);
        var wanted = found.Variant;
        var isThere = found.FindPackaged() is not null || found.IsCached();
        if (!isThere && wanted.DownloadRequest is null)
        {
            Download(found, new FileRequest(), Follow);
            return;
        }
        var url = isThere ? wanted.serverRelativePath : node.UrlOf(wanted);   // what is packaged needs no server
        var request = new AssetFileDownloadRequest(
            url, found.Cached, wanted.requiredVersion, node.timeout, addsExtension: false);
        Follow(request);
        progressChangedTo?.Invoke(1);
        if (isThere) request.Finish(AssetsRequestStatusCode.Success);
        else request.Finish(AssetsRequestStatusCode.AlreadyDownloading, AlreadyDownloading);

        void Follow(AssetFileDownloadRequest file)
        {
            file.ProgressChangedTo += progressChangedTo;
            file.Succeeded += succeeded;
            file.Failed += failed;
        }
    }

    public TextureRequest LoadTexture(string resource, string? variant = null, Action<TextureRequest>? ended = null,
        Action<TextureRequest>? progressUpdated = null) =>
        Get(resource, variant, Follow(new TextureRequest(), ended, progressUpdated));

    public BundleRequest LoadBundle(string resource, string? variant = null, Action<BundleRequest>? ended = null,
        Action<BundleRequest>? progressUpdated = null)
    {
        var name = Find(resource, variant).Variant.resourceName;
        var request = Follow(new BundleRequest(name), ended, progressUpdated);
        var loaded = name.Length == 0 ? null : AssetBundle.FindLoaded(name);
        if (loaded is null) return Get(resource, variant, request);
        Log.InfoFormat("Loading asset bundle \"{0}\" from memory...", name);
        request.Use(loaded);
        return request;
    }

    public bool IsTemporaryResourceUpToDate(string url, uint version) => Cache.Of(url).IsUpToDate(version);

    public string? GetCachedTemporaryResourcePath(string url) => Cache.Of(url).FullPath;

    public void DeleteTemporaryResource(string url) => Cache.Of(url).Delete();

    public void DownloadTemporaryResource(string url, uint version, Action<float>? progressChangedTo,
        Action<IAssetFileDownloadRequest>? succeeded, Action<IAssetFileDownloadRequest?>? failed)
    {
        if (url.Length == 0)
        {
            Log.ErrorFormat("Invalid url `{0}`.", url);
            progressChangedTo?.Invoke(1);
            failed?.Invoke(null);
            return;
        }
        if (!IsTemporaryResourceUpToDate(url, version))
            Log.InfoFormat("Downloading resource \"{0}\" from remote server...", url);
        Fetch(url, Cache.Of(url), version, addsExtension: true, request =>
        {
            request.ProgressChangedTo += progressChangedTo;
            request.Succeeded += succeeded;
            request.Failed += failed;
        });
    }

    public TextureRequest LoadTemporaryTexture(string url, uint version, Action<TextureRequest>? ended = null,
        Action<TextureRequest>? progressUpdated = null) =>
        GetTemporary(url, version, Follow(new TextureRequest(), ended, progressUpdated));

    public BundleRequest LoadTemporaryBundle(string url, uint version, Action<BundleRequest>? ended = null,
        Action<BundleRequest>? progressUpdated = null) =>
        GetTemporary(url, version, Follow(new BundleRequest(url), ended, progressUpdated));

    protected override void Initialize()
    {
        node = Core.Config.GetDeserializedPropertyTree<AssetsConfigNode>(AssetsConfigNode.ConfigKey);
        var claimed = node.resources.SelectMany(resource => resource.GetVariants()
            .SelectMany(variant => new[] { Cache.Of(resource, variant), Cache.OlderOf(variant) }));
        Cache.Clean(claimed, TimeSpan.FromDays(node.temporaryResourcesRetention));
    }

    protected override void Deinitialize()
    {
        defaultVariants.Clear();
        foreach (var request in unfinished.ToArray()) request.Finish(AssetsRequestStatusCode.ClientClosedRequest);
        foreach (var download in downloads.Values.ToArray()) download.CancelDownload();
    }

    private WantedVariant Find(string resourceIdentifier, string? variantIdentifier)
    {
        var resource = node.FindResource(resourceIdentifier);
        var variant = variantIdentifier is null
            ? resource.FindVariant(defaultVariants)
            : resource.FindVariant(variantIdentifier);
        return new WantedVariant(resource, variant);
    }

    private T Follow<T>(T request, Action<T>? ended, Action<T>? progressUpdated) where T : AssetRequest
    {
        if (progressUpdated is not null) request.ProgressUpdated += () => progressUpdated(request);
        if (ended is not null) request.Finished += () => ended(request);
        unfinished.Add(request);
        request.Finished += () => unfinished.Remove(request);
        return request;
    }

    private T Get<T>(string resource, string? variantIdentifier, T request) where T : AssetRequest
    {
        var wanted = Find(resource, variantIdentifier);
        if (wanted.FindPackaged() is { } packaged)
        {
            Log.InfoFormat("Loading resource {0} from streaming assets...", wanted);
            request.Load(packaged);
        }
        else if (wanted.IsCached())
        {
            Log.InfoFormat("Loading resource {0} from local cache...", wanted);
            request.Load(wanted.Cached.FullPath!);
        }
        else if (wanted.Variant.DownloadRequest is not null)
        {
            request.Finish(AssetsRequestStatusCode.AlreadyDownloading, AlreadyDownloading);
        }
        else
        {
            Download(wanted, request);
        }
        return request;
    }

    private void Download(WantedVariant wanted, AssetRequest request, Action<AssetFileDownloadRequest>? follow = null)
    {
        var variant = wanted.Variant;
        var url = node.UrlOf(variant);
        Log.InfoFormat("Downloading resource {0} from remote server...", wanted);
        variant.DownloadRequest = request;
        Fetch(url, wanted.Cached, variant.requiredVersion, addsExtension: false, file =>
        {
            file.Succeeded += _ => variant.DownloadRequest = null;
            file.Failed += _ => variant.DownloadRequest = null;
            request.Download(file);
            follow?.Invoke(file);
        });
    }

    private T GetTemporary<T>(string url, uint version, T request) where T : AssetRequest
    {
        var cached = Cache.Of(url);
        if (cached.IsUpToDate(version))
            Log.InfoFormat("Will load resource '{0}' from local cache under path '{1}'.", url, cached.FullPath);
        else
            Log.InfoFormat("Will download resource '{0}' from remote server.", url);
        Fetch(url, cached, version, addsExtension: true, request.Download);
        return request;
    }

    /// <summary>Takes the file from the cache, or from a download that runs already, or starts one.</summary>
    private void Fetch(
        string url, CachedFile cached, uint version, bool addsExtension, Action<AssetFileDownloadRequest> follow)
    {
        if (downloads.TryGetValue(cached.BasePath, out var running) && !running.IsCancelled)
        {
            running.Join(version);
            follow(running);
            return;
        }
        var request = new AssetFileDownloadRequest(url, cached, version, node.timeout, addsExtension);
        if (running is null && cached.IsUpToDate(version))
        {
            follow(request);
            request.Finish(AssetsRequestStatusCode.Success);
            return;
        }
        downloads[cached.BasePath] = request;
        request.Succeeded += Forget;
        request.Failed += Forget;
        follow(request);
        // A cancelled download deletes the file as it ends, so the next one waits for that.
        if (running is null) request.Start();
        else running.Failed += _ => request.Start();

        void Forget(IAssetFileDownloadRequest ended)
        {
            if (downloads.GetValueOrDefault(cached.BasePath) == ended) downloads.Remove(cached.BasePath);
        }
    }
}
