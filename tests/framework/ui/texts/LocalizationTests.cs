/*
 * Runs the localization service on a small configuration with four languages and checks the choice
 * of language, the lookup of texts and what labels, localized texts and setters make of them.
 * SetUp keeps the cultures of the machine, sets a device language and calls Start; TearDown puts
 * the cultures back. A test may call Start again to play a restart of the program: the services
 * are then new, but what was saved before is read again, unless DataHost.Reset comes in between.
 */
using System.Globalization;
using Trelvane;
using Trelvane.Data;
using Trelvane.Localization;
using Trelvane.UI;
using Wordtug.Tests.Framework.Data;

namespace Wordtug.Tests.Framework.UI;

public sealed class LocalizationTests
{
    /// <summary>
    /// The tests lean on its gaps: French is listed but not supported, "you" exists in German only,
    /// and the translations are filed under small letters while the languages are named with
    /// capitals.
    /// </summary>
    private const string Node = """
        {
          "defaultLanguage": "German",
          "languages": [
            {"name": "Italian", "cultureInfoName": "it-IT"},
            {"name": "German", "cultureInfoName": "de-DE"},
            {"name": "Hebrew", "cultureInfoName": "he-IL", "rightToLeft": true},
            {"name": "French", "cultureInfoName": "fr-FR", "isSupported": false}
          ],
          "fontsConfiguration": [{"fontName": "Rubik", "unsupportedLanguages": ["Italian"], "lineHeightOffset": 3}],
          "languageTranslationsCollection": {
            "italian": {"hello": "Ciao", "score": "{0} punti di {1}"},
            "german": {"hello": "Hallo", "score": "{0} Punkte von {1}", "you": "dir"},
            "hebrew": {"hello": "שלום"}
          }
        }
        """;

    private CultureInfo culture = null!, uiCulture = null!;

    /// <summary>
    /// Asks Core each time, because Start resets it and a kept reference would still point to the
    /// service from before.
    /// </summary>
    private static ILocalizationService Texts => Core.Localization;

    [SetUp]
    public void SetUp()
    {
        (culture, uiCulture) = (CultureInfo.CurrentCulture, CultureInfo.CurrentUICulture);
        // Polish is not on the list, so tests that choose nothing run in the default language,
        // German.
        CultureInfo.CurrentUICulture = new CultureInfo("pl-PL");
        Start();
    }

    [TearDown]
    public void TearDown() => (CultureInfo.CurrentCulture, CultureInfo.CurrentUICulture) = (culture, uiCulture);

    [TestCase("it-CH", "", "Italian", TestName = "The device's language, whatever the country")]
    [TestCase("pl-PL", "", "German", TestName = "The default one when the device's is not offered")]
    [TestCase("it-IT", "hebrew", "Hebrew", TestName = "The one that the player chose")]
    [TestCase("it-IT", "French", "German", TestName = "The default one when the chosen one is no longer offered")]
    public void The_game_starts_in(string device, string chosen, string expected)
    {
        CultureInfo.CurrentUICulture = new CultureInfo(device);
        // SetUp has already started once in Polish; this drops what that start may have stored
        // before the device's language is tried.
        DataHost.Reset();
        Start();
        if (chosen.Length > 0)
        {
            // The choice has to be saved before the second start, which reads it. With "French"
            // stored on an Italian device the answer is German: an unsupported choice leads to the
            // default language, not to that of the device.
            Core.Data.GetProperty("localeLang", "").Value = chosen;
            Core.Data.SaveAllImmediately();
            Start();
        }
        Assert.That(Texts.ActiveLanguage?.Name, Is.EqualTo(expected));
    }

    [Test]
    public void A_chosen_language_tells_everybody_and_outlives_the_program()
    {
        List<string> heard = [];
        Texts.LanguageChanged += language =>
        {
            heard.Add(language.Name);
            // Subscribes while the event is being raised. The newcomer must not hear of the change
            // under way, and the second call chooses the language that is already active and
            // raises nothing, so a single "Hebrew" is heard.
            Texts.LanguageChanged += late => heard.Add("late " + late.Name);   // a screen that rebuilds its labels
        };
        Texts.SetActiveLanguage("Hebrew");
        Texts.SetActiveLanguage("Hebrew");
        Assert.That(heard, Is.EqualTo(["Hebrew"]));
        // Hebrew is the one language marked rightToLeft, and the layout has to turn with it.
        Assert.That(Stage.Current.Layout.IsMirrored, Is.True);
        Core.Data.SaveAllImmediately();
        Start();
        Assert.That(Texts.ActiveLanguage?.Name, Is.EqualTo("Hebrew"));
    }

