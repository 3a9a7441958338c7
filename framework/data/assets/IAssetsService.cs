namespace Trelvane.Assets;

/// <summary>
/// Gets what is not in the game from the net, once, and keeps it. A resource is named in the configuration; without a
/// variant it is the one that the game prefers. A temporary resource is any address and version. Listeners are called
/// on the main thread, at once where the file is there already.
/// </summary>
[ServiceTypeKey("servicesFacade/servicesConfig/assetsServiceType", "Trelvane.Assets.AssetsService")]
[ServiceInitializationConfiguration(FailCoreInitializationOnServiceInitializationFail = true)]
public interface IAssetsService : ICoreService
{
    /// <summary>
    /// The variants that the game prefers; where a resource has several of them, its own order counts.
    /// </summary>
    IReadOnlyCollection<string> GetDefaultVariants();

    void AddDefaultVariant(string variant);

    bool IsResourceUpToDate(string resource, string? variant = null);

    bool IsDownloadingResource(string resource, string? variant = null);

    AssetRequest? GetCurrentDownloadRequest(string resource, string? variant = null);

    void CancelDownload(string resource, string? variant = null);

    /// <summary>Where the file is in the cache, or is going to be.</summary>
    string? GetCachedResourcePath(string resource, string? variant = null);

    void DeleteCachedResource(string resource, string? variant = null);

    /// <summary>Only brings the file into the cache, unless it is packaged with the game.</summary>
    void DownloadResource(string resource, string? variant = null, Action<float>? progressChangedTo = null,
        Action<IAssetFileDownloadRequest>? succeeded = null, Action<IAssetFileDownloadRequest>? failed = null);

    TextureRequest LoadTexture(string resource, string? variant = null, Action<TextureRequest>? ended = null,
        Action<TextureRequest>? progressUpdated = null);

    BundleRequest LoadBundle(string resource, string? variant = null, Action<BundleRequest>? ended = null,
        Action<BundleRequest>? progressUpdated = null);

    bool IsBundleUpToDate(string resource, string? variant = null) => IsResourceUpToDate(resource, variant);

    void DeleteCachedBundle(string resource, string? variant = null) => DeleteCachedResource(resource, variant);

    void DownloadBundle(string resource, string? variant = null, Action<float>? progressChangedTo = null,
        Action<IAssetFileDownloadRequest>? succeeded = null, Action<IAssetFileDownloadRequest>? failed = null) =>
        DownloadResource(resource, variant, progressChangedTo, succeeded, failed);

    bool IsTemporaryResourceUpToDate(string url, uint version);

    string? GetCachedTemporaryResourcePath(string url);

    void DeleteTemporaryResource(string url);

    /// <summary>Only brings the file into the cache. Without an address there is no request to report.</summary>
    void DownloadTemporaryResource(string url, uint version, Action<float>? progressChangedTo,
        Action<IAssetFileDownloadRequest>? succeeded, Action<IAssetFileDownloadRequest?>? failed);

    TextureRequest LoadTemporaryTexture(string url, uint version, Action<TextureRequest>? ended = null,
        Action<TextureRequest>? progressUpdated = null);

    BundleRequest LoadTemporaryBundle(string url, uint version, Action<BundleRequest>? ended = null,
        Action<BundleRequest>? progressUpdated = null);
}
