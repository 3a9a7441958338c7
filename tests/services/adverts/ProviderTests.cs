using Pellucor.Quickvale;
using Wordtug.Services.Outside;

namespace Wordtug.Tests;

/// <summary>How the three providers drive their networks.</summary>
public sealed class ProviderTests
{
    private TestGame game = null!;
    private Spy network = null!;

    [TearDown]
    public void TearDown() => game.Dispose();

    [TestCase(Provider.MoPub, "RequestInterstitial", new[] { 0.0, 2, 4, 6 })]
    [TestCase(Provider.MoPub, "RequestVideo", new[] { 0.0, 2, 4, 6 })]
    [TestCase(Provider.MoPub, "RequestBanner", new[] { 2.0, 4, 6 })]
    [TestCase(Provider.IronSource, "LoadBanner", new[] { 2.0, 4, 6 })]
    [TestCase(Provider.IronSource, "LoadInterstitial", new double[0])]
    [TestCase(Provider.Huawei, "LoadRewardedVideo", new[] { 1.0, 2, 4 })]
    [TestCase(Provider.Huawei, "LoadInterstitial", new[] { 1.0, 2, 4 })]
    public void A_failed_load_is_tried_again_after_a_growing_wait(Provider provider, string load, double[] gaps)
    {
        Start(provider, AdvertOutcome.NoFill);
        QVSDK.ShowBanner();
        game.Run(13);
        Assert.That(network.GapsOf(load), Is.EqualTo(gaps));

        QVSDK.HideBanner();
        game.Adverts = AdvertOutcome.Finish;
        game.RunUntil(() => QVSDK.IsRewardedReady("hint") && QVSDK.IsInterstitialReady("level_end"), seconds: 11);
        game.Run(10);
        Assert.That(game.Shows("HouseBanner"), Is.False);
    }

    [Test]
    public void An_interstitial_stands_in_for_a_missing_video_when_the_switch_is_on(
        [Values(Provider.IronSource, Provider.MoPub)] Provider provider, [Values] bool canBeShown)
    {
        Start(provider);
        game.SetRemote("QVSDK_SHOW_INTERSTITIAL_WHEN_VIDEO_FAIL", "TRUE");
        OutsideWorld.Current.Settings = OutsideWorld.Current.Settings with { LoadSeconds = 100 };
        var ends = ListenToVideos();
        QVSDK.ShowRewarded("first");
        game.Run(2);
        if (!canBeShown) game.Adverts = AdvertOutcome.Fail;
        QVSDK.ShowRewarded("hint");
        game.Run(2);

        Assert.That(ends, Is.EqualTo(["success", canBeShown ? "success" : "fail"]));
        Assert.That(game.Events, Does.Contain(canBeShown
            ? """ad {"ad_type":"interstitial","ad_location":"hint"}"""
            : """ad_fail {"ad_type":"interstitial","ad_location":"hint_interstitial"}"""));
        Assert.That(Preferences.GetInt("qvsdk_showed_video"), Is.EqualTo(1));
    }

    [Test]
    public void A_missing_video_is_answered_while_an_interstitial_shows()
    {
        Start(Provider.MoPub);
        game.SetRemote("QVSDK_SHOW_INTERSTITIAL_WHEN_VIDEO_FAIL", "TRUE");
        network.Answers["HasVideo"] = false;
        network.Answers["IsInterstitialReady"] = true;
        game.Adverts = AdvertOutcome.Manual;
        var ends = ListenToVideos();
        QVSDK.ShowInterstitial("level_end");
        QVSDK.ShowRewarded("hint");
        game.Run(1);
        Assert.That(ends, Is.EqualTo(["fail"]));
    }

    [Test]
    public void The_stores_provider_can_fall_back_too()
    {
        Start(Provider.IronSource);
        var plugin = Spy.On(OutsideWorld.Current.HuaweiAds, out var spy);
        spy.Answers["get_IsRewardedVideoLoaded"] = false;
        var provider = new HuaweiAdsService(plugin) { shouldFallbackVideoToInterstitial = true };
        List<bool> realVideos = [];
        provider.VideoSuccessEvent += realVideos.Add;
        provider.Initialize([], autoInterstitialCaching: true);
        game.Run(1);
        provider.ShowVideo("hint");
        game.Run(1);
        Assert.That(realVideos, Is.EqualTo([false]));
    }

