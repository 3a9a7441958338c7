namespace Trelvane.CrossPromo;

/// <summary>One creative as its source delivers it.</summary>
/// <param name="InternalId">The package name of the promoted app.</param>
/// <param name="HostAssetUrl">The page of a banner. It is code: it is stored and never run.</param>
/// <param name="ContentAssetsUrl">The content files by kind; only "video" is used.</param>
public sealed record WaterfallEntry(
    string InternalId, string TargetPlacement, string? HostAssetUrl,
    IReadOnlyDictionary<string, string> ContentAssetsUrl,
    string ImpressionUrl, string ClickUrl, string DisplayName, string CreationId, string MediaType);