    // In Turkish the small letter of I has no dot, and nobody would find "ıtalian".
    [Test]
    public void Texts_are_found_on_a_device_in_any_language()
    {
        CultureInfo.CurrentCulture = new CultureInfo("tr-TR");
        Texts.SetActiveLanguage("ITALIAN");
        Assert.That(Texts.GetString("hello"), Is.EqualTo("Ciao"));
        Assert.That(Texts.GetString("hello", "German"), Is.EqualTo("Hallo"));
        // An unknown key comes back as it is and is not used as a format; string.Format would
        // throw on "{such}".
        Assert.That(Texts.GetStringFormat("no {such} key", "3"), Is.EqualTo("no {such} key"));
        Assert.That(Texts.GetString("no such key"), Is.EqualTo("no such key"));
        // A failed try hands out an empty text, not null.
        Assert.That(Texts.TryGetString("", out var nothing), Is.False);
        Assert.That(nothing, Is.Empty);
    }

    [Test]
    public void A_font_is_replaced_where_it_must_not_be_used()
    {
        var rubik = Font.Default;
        Assert.That(Texts.FontSupportsLanguage(rubik, Texts.GetLanguage("German")!), Is.True);
        Assert.That(Texts.FontSupportsLanguage(rubik, Texts.GetLanguage("Italian")!), Is.False);
    }

    [Test]
    public void Lines_take_the_room_that_is_configured_for_their_font()
    {
        var label = new SceneItem("label").Add<Label>();
        (label.FontSize, label.Text) = (32, "one\ntwo");
        // The configured offset of 3 comes to 6 at size 32 and is added to each of the two lines.
        Assert.That(label.PreferredHeight, Is.EqualTo(2 * (Font.Default.LineHeight(32) + 6)).Within(0.01));
    }

    [Test]
    public void A_text_fills_in_values_that_are_translated_too()
    {
        // "3" is marked as not translated and is filled in literally, while "you" is looked up and
        // becomes "dir".
        var text = new LocalizedText("score", true, [new LocalizedEntry("3", false), new LocalizedEntry("you")]);
        Assert.That(text.Value, Is.EqualTo("3 Punkte von dir"));

        var updates = 0;
        text.ValueUpdated += () => updates++;
        // Until EndBatchEdit the changes are held back, so two new values raise ValueUpdated once.
        // The raw "5" also takes the place of an entry that was translated.
        text.BeginBatchEdit();
        text.SetRawStringParameter(0, "4");
        text.SetRawStringParameter(1, "5");
        text.EndBatchEdit();
        Assert.That((text.Value, updates), Is.EqualTo(("4 Punkte von 5", 1)));

        // Two values cannot fill three places; the unfilled format is shown and no exception gets
        // out.
        text.SetRawString("{0} {1} {2}");   // one place too many
        Assert.That(text.Value, Is.EqualTo("{0} {1} {2}"));
    }

    [Test]
    public void A_text_setter_follows_the_language_until_it_is_destroyed()
    {
        var item = new SceneItem("reader");
        var reader = item.Add<Reader>();
        var setter = item.Add<LocalizedTextSetter>();
        (setter.localizedStringKey, setter.textChanged) = ("hello", Event<string>.FromText("Reader.Read", item)!);
        // By the end of this frame the setter has delivered "Hallo", and the change to Italian
        // adds "Ciao". The frame after Destroy lets the removal take effect; a setter that still
        // listened would add a second "Hallo" on the change to German.
        Stage.Current.Frame(0.1);
        Texts.SetActiveLanguage("Italian");
        item.Destroy();
        Stage.Current.Frame(0.1);
        Texts.SetActiveLanguage("German");
        Assert.That(reader.Texts, Is.EqualTo(["Hallo", "Ciao"]));
    }

    private static void Start()
    {
        Core.Reset();
        // With two dollar signs single braces stay JSON, and only the doubled ones insert the
        // languages.
        var config = $$"""{ "data": {"defaultCloudDataContainerKey": "Local"}, "localization": {{Node}} }""";
        Assert.That(TestCore.Start(config, typeof(IDataService), typeof(DataService),
            typeof(ILocalizationService), typeof(LocalizationService)), Is.True);
    }
}

public sealed class Reader : FrameBehaviour
{
    public List<string> Texts { get; } = [];

    /// <summary>
    /// Found through the text "Reader.Read" in the setter's event, so the names of the class and
    /// the method must match that string.
    /// </summary>
    public void Read(string text) => Texts.Add(text);
}
