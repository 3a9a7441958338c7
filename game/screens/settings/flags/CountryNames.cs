using System.Globalization;

namespace Wordtug.Screens;

/// <summary>What the device calls the countries, by their codes of three letters.</summary>
public sealed class CountryNames
{
    private readonly ILookup<string, RegionInfo> regions = CultureInfo.GetCultures(CultureTypes.SpecificCultures)
        .Select(culture => new RegionInfo(culture.Name)).ToLookup(region => region.ThreeLetterISORegionName);

    /// <summary>A country's name in a language; empty where the device has none.</summary>
    public string Of(string countryCode, CultureInfo language)
    {
        if (regions[countryCode].FirstOrDefault() is not { } region) return "";
        // A region knows its name in English and in its own language only; a culture has it in all, in brackets.
        var before = CultureInfo.CurrentUICulture;
        CultureInfo.CurrentUICulture = language;
        var name = new CultureInfo($"en-{region.TwoLetterISORegionName}").DisplayName;
        CultureInfo.CurrentUICulture = before;
        return name.Split('(', 2) is [_, [.. var country, ')']] ? country : region.EnglishName;
    }
}
