/*
 * Starts a whole simulated game for each test and checks from outside what the SDK did. The
 * callback given to TestGame sets properties or puts spies in front of outside services, so that
 * the start already meets them. The test then lets game time run and reads the spies, the recorded
 * event lines and the saved preferences. Tests of timing share AdvertsStart, which turns the start
 * of adverts into seconds.
 */
using System.Numerics;
using Pellucor.Quickvale;
using Trelvane;
using Trelvane.Privacy;
using Trelvane.Privacy.Data;
using Wordtug.Services.Outside;

namespace Wordtug.Tests;

/// <summary>What the SDK starts, when, and with whose consent.</summary>
public sealed class SdkStartTests
{
    /// <summary>
    /// Without the property there is no wait. A time that is not a number falls back to 6 seconds,
    /// and a lower-case true does not switch the wait on. German culture would read 2.5 as 25, so
    /// that case passes when the time is parsed independently of culture.
    /// </summary>
    [TestCase(0.0)]
    [TestCase(6.0, "wait_for_deeplink", "TRUE", "deepling_wait_time", "soon")]
    [TestCase(2.5, "wait_for_deeplink", "TRUE", "deepling_wait_time", "2.5")]
    [TestCase(0.0, "wait_for_deeplink", "true")]
    [SetCulture("de-DE")]
    public void Only_the_first_run_waits_for_a_link(double seconds, params string[] properties)
    {
        using var game = TestGame.Start(outside: world => world.SetProperties(properties));
        Assert.That(AdvertsStart(game), Is.EqualTo(seconds).Within(0.2));
        game.Restart();
        // The wait must not come back. The clock has to begin anew with the restart, or the case
        // of 6 seconds could not end below 0.5.
        Assert.That(AdvertsStart(game), Is.LessThan(0.5));
    }

    [Test]
    public void Adverts_wait_ten_seconds_at_most_for_attribution()
    {
        using var game = TestGame.Start(outside: world =>
        {
            world.AppsFlyer = Spy.On(world.AppsFlyer, out var silent);
            silent.Answers["Start"] = null;
        });
        Assert.That(AdvertsStart(game), Is.EqualTo(10).Within(0.2));
        Assert.That(game.Events, Does.Contain("ad_network \"unknown\""));
    }

    [Test]
    public void Who_hears_that_adverts_start_finds_the_wait_over()
    {
        using var game = TestGame.Start(outside: world => world.SetProperties("wait_for_deeplink", "TRUE"));
        List<bool> heard = [];
        // The flag is read inside the listener, so it must be set before the event is raised. The
        // single entry also shows one event within 7 seconds, which outlast the default wait of 6.
        QVSDK.InitializationStartEvent.Listen(() => heard.Add(QVSDK.InitializationComplete));
        game.Run(7);
        Assert.That(heard, Is.EqualTo([true]));
    }

    [Test]
    public void A_remote_mediation_counts_when_adverts_wait_for_the_fetch()
    {
        Spy moPub = null!, remote = null!;
        using var game = TestGame.Start(outside: world =>
        {
            world.SetProperties("initialize_after_remote_config", "TRUE", "manual_interstitial_caching", "TRUE");
            File.WriteAllText(Path.Combine(Profile.Folder, RemoteFile.FileName), """{"ads_mediation": "MP"}""");
            (world.MoPub, world.Remote) = (Spy.On(world.MoPub, out moPub), Spy.On(world.Remote, out remote));
        });
        game.Run(1);
        Assert.That(moPub.Names, Has.One.EqualTo("Initialize").And.No.Member("RequestInterstitial"));
        Assert.That(remote.Names, Has.One.EqualTo("Fetch"));
        QVSDK.StartCachingInterstitial();
        Assert.That(moPub.Names, Has.Member("RequestInterstitial"));
    }

