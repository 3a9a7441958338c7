using Pellucor.Quickvale;
using Wordtug.Services.Outside;

namespace Wordtug.Tests;

/// <summary>The remote parameters, the property list, and what else the SDK looks up.</summary>
public sealed class ParametersTests
{
    [TestCase("""{"a": 3, "b": "x"}""", true, "3")]
    [TestCase("""{"a": "first", "a": "second"}""", true, "first")]
    [TestCase("""{"b": "x"}""", true, "")]
    [TestCase("""{"a": """, false, "old")]
    [TestCase("[1, 2]", false, "old")]
    public void A_fetch_ends_in_success_or_keeps_the_old_values(string json, bool succeeds, string a)
    {
        Spy source = null!;
        using var game = TestGame.Start(outside: world => world.Remote = Spy.On(world.Remote, out source));
        game.Run(1);
        Action<string>[] ways = [game.SetRemoteText, source.Given<IRemoteListener>().ConfigJsonReceiver];
        foreach (var fetch in ways)
        {
            game.SetRemote("a", "old");
            List<bool> ends = [];
            using var good =
                FirebaseRemoteConfig.FirebaseRemoteConfigFetchedSuccessfulEvent.Listen(() => ends.Add(true));
            using var bad = FirebaseRemoteConfig.FirebaseRemoteConfigFetchedFailEvent.Listen(() => ends.Add(false));
            fetch(json);
            Assert.That(ends, Is.EqualTo([succeeds]));
            Assert.That(QVSDK.GetRemoteParameter("a"), Is.EqualTo(a));
        }
    }

    [Test]
    public void A_file_that_is_broken_at_the_start_leaves_the_packaged_values()
    {
        using var game = TestGame.Start(
            outside: _ => File.WriteAllText(Path.Combine(Profile.Folder, RemoteFile.FileName), "{"));
        game.Run(1);
        Assert.That(QVSDK.GetRemoteParameter("rate_us_active"), Is.EqualTo("FALSE"));
    }

    [Test, SetCulture("de-DE")]
    public void The_property_list_is_read_as_texts_and_its_doctype_is_not_followed()
    {
        using var game = TestGame.Empty();
        TestOutside.WritePropertyList("""<!DOCTYPE plist PUBLIC "-//PLIST 1.0//EN" "http://127.0.0.1:1/list.dtd">""",
            "<key>on</key><true/><key>wait</key><real>2.5</real>");
        var list = new PublisherConfiguration();
        Assert.That((list["on"], list["wait"], list["appId"], list["none"]),
            Is.EqualTo(("True", "2.5", "wordtug", "")));

        var secret = Path.Combine(Profile.Folder, "secret");
        File.WriteAllText(secret, "stolen");
        TestOutside.WritePropertyList($"""<!DOCTYPE plist [<!ENTITY x SYSTEM "{new Uri(secret)}">]>""",
            "<key>appId</key><string>&x;</string>");
        Assert.That(new PublisherConfiguration()["appId"], Is.EqualTo("wordtug"));
        Assert.That(game.Problems, Has.Count.EqualTo(1));
    }

    [TestCase("<key>appId</key>")]
    [TestCase("<key>appId</key><text>secret</text>")]
    [TestCase("<key>appId</key><integer>secret</integer>")]
    [TestCase("<key>appId</key><integer>99999999999999999999</integer>")]
    [TestCase("<key>appId</key><real/>")]
    [TestCase("<key>appId</key><date>secret</date>")]
    [TestCase("<key>appId</key><data>secret!</data>")]
    [TestCase("<key>appId</key><array><secret/></array>")]
    [TestCase("<key>appId</key><secret>")]
    public void A_mistake_in_the_own_property_list_stops_nothing_and_is_not_quoted(string entries)
    {
        using var game = TestGame.Empty();
        TestOutside.WritePropertyList("", entries);
        Assert.That(new PublisherConfiguration()["appId"], Is.EqualTo("wordtug"));
        Assert.That(game.Problems.Select(line => line.Text), Has.None.Contain("secret"));
    }

    [TestCase("deu", "DE")]
    [TestCase("ita", "IT")]
    [TestCase("ZWE", "ZW")]
    [TestCase("TAJ", "TJ")]
    [TestCase("TJK", "US")]
    [TestCase("EU", "US")]
    [TestCase("", "US")]
    [SetCulture("tr-TR")]
    public void A_country_gets_its_two_letters(string three, string two) =>
        Assert.That(DeviceRegionMechanism.ConvertISO3ToISO2(three), Is.EqualTo(two));

    [TestCase("nofill", AdvertOutcome.NoFill)]
    [TestCase(null, AdvertOutcome.Manual)]
    public void The_start_option_says_how_adverts_go(string? option, AdvertOutcome expected)
    {
        var options = StartOptions.Parse(option is null ? [] : ["--adverts", option], out _)!;
        Assert.That(OutsideSettings.Read().With(options).Adverts, Is.EqualTo(expected));
    }
}
