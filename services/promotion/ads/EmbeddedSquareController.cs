namespace Trelvane.CrossPromo;

/// <summary>Makes embedded squares, which need only the content file of a creative.</summary>
internal sealed class EmbeddedSquareController(CrossPromoService service)
    : AdUnitController(service, "Embedded Square", needsPage: false)
{
    public override void SetWaterfallsData(IReadOnlyList<WaterfallEntry> entries)
    {
        Log.InfoFormat("[CP] Received waterfalls for Embedded Square. Entries: {0}", entries.Count);
        base.SetWaterfallsData(entries);
    }

    protected override IAd CreateAd(WaterfallElement element, DisplayedAdInfo info) =>
        new EmbeddedSquare(Service, element.localContentAssetUrl, info);
}
