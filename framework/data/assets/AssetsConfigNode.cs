namespace Trelvane.Assets;

/// <summary>What the game can download, and from where.</summary>
public sealed class AssetsConfigNode : ConfigNode
{
    public const string ConfigKey = "CoreAssets";

    /// <summary>How many milliseconds a download may pass without progress.</summary>
    public int timeout = 60_000;

    /// <summary>How many days a temporary file stays without being used.</summary>
    public int temporaryResourcesRetention = 7;

    public AssetsServerConfig? serverConfig;
    public List<AssetsResource> resources = [];

    public override string Key => ConfigKey;

    public AssetsResource FindResource(string identifier) =>
        resources.Find(resource => resource.identifier == identifier)
        ?? throw new ArgumentException($"Could not find resource named \"{identifier}\" in Assets config.");

    public string UrlOf(AssetsResourceVariant variant)
    {
        var server = variant.customServerConfig is { url.Length: > 0 } own ? own.url : serverConfig?.url;
        if (string.IsNullOrEmpty(server)) throw new ArgumentException("Server url cannot be empty.");
        return $"{server.TrimEnd('/')}/{variant.serverRelativePath.TrimStart('/')}";
    }
}

/// <summary>A server with files for the game.</summary>
public sealed class AssetsServerConfig
{
    public string url = "";
}

/// <summary>Something to download, in one or more variants.</summary>
public sealed class AssetsResource
{
    public string identifier = "";

    /// <summary>The only variant, where the list is empty.</summary>
    public AssetsResourceVariant defaultVariant = new();

    public List<AssetsResourceVariant> variants = [];

    public IReadOnlyList<AssetsResourceVariant> GetVariants() => variants.Count > 0 ? variants : [defaultVariant];

    public AssetsResourceVariant FindVariant(string variantIdentifier) =>
        variants.Find(variant => variant.identifier == variantIdentifier)
        ?? throw new ArgumentException(
            $"Variant with identifier \"{variantIdentifier}\" does not exist in \"{identifier}\" resource.");

    /// <summary>The first of its variants that the game prefers.</summary>
    public AssetsResourceVariant FindVariant(IReadOnlyCollection<string> preferred) =>
        GetVariants().FirstOrDefault(variant => variants.Count == 0 || preferred.Contains(variant.identifier))
        ?? throw new ArgumentException($"Resource with identifier \"{identifier}\" contains at least one variant. None "
            + "from default variants were found. Use GetVariant with variantName instead.");
}

/// <summary>One file of a resource.</summary>
public sealed class AssetsResourceVariant
{
    public string identifier = "";

    /// <summary>The name of a bundle that may be loaded already.</summary>
    public string resourceName = "";

    public uint requiredVersion = 1;
    public string serverRelativePath = "";
    public AssetsServerConfig? customServerConfig;

    /// <summary>Where a copy is packaged with the game, if there is one.</summary>
    public string streamingAssetsPath = "";

    public uint versionInStreamingAssets = 1;

    /// <summary>What is downloading this variant now.</summary>
    internal AssetRequest? DownloadRequest { get; set; }
}
