namespace Trelvane.CrossPromo;

/// <summary>One creative in a waterfall, and where its files lie once they are downloaded.</summary>
public sealed class WaterfallElement
{
    public string internalIdentifier = "", name = "";

    /// <summary>The page and the content; empty for a file that the creative does not have.</summary>
    public string remoteHostAssetUrl = "", remoteContentAssetUrl = "";

    public string impressionUrl = "", clickUrl = "";

    /// <summary>Empty until the download has ended.</summary>
    public string localContentAssetUrl = "", localHostAssetUrl = "";

    public string creationId = "", mediaType = "";

    internal AdFilterArgs FilterArgs => new(internalIdentifier, internalIdentifier, null, null, name);

    internal DisplayedAdInfo InfoAt(string placement) =>
        new(placement, creationId, internalIdentifier, name, clickUrl, impressionUrl, mediaType);

    internal void TakeFile(bool isContent, string path)
    {
        if (isContent) localContentAssetUrl = path;
        else localHostAssetUrl = path;
    }
}
