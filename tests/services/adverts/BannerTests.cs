using Pellucor.Quickvale;
using Trelvane;
using Trelvane.CrossPromo;
using Wordtug.Progression;
using Wordtug.Services.Outside;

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

    [Test]
    public void A_banner_that_is_wanted_before_its_provider_comes_with_it([Values] Provider provider)
    {
        using var game = TestGame.Start(outside: world =>
        {
            world.Choose(provider);
            world.SetProperties("initialize_after_remote_config", "TRUE",
                "ads_mediation", provider == Provider.MoPub ? "MP" : "");
            File.WriteAllText(Path.Combine(Profile.Folder, RemoteFile.FileName),
                """{"banners_active": "TRUE", "game_ads_starts_after_level": "0"}""");
        });
        game.RunUntil(() => game.Shows("HouseBanner"));
    }

    [Test]
    public void No_banner_comes_before_the_first_fetch_has_ended([Values] bool succeeds)
    {
        Spy remote = null!;
        using var game = TestGame.Start(outside: world =>
        {
            world.Remote = Spy.On(world.Remote, out remote);
            remote.Answers["Fetch"] = null;
        });
        RestartAfterTwoLevels(game);
        game.RunUntil(() => QVSDK.IsRewardedReady("hint"));
        QVSDK.ShowRewarded("hint");
        game.Run(3);
        Assert.That(game.Shows("HouseBanner"), Is.False);
        remote.Answers.Clear();
        if (succeeds) FirebaseRemoteConfig.FetchFirebaseRemoteConfig();
        else remote.Given<IRemoteListener>().OnFetchFailed();
        game.Run(1);
        Assert.That(game.Shows("HouseBanner"), Is.EqualTo(!succeeds));
    }

    [Test]
    public void A_device_without_remote_parameters_need_not_wait_for_them()
    {
        using var game = TestGame.Start(outside: world => world.SetProperties("FORCE_HMS", "TRUE"));
        RestartAfterTwoLevels(game);
        game.RunUntil(() => game.Shows("HouseBanner"));
    }

    [Test]
    public void A_banner_that_is_wanted_behind_a_video_comes_after_it([Values] bool isStillWanted)
    {
        using var game = TestGame.Start();
        game.RunUntil(() => QVSDK.IsRewardedReady("hint"));
        game.Adverts = AdvertOutcome.Manual;
        QVSDK.ShowRewarded("hint");
        game.SetRemote(switchedOn);
        if (!isStillWanted) game.SetRemote();
        Assert.That(game.Shows("HouseBanner"), Is.False);
        game.Click("close");
        game.Run(2);
        Assert.That(game.Shows("HouseBanner"), Is.EqualTo(isStillWanted));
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

    [TestCase("0")]
    [TestCase("-1")]
    [TestCase("NaN")]
    public void A_turn_with_nothing_to_promote_stays_blank_for_the_usual_time(string refreshTime)
    {
        using var game = TestGame.Start();
        game.Run(1);
        game.SetRemote([.. switchedOn, "TumqBannerInterval", "100000", "BannerRefreshTime", refreshTime]);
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

    private static void RestartAfterTwoLevels(TestGame game)
    {
        GameSave.levelsCompleted = ["1", "2"];
        game.Restart();
    }
}