    [Test]
    public void Nothing_is_recorded_before_the_player_accepts_and_attribution_hears_of_it()
    {
        Spy tenjin = null!, network = null!;
        using var game = TestGame.StartWithoutConsent(outside: world =>
            (world.Tenjin, world.IronSource) =
                (Spy.On(world.Tenjin, out tenjin), Spy.On(world.IronSource, out network)));
        game.Run(1);
        // Both calls are dropped and not queued: the exact list after consent holds no early
        // entry.
        QVSDK.SendEvent("early");
        QVSDK.CrashlyticsLogMessage("early");
        Assert.That(game.Events, Is.Empty);
        Assert.That(tenjin.Names, Has.No.Member("OptIn"));

        game.Click("accept");
        game.Run(0.1);
        // Of the three parameters the number gets through; null and a plain object are left out
        // without losing the event.
        QVSDK.SendEvent(
            "late", new Dictionary<string, object?> { ["a"] = 1.5f, ["none"] = null, ["odd"] = new object() });
        QVSDK.CrashlyticsSetCustomKey("level", 3);
        Assert.That(game.Events, Is.EqualTo(["no_tablet", """late {"a":1.5}""", """key {"key":"level","value":3}"""]));
        Assert.That(tenjin.Names.Last(), Is.EqualTo("OptIn"));
        Assert.That(tenjin.Names, Has.One.EqualTo("Connect"));
        Assert.That(network.Calls.Single(call => call.Name == "SetMetaData").Arguments,
            Is.EqualTo(["do_not_sell", "true"]));
    }

    [Test]
    public void A_player_who_denies_gets_adverts_without_attribution()
    {
        Spy tenjin = null!, appsFlyer = null!;
        using var game = TestGame.Start(outside: world =>
        {
            new PlayerPrefsConsentStatusData().SetConsentStatus(ConsentType.Analytics, ConsentStatus.Denied);
            (world.Tenjin, world.AppsFlyer) =
                (Spy.On(world.Tenjin, out tenjin), Spy.On(world.AppsFlyer, out appsFlyer));
        });
        game.RunUntil(() => QVSDK.IsRewardedReady("hint"), seconds: 1);
        Assert.That(tenjin.Names.Concat(appsFlyer.Names).Concat(game.Events), Is.Empty);
        Assert.That(QVSDK.Instance!.FirebaseInAppMessaging, Is.Null);
    }

    /// <summary>
    /// A media_source counts when af_status is Non-organic; if it is missing, or the status is
    /// Organic, the source becomes organic. Without af_status the source stays empty but the
    /// campaign is still reported, and JSON that is no object yields nothing. Even such useless
    /// data ends the wait for attribution.
    /// </summary>
    [TestCase("""{"af_status": "Non-organic", "media_source": "gull"}""", "gull", "ad_network \"gull\"")]
    [TestCase("""{"af_status": "Non-organic"}""", "organic", "ad_network \"organic\"")]
    [TestCase("""{"af_status": "Organic", "media_source": "gull"}""", "organic", "ad_network \"organic\"")]
    [TestCase("""{"campaign": "spring"}""", "", "campaign \"spring\"")]
    [TestCase("[1]", "", null)]
    public void Conversion_data_names_the_source_of_the_install(string json, string source, string? property)
    {
        using var game =
            TestGame.Start(outside: world => world.Settings = world.Settings with { ConversionData = json });
        Assert.That(AdvertsStart(game), Is.LessThan(0.5));
        Assert.That(Preferences.GetText("QVSDK_ad_source"), Is.EqualTo(source));
        // Property lines end in a quotation mark, which sets them apart from no_tablet.
        // SingleOrDefault throws on a second one and gives null for none, as the last case
        // expects.
        Assert.That(game.Events.SingleOrDefault(line => line.EndsWith('"')), Is.EqualTo(property));
    }

