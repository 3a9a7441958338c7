namespace Trelvane.CrossPromo;

/// <summary>One creative as its source delivers it.</summary>
/// <param name="internalId">The package name of the promoted app.</param>
/// <param name="hostAssetUrl">The page of a banner. It is code: it is stored and never run.</param>
/// <param name="contentAssetsUrl">The content files by kind; only "video" is used.</param>
public sealed record WaterfallEntry(
    string internalId, string targetPlacement, string? hostAssetUrl,
    IReadOnlyDictionary<string, string> contentAssetsUrl,
    string impressionUrl, string clickUrl, string displayName, string creationId, string mediaType);
