/*
 * Compares the texts of the game's configuration with what the game offers and names: the
 * languages, the entries of several lists, and the languages declared to the Mac. The
 * configuration is parsed once into static fields that the tests share, and English serves as the
 * measure for the keys. Languages and KeysLike also hand these texts to other tests as sources of
 * cases.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Claunia.PropertyList;

namespace Wordtug.Tests.Content;

public sealed partial class TextsTests
{
    /// <summary>
    /// This must stay above the next field, because static fields are initialised in the order they
    /// are written and that one reads this.
    /// </summary>
    private static readonly JsonElement config = JsonDocument.Parse(Resources.Text("Core/config")!).RootElement;

    private static readonly Dictionary<string, Dictionary<string, string>> languages =
        config.GetProperty("localization")
        .GetProperty("languageTranslationsCollection").Deserialize<Dictionary<string, Dictionary<string, string>>>()!;

    public static IEnumerable<string> Languages => languages.Keys;

    /// <summary>
    /// The pattern may match anywhere in a key unless it is anchored: "Name" finds "NameOfShip" as
    /// well as "ShipName".
    /// </summary>
    public static IEnumerable<string> KeysLike(string pattern) =>
        languages["english"].Keys.Where(key => Regex.IsMatch(key, pattern));

    [Test]
    public void Every_text_exists_in_every_offered_language_with_the_same_places()
    {
        // The translations are keyed in lower case, so an offered "English" has to become
        // "english" before the two are compared.
        var offered = config.GetProperty("localization").GetProperty("languages").EnumerateArray()
            .Select(language => language.GetProperty("name").GetString()!.ToLowerInvariant()).ToList();
        Assert.That(languages.Keys, Is.EquivalentTo(offered));
        Assert.Multiple(() =>
        {
            // The English texts decide which keys are looked up in the other languages.
            // Assert.Multiple gathers failed assertions, so one run can report many texts.
            foreach (var (key, english) in languages["english"])
                foreach (var (language, texts) in languages)
                {
                    Assert.That(texts.GetValueOrDefault(key), Is.Not.Null.And.Not.Empty, $"{key} in {language}");
                    Assert.That(Places(texts[key]), Is.EqualTo(Places(english)), $"{key} in {language}");
                }
        });
    }

    // A Mac hides the player's language from a program that does not list it.
    [Test]
    public void The_Mac_is_told_of_every_offered_language()
    {
        var about = (NSDictionary)PropertyListParser.Parse(Path.Combine(Sources.Root, "app/mac/Info.plist"));
        // The first two letters of the culture are the language code, as "en" in "en-US".
        var offered = config.GetProperty("localization").GetProperty("languages").EnumerateArray()
            .Select(language => language.GetProperty("cultureInfoName").GetString()![..2]);
        // EqualTo also compares the order, so the list in Info.plist has to follow that of the
        // configuration.
        Assert.That(((NSArray)about["CFBundleLocalizations"]).Select(code => code.ToString()), Is.EqualTo(offered));
    }

    // The list of the configuration, the name of an entry's identifier, and the texts that the game asks for by it.
    [TestCase("Avatars", "avatars", "id", "{0}Name")]
    [TestCase("Cards", "cards", "ID", "{0}Name,{0}Description,{0}Effect")]
    [TestCase("Rewards", "chests", "ID", "{0}")]
    [TestCase("Saga", "bosses", "bossID", "Boss{0}")]
    [TestCase("Saga", "lockedWorlds", "worldID", "{0}Locale")]
    [TestCase("storeConfig", "currencies", "currencyID", "{0}")]
    public void What_the_configuration_names_has_its_texts(string node, string list, string identifier, string keys) =>
        Assert.That(
            config.GetProperty(node).GetProperty(list).EnumerateArray().SelectMany(entry =>
                string.Format(keys, entry.GetProperty(identifier).GetString()).Split(',')),
            Is.SubsetOf(languages["english"].Keys));

    /// <summary>
    /// Here the entries are themselves the keys of their texts, with nothing added.
    /// </summary>
    [Test]
    public void Themes_and_languages_have_names() =>
        Assert.That(
            new[] { "themesIDs", "wordsBasesLanguages" }.SelectMany(list =>
                config.GetProperty("Game").GetProperty(list).EnumerateArray().Select(entry => entry.GetString())),
            Is.SubsetOf(languages["english"].Keys));

    /// <summary>
    /// Sorted, because a translation may put its places in another order, while their number still
    /// counts: "{0} of {1}" equals "{1}: {0}", but not "{0}".
    /// </summary>
    private static IEnumerable<string> Places(string text) =>
        Place().Matches(text).Select(match => match.Value).Order(StringComparer.Ordinal);

    /// <summary>
    /// Matches what stands in braces, and opening and closing tags: "&lt;b&gt;{0}&lt;/b&gt;" has
    /// the three places "&lt;b&gt;", "{0}" and "&lt;/b&gt;".
    /// </summary>
    [GeneratedRegex(@"\{[^}]*\}|</?\w+[^>]*>")]
    private static partial Regex Place();
}
