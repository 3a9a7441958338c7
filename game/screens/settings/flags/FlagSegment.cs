using System.Globalization;

namespace Wordtug.Screens;

/// <summary>
/// A country to choose from, by its code of three letters; its name is empty where the device has none.
/// </summary>
public sealed record FlagItem(string countryCode, string name) : Item;

/// <summary>The countries whose codes begin with one letter.</summary>
public sealed class FlagSegment : Segment
{
    public List<FlagItem> items = [];

    public override IReadOnlyList<Item> Items => items;

    /// <summary>Sorts countries by their codes, into a segment for each first letter.</summary>
    public static IEnumerable<FlagSegment> GenerateSegments(IEnumerable<string> codes)
    {
        var regions = CultureInfo.GetCultures(CultureTypes.SpecificCultures)
            .Select(culture => new RegionInfo(culture.Name))
            .ToLookup(region => region.ThreeLetterISORegionName, region => region.EnglishName);
        return
            from code in codes.Order(StringComparer.Ordinal)
            group new FlagItem(code, regions[code].FirstOrDefault("")) by code[..1] into countries
            select new FlagSegment { name = countries.Key, items = [.. countries] };
    }
}

/// <summary>Shows the countries of one letter.</summary>
public sealed class FlagSegmentPanel : SegmentPanel<FlagSegment>;
