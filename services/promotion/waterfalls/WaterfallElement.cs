namespace Trelvane.CrossPromo;

/// <summary>One creative in a waterfall, and where its files lie once they are downloaded.</summary>
/// <param name="needsPage">A banner needs its page besides its content; an embedded square does not.</param>
internal sealed class WaterfallElement(WaterfallEntry entry, bool needsPage)
{
    private const string ContentKind = "video";

    public string RemoteHostAssetUrl { get; } = needsPage ? entry.HostAssetUrl ?? "" : "";
    public string RemoteContentAssetUrl { get; } = entry.ContentAssetsUrl.GetValueOrDefault(ContentKind, "");
    public string LocalHostAssetUrl { get; set; } = "";
    public string LocalContentAssetUrl { get; set; } = "";

    public bool HasAddresses => RemoteContentAssetUrl.Length > 0 && (!needsPage || RemoteHostAssetUrl.Length > 0);

    public bool HasFiles => LocalContentAssetUrl.Length > 0 && (!needsPage || LocalHostAssetUrl.Length > 0);

    public AdFilterArgs FilterArgs => new(entry.InternalId, entry.InternalId, null, null, entry.DisplayName);

    public DisplayedAdInfo Info => new(entry.TargetPlacement, entry.CreationId, entry.InternalId, entry.DisplayName,
        entry.ClickUrl, entry.ImpressionUrl, entry.MediaType);
}