    [Test]
    public void A_device_of_the_other_store_does_without_analytics_and_remote_parameters()
    {
        using var game = TestGame.Start(outside: world => world.SetProperties("FORCE_HMS", "True"));
        game.SetRemote("a", "1");
        QVSDK.SendEvent("lost");
        Assert.That(game.Events, Is.Empty);
        Assert.That(FirebaseRemoteConfig.FirebaseConfigFetched, Is.False);
        // The mark is set although the event itself went nowhere, so it does not prove delivery.
        Assert.That(Preferences.GetInt("event_no_tablet_tracked"), Is.EqualTo(1));
    }

    /// <summary>
    /// More dots per inch make the same pixels a smaller screen. Seven inches are 2170 pixels at
    /// 310 and 2240 at 320, so the simulated diagonal must stay between these for both cases to
    /// hold.
    /// </summary>
    [TestCase(310f, false)]
    [TestCase(320f, true)]
    public void A_screen_below_seven_inches_is_reported_once(float dotsPerInch, bool isReported)
    {
        using var game = TestGame.Start(outside: world =>
        {
            world.Device = Spy.On(world.Device, out var device);
            device.Answers["get_DotsPerInch"] = new Vector2(dotsPerInch);
        });
        game.Restart();
        game.Run(0.2);
        Assert.That(game.Events.Count(line => line == "no_tablet"), Is.EqualTo(isReported ? 1 : 0));
        Assert.That(Preferences.GetInt("qvsdk_tenjin_session_number"), Is.EqualTo(2));
    }

    [Test]
    public void A_destroyed_SDK_stays_silent()
    {
        using var game = TestGame.Start();
        game.RunUntil(() => QVSDK.IsRewardedReady("hint"));
        QVSDK.Instance!.Item.Destroy();
        game.RunFrames(1);
        QVSDK.ShowRewarded("hint");
        Assert.That(QVSDK.Instance, Is.Null);
        Assert.That(QVSDK.GetAppId(), Is.Empty);
        Assert.That(game.Shows("AdvertPanel"), Is.False);
    }

    [Test]
    public void The_loads_of_a_provider_end_with_the_SDK()
    {
        Spy network = null!;
        using var game = TestGame.Start(outside: world =>
        {
            world.Choose(Provider.MoPub, AdvertOutcome.NoFill);
            world.MoPub = Spy.On(world.MoPub, out network);
        });
        game.Run(1);
        Assert.That(network.Names, Has.Member("RequestVideo"));
        QVSDK.Instance!.Item.Destroy();
        game.RunFrames(1);
        // Cleared after the frame that completes the destruction, so that a call found later must
        // come from a load that outlived the SDK.
        network.Calls.Clear();
        game.Run(5);
        Assert.That(network.Names, Is.Empty);
        Assert.That(QVSDK.GetDeviceRegion(), Is.Null);
    }

    [Test]
    public void The_SDK_knows_the_region_and_the_id_that_analytics_reports()
    {
        Spy analytics = null!;
        using var game = TestGame.Start(outside: world =>
        {
            (world.Analytics, world.Device) =
                (Spy.On(world.Analytics, out analytics), Spy.On(world.Device, out var device));
            // Three letters go in and two come out, which takes more than cutting: that would give
            // PO.
            device.Answers["get_Country"] = "POL";
        });
        game.Run(0.2);
        Assert.That((QVSDK.GetDeviceRegion(), FirebaseBinding.GetAppInstanceId()), Is.EqualTo(("PL", (string?)null)));
        // Given returns the callback that was passed to analytics. Calling it delivers the id,
        // which is null until then.
        analytics.Given<Action<string>>()("gull");
        Assert.That(FirebaseBinding.GetAppInstanceId(), Is.EqualTo("gull"));
    }

    private static double AdvertsStart(TestGame game)
    {
        // Eleven seconds leave one beyond the longest wait of ten. The time returned is a duration
        // because the clock starts with the game.
        game.RunUntil(() => QVSDK.InitializationComplete && Core.IsInitialized, seconds: 11);
        return GameTime.RealNow;
    }
}
