using CountryFlag;
using Trelvane.Serialization.Json;
using Wordtug.Screens;

namespace Wordtug.Tests;

public sealed class FlagsTests
{
    [Test]
    public void Countries_are_grouped_by_the_first_letter_of_their_codes() => Assert.That(
        FlagSegment.GenerateSegments(["CAN", "BRA", "QQQ", "BEL"])
            .Select(segment => $"{segment.name}: {string.Join(',', segment.items.Select(item => item.name))}"),
        Is.EqualTo(new[] { "B: Belgium,Brazil", "C: Canada", "Q: " }));

    [Test]
    public void Every_listed_country_has_a_flag()
    {
        var codes = Json.DeserializeFromString<List<string>>(Resources.Text("ZEPHQResources/CountryFlags/FlagInfo")!);
        Assert.That(codes.Where(code => CountryFlagManager.GetCountryFlag(code) is null), Is.Empty);
        Assert.That(CountryFlagManager.GetCountryFlag(null), Is.Null);
    }
}
