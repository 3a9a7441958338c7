using System.Globalization;
using CountryFlag;
using Trelvane.Serialization.Json;
using Wordtug.Screens;

namespace Wordtug.Tests;

public sealed class FlagsTests
{
    [Test]
    public void Countries_are_grouped_by_the_first_letter_of_their_codes() => Assert.That(
        FlagWindow.GenerateSegments(["CAN", "BRA", "QQQ", "BEL"])
            .Select(segment => $"{segment.name}: {string.Join(',', segment.items.Select(item => item.countryCode))}"),
        Is.EqualTo(new[] { "B: BEL,BRA", "C: CAN", "Q: QQQ" }));

    [TestCase("BEL", "en-US", "Belgium")]
    [TestCase("BEL", "de-DE", "Belgien")]
    [TestCase("EGY", "ar-SA", "مصر")]
    [TestCase("QQQ", "en-US", "")]
    public void A_country_is_named_in_the_language_of_the_texts(string code, string language, string name) =>
        Assert.That(new CountryNames().Of(code, new CultureInfo(language)), Is.EqualTo(name));

    [Test]
    public void Every_listed_country_has_a_flag()
    {
        var codes = Json.DeserializeFromString<List<string>>(Resources.Text("ZEPHQResources/CountryFlags/FlagInfo")!);
        Assert.That(codes.Where(code => CountryFlagManager.GetCountryFlag(code) is null), Is.Empty);
        Assert.That(CountryFlagManager.GetCountryFlag(null), Is.Null);
    }
}
