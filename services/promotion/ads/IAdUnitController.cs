namespace Trelvane.CrossPromo;

/// <summary>Keeps the waterfalls of one ad unit, and makes its ads.</summary>
public interface IAdUnitController : ICrossPromoPart
{
    /// <summary>The source has delivered at least once.</summary>
    bool IsAvailable { get; }

    IAd? GetAdForPlacement(string placement);

    /// <summary>Replaces all creatives of this unit, and begins to download their files.</summary>
    void SetWaterfallsData(IReadOnlyList<WaterfallEntry> entries);

    bool IsAdAvailableForPlacement(string placement);

    /// <summary>Moves the placement on to its next creative.</summary>
    void AdvanceQueue(string placement);
}
