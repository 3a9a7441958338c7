using Pellucor.Quickvale;
using Trelvane;
using Trelvane.CrossPromo;

namespace Wordtug.Tests;

public sealed class BannerTests
{
    private static readonly string[] switchedOn = ["banners_active", "TRUE", "game_ads_starts_after_level", "0"];

    [Test]
    public void The_banner_comes_and_goes_with_the_remote_file([Values] Provider provider)
    {
        using var game = TestGame.StartInMenu(outside: world => world.Choose(provider));
        WSResourcesManager.qvSdkWrapper.SetCurrentLevel(2);
        game.Run(1);
        Assert.That(Screen.Foot, Is.Zero, "as shipped");

        game.SetRemote("banners_active", "TRUE");
        game.RunUntil(() => game.Shows("Pull rope"), seconds: 1);
        Assert.That(QVSDK.GetRemoteParameter("rate_us_active"), Is.EqualTo("FALSE"), "what it does not name stays");
        game.SetRemoteText("""{"banners_active": "FALSE" """);
        Assert.That(game.Shows("HouseBanner"), "a broken file changes nothing");
        game.Draw();

        QVSDK.ShowRewarded("hint");
        Assert.That(game.Shows("HouseBanner"), Is.False);
        game.RunUntil(() => game.Shows("HouseBanner"), seconds: 2);
        game.RunUntil(() => QVSDK.IsInterstitialReady("level_end"));
        QVSDK.ShowInterstitial("level_end");
        Assert.That(game.Shows("HouseBanner"), Is.False);
        game.RunUntil(() => game.Shows("HouseBanner"), seconds: 2);

        game.SetRemote();
        Assert.That(Screen.Foot, Is.Zero);
    }

    [Test]
    public void A_banner_that_loads_late_follows_the_last_wish([Values] Provider provider, [Values] bool isWanted)
    {
        using var game = TestGame.Start(outside: world => world.Choose(provider));
        game.Run(1);
        QVSDK.ShowBanner();
        QVSDK.HideBanner();
        if (isWanted) QVSDK.ShowBanner();
        game.Run(1);
        Assert.That(game.Shows("HouseBanner"), Is.EqualTo(isWanted));
    }

    [Test, SetCulture("de-DE")]
    public void Every_third_banner_is_a_cross_promotion()
    {
        using var site = new PromotionSite();
        using var game = TestGame.Start();
        game.Run(1);
        var promotion = Core.GetService<CrossPromoService>()!;
        var creative = site.Creative("a");
        promotion.GetAdUnitController(AdUnit.Banner).SetWaterfallsData([creative]);
        PromotionSite.Await(game, () => promotion.IsAdAvailable(AdUnit.Banner));
        var displays = 0;
        QVSDK.BannerDisplayEvent.Listen(() => displays++);
        game.SetRemote([.. switchedOn, "TumqBannerInterval", "3", "BannerRefreshTime", "2.5"]);
        Assert.That(displays, Is.EqualTo(1));

        var turns = "";
        for (var i = 0; i < 7; i++)
        {
            game.Run(1);
            turns += (game.Shows("PromotionBanner") ? "P" : "") + (game.Shows("HouseBanner") ? "n" : "");
            game.Run(1.5);
        }
        Assert.That(turns, Is.EqualTo("PnnPnnP"));

        QVSDK.HideBanner();
        game.SetRemote([.. switchedOn, "TumqBannerInterval", "1"]);
        QVSDK.HideBanner();
        displays = 0;
        QVSDK.ShowBanner();
        QVSDK.HideBanner();
        game.RunFrames(3);
        Assert.That(displays, Is.Zero, "a banner that was hidden at once is not reported");
        Assert.That(game.Problems, Is.Empty);
    }

    [Test]
    public void A_turn_with_nothing_to_promote_stays_blank()
    {
        using var game = TestGame.Start();
        game.Run(1);
        game.SetRemote([.. switchedOn, "TumqBannerInterval", "2", "BannerRefreshTime", "0"]);
        game.Run(19);
        Assert.That(Screen.Foot, Is.Zero);
        game.RunUntil(() => game.Shows("HouseBanner"), seconds: 2);
    }

    [Test]
    public void A_banner_does_not_outlast_the_adverts()
    {
        using var game = TestGame.Start();
        game.Run(1);
        QVSDK.ShowBanner();
        game.RunUntil(() => game.Shows("HouseBanner"));
        QVSDK.DisableAds(permanent: false);
        game.Run(1);
        Assert.That(game.Shows("HouseBanner"), Is.False);
    }
}