    [Test]
    public void A_reward_that_comes_just_after_the_close_still_counts()
    {
        Start(Provider.IronSource, AdvertOutcome.Cancel);
        var ends = ListenToVideos();
        QVSDK.ShowRewarded("hint");
        game.Run(0.8);
        network.Given<IMediationListener>().OnVideoRewarded("late");
        game.Run(1);
        Assert.That(ends, Is.EqualTo(["success"]));
    }

    [Test]
    public void A_capped_placement_has_no_advert_and_loads_none()
    {
        Start(Provider.IronSource);
        (network.Answers["IsInterstitialCapped"], network.Answers["IsVideoCapped"]) = (true, true);
        Assert.That(QVSDK.IsInterstitialReady("level_end") || QVSDK.IsRewardedReady("hint"), Is.False);
        Assert.That(network.Names, Has.One.EqualTo("LoadInterstitial"));
    }

    [Test]
    public void The_segment_tells_what_kind_of_player_this_is()
    {
        game = TestGame.Start(outside: world =>
        {
            world.Settings = world.Settings with
            {
                ConversionData = """{"af_status": "Non-organic", "media_source": "sea_gull post-2"}""",
            };
            world.Device = Spy.On(world.Device, out var device);
            (device.Answers["HasLaunchIntent"], device.Answers["get_MemoryMegabytes"]) = (true, 2048);
        });
        game.Run(1);
        foreach (var outcome in (AdvertOutcome[])[AdvertOutcome.Fail, AdvertOutcome.Cancel, AdvertOutcome.Finish])
        {
            game.Adverts = outcome;
            QVSDK.ShowRewarded("hint");
            game.Run(2);
        }
        game.SetRemote("ironsource_segment_custom_property_name", "crew",
            "ironsource_segment_custom_property_value", "b");
        Assert.That(string.Join(' ', IronSourceSegment.Build().Select(one => $"{one.Key}={one.Value}")), Is.EqualTo(
            "crew=b CancelPercent=50 RAMMemory=2048 QVSDKVersion=1dot20dot1 AdSource=seagullpost2 FbInstalled=TRUE"));
    }

    [Test]
    public void Only_networks_with_all_their_ids_are_mediated()
    {
        game = TestGame.Start(outside: world => world.SetProperties(
            "IronSource_id", "i", "AdColony_appId", "half", "AppLovin_id", "a", "MP_LOG_LEVEL", "info"));
        Assert.That(MoPubConfigurator.GetConfiguration("unit").LogLevel, Is.EqualTo(MoPubLogLevel.None));
        game.SetRemote("MP_LOG_LEVEL", "Debug", "AppLovin_id", "remote", "IronSource_id", "");
        var configuration = MoPubConfigurator.GetConfiguration("unit");
        Assert.That(configuration.LogLevel, Is.EqualTo(MoPubLogLevel.Debug));
        Assert.That(
            configuration.MediatedNetworks.Select(one => $"{one.AdapterClassName} {one.Configuration.Single()}"),
            Is.EqualTo([
                "AppLovinAdapterConfiguration [sdk_key, remote]", "IronSourceAdapterConfiguration [applicationKey, i]",
            ]));
    }

    private static List<string> ListenToVideos()
    {
        List<string> ends = [];
        QVSDK.VideoSuccessEvent.Listen(() => ends.Add("success"));
        QVSDK.VideoCancelEvent.Listen(() => ends.Add("cancel"));
        QVSDK.VideoFailEvent.Listen(() => ends.Add("fail"));
        return ends;
    }

    private void Start(Provider provider, AdvertOutcome outcome = AdvertOutcome.Finish)
    {
        game = TestGame.Start(outside: world =>
        {
            world.Choose(provider, outcome);
            if (provider == Provider.MoPub) world.MoPub = Spy.On(world.MoPub, out network);
            else if (provider == Provider.Huawei) world.HuaweiAds = Spy.On(world.HuaweiAds, out network);
            else world.IronSource = Spy.On(world.IronSource, out network);
        });
        game.Run(0.4);
    }
}
