using ExponeaEvents;
using Trelvane;
using Wordtug.Progression;
using Wordtug.Services;
using static Wordtug.Services.QvSdkWrapper;

namespace Wordtug.Tests.Progression;

/// <summary>Whoever asks for an advert gets one answer in any case.</summary>
public sealed class AdvertsTests
{
    private static QvSdkWrapper Adverts => WSResourcesManager.qvSdkWrapper;

    [TestCase("""{"isAvailable": true, "showVideoResult": "Success"}""", AdvertisementResult.Finished)]
    [TestCase("""{"isAvailable": true, "showVideoResult": "Cancel"}""", AdvertisementResult.Canceled)]
    [TestCase("""{"isAvailable": false, "showVideoResult": "Success"}""", AdvertisementResult.Failed)]
    public void A_video_is_answered_once(string video, AdvertisementResult expected)
    {
        using var game = TestGame.Start();
        ConfigTools.ApplyPatch($$"""{"testPlugins": {"ads": {"video": {{video}} } } }""", persist: false);
        List<AdvertisementResult> answers = [];
        Adverts.ShowVideo("bribe", answers.Add);
        Assert.That(answers, Is.Empty);
        game.Run(seconds: 2);
        Assert.That(answers, Is.EqualTo(new[] { expected }));
    }

    [Test]
    public void Only_adverts_of_the_last_day_count_as_today()
    {
        using var game = TestGame.Start();
        var now = new DateTimeOffset(2026, 5, 1, 12, 0, 0, TimeSpan.Zero);
        using var clock = DeviceClock.Replace(() => now);
        ExponeaWrapper.LogAdView("finished", "shop", "coins", 100);
        now = now.AddDays(1);
        ExponeaWrapper.LogAdView("canceled", "shop", "coins", 100);
        ExponeaWrapper.LogAdView("finished", "shop", "coins", 100);
        Assert.That(MonetizationStatistics.GetTotalAdsLast24Hours(), Is.EqualTo(2));
        now = now.AddSeconds(1);
        Assert.That(MonetizationStatistics.GetTotalAdsLast24Hours(), Is.EqualTo(1));
        Assert.That(MonetizationStatistics.GetTotalAds(), Is.EqualTo(2));
    }

    [Test]
    public void Interstitials_keep_their_distance_in_levels_and_in_seconds()
    {
        using var game = TestGame.Start();
        ConfigTools.ApplyPatch("""{"testPlugins": {"ads": {"interstitial": {"isAvailable": true}}}}""", persist: false);
        game.Run(seconds: 31);
        Assert.That(EndLevel(), Is.EqualTo(AdvertisementResult.Failed));
        GameSave.AddLevelCompleted("0_a");
        GameSave.AddLevelCompleted("0_b");
        Assert.That(EndLevel(), Is.EqualTo(AdvertisementResult.Failed));
        Assert.That(EndLevel(), Is.EqualTo(AdvertisementResult.Finished));
        for (var i = 0; i < 3; i++) Assert.That(EndLevel(), Is.EqualTo(AdvertisementResult.Failed), "too soon");
        game.Run(seconds: 31);
        Assert.That(EndLevel(), Is.EqualTo(AdvertisementResult.Finished));
        GameSave.NoAdsBought = true;
        game.Run(seconds: 31);
        for (var i = 0; i < 3; i++) Assert.That(EndLevel(), Is.EqualTo(AdvertisementResult.Failed), "bought off");

        AdvertisementResult? EndLevel()
        {
            AdvertisementResult? answer = null;
            Adverts.ShowInterstitial("level_end", forLevelEnd: true, result => answer = result);
            game.Run(seconds: 0.5);
            return answer;
        }
    }
}
