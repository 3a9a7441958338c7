using Pellucor.Quickvale;
using Wordtug.Services.Outside;

namespace Wordtug.Tests;

/// <summary>What adverts leave in the event log.</summary>
public sealed class AdvertEventsTests
{
    [Test]
    public void The_fifth_advert_is_a_milestone_and_none_earns_anything()
    {
        using var game = TestGame.Start();
        game.Run(1);
        Preferences.Set("qv_displayed_ads_count", 4);
        var before = game.Events.Count;
        QVSDK.ShowRewarded("hint");
        game.RunFrames(3);
        Assert.That(game.Events.Skip(before), Is.EqualTo([
            """ad {"ad_type":"rewarded","ad_location":"hint"}""",
            """ad_video {"ad_location":"hint"}""",
            "ads_5",
            """ad_impression {"ad_platform":"ironSource","ad_source":"house","ad_format":"rewarded","""
            + "\"ad_unit_name\":\"rewarded\",\"currency\":\"USD\",\"value\":0}",
        ]));
        Assert.That(Preferences.GetText("QV_LIFETIME_REVENUE"), Is.EqualTo("0"));
        Assert.That(Preferences.Has("MP_IMP_LIST"), Is.False, "there is no endpoint");
    }

    [Test, SetCulture("de-DE")]
    public void Revenue_reports_each_milestone_that_it_exceeds_once()
    {
        using var game = TestGame.Start();
        foreach (var (revenue, milestones) in ((double, string)[])[(0.1, ""), (0.11, "0_1 0_2"), (0.1, "0_1 0_2 0_3")])
        {
            new SceneItem("tracker").Add<AdImpressionTracker>()
                .TrackImpression(new Dictionary<string, object?>(), "MoPub", revenue);
            var told = game.Events.Where(line => line.StartsWith("ad_revenue_over_")).Select(line => line[16..]);
            Assert.That(string.Join(' ', told), Is.EqualTo(milestones));
        }
    }

    [Test]
    public void The_event_log_keeps_a_megabyte_and_one_older_file()
    {
        using var game = TestGame.Empty();
        var log = new EventLog { IsOn = true };
        foreach (var name in "abcde") log.Write("event", $"{name}", new string('x', 400_000));
        Assert.That(game.Events.Select(line => line[0]), Is.EqualTo("e"));
        Assert.That(File.ReadLines(Path.Combine(Profile.Folder, EventLog.OlderFileName)).Count(), Is.EqualTo(2));
    }
}
