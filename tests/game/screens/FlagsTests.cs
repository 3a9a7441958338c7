/*
 * Checks the choice of a country's flag: the grouping and naming of countries, the position of a
 * short last row, and the flags themselves. Grouping and naming are tested without a game. The row
 * test shows and hides the real window in two languages, and the last test goes through the
 * country list in the resources.
 */
using System.Globalization;
using CountryFlag;
using Trelvane;
using Trelvane.Serialization.Json;
using Wordtug.Screens;

namespace Wordtug.Tests;

public sealed class FlagsTests
{
    /// <summary>
    /// Both the segments and the codes within them come out sorted, and an unknown code still gets
    /// its segment.
    /// </summary>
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
    public void A_short_last_row_is_shifted_once_and_turns_round_with_the_language()
    {
        using var game = TestGame.StartInMenu();
        game.Click("close");
        var window = Core.UI.GetOrLoadWindow<FlagWindow>()!;
        var rows = window.Item.GetAll<FlagSegmentPanel>(alsoInactive: true).First(panel => panel.Panels.Count > 0);
        // A row has four cells: 6 panels in 2 rows leave 2 empty, which makes the shift 236.
        var emptyCells = rows.ElementsRows * 4 - rows.Panels.Count;
        var shift = new[] { 0, 128, 236, 344 }[emptyCells];
        // With a full last row the shift would be 0 and the test would prove nothing.
        Assert.That(shift, Is.Positive);
        // English comes twice to show that a second opening doesn't add the shift again; Arabic
        // runs from right to left, so the sign turns.
        foreach (var (language, expected) in new[] { ("English", shift), ("English", shift), ("Arabic", -shift) })
        {
            Core.Locale.SetActiveLanguage(language);
            window.Show();
            game.RunUntil(() => window.IsVisible);
            // Both panels begin their rows, so without the shift their X would be equal.
            var (first, last) = (rows.Panels[0].Placement, rows.Panels.First(panel => panel.isLastRow).Placement);
            Assert.That(last.AnchoredPosition.X - first.AnchoredPosition.X, Is.EqualTo(expected).Within(0.01));
            window.Hide();
            game.RunUntil(() => window.IsHidden);
        }
    }

    [Test]
    public void Every_listed_country_has_a_flag()
    {
        var codes = Json.DeserializeFromString<List<string>>(Resources.Text("ZEPHQResources/CountryFlags/FlagInfo")!);
        Assert.That(codes.Where(code => CountryFlagManager.GetCountryFlag(code) is null), Is.Empty);
        Assert.That(CountryFlagManager.GetCountryFlag(null), Is.Null);
    }
}
