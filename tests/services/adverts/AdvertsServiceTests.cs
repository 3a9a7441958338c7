/*
 * Checks videos, interstitials, banners and advert icons as the game's own code meets them, mostly
 * through Core.Adverts. Each test starts its own game, sets an outcome or patches the
 * configuration where it needs to, and collects the answers in a list or a string, so that their
 * number and order count too. Several tests also check that no activity or suspended clock is left
 * behind, since either would outlast the advert.
 */
using Trelvane;
using Trelvane.Advertisements;
using Trelvane.Advertisements.InteractiveIcons;
using Trelvane.TestPlugins.Adverts;
using Trelvane.UI;
using Wordtug.Services.Outside;
using static Trelvane.Advertisements.VideoPlaybackResult;

namespace Wordtug.Tests;

public sealed class AdvertsServiceTests
{
    private static IVideos Videos => Core.Adverts.Videos;

    [TestCase(AdvertOutcome.Finish, Finished, null)]
    [TestCase(AdvertOutcome.Cancel, Canceled, "You closed the video early")]
    [TestCase(AdvertOutcome.Fail, Failed, "no reward this time")]
    [TestCase(AdvertOutcome.NoFill, Failed, "no reward this time")]
    public void A_video_is_answered_once_and_then_the_screen_answers(
        AdvertOutcome outcome, VideoPlaybackResult expected, string? notice)
    {
        using var game = TestGame.StartInMenu(
            outside: world => world.Settings = world.Settings with { Adverts = outcome });
        // Without a fill the video is reported as unavailable, yet Show must still answer, with
        // Failed like the other failure.
        Assert.That(Videos.IsAvailable("OVERALL"), Is.EqualTo(outcome != AdvertOutcome.NoFill));
        List<VideoPlaybackResult> results = [];
        var before = GameTime.Now;
        Videos.Show("OVERALL", (_, result) => results.Add(result));
        game.RunUntil(() => results.Count > 0);
        if (expected != Failed) Assert.That(GameTime.Now, Is.EqualTo(before));
        if (notice is not null)
        {
            game.RunUntil(() => game.Shows(notice));
            game.Click("OK");
        }
        // A second answer would have this second to arrive in, and would make the list too long.
        game.Run(1);
        Assert.That(results, Is.EqualTo([expected]));
        Assert.That(Core.Activity.IsEntered || GameTime.IsSuspended || game.Shows("MessageDialog"), Is.False);
        Assert.That(game.Problems, Is.Empty);
    }

    /// <summary>
    /// The close button and Escape cancel at 1 second. At 5.1 the reward is ready, so collecting it
    /// finishes the video.
    /// </summary>
    [TestCase(1, "click close in AdvertPanel", Canceled)]
    [TestCase(1, "press Escape", Canceled)]
    [TestCase(5.1, "click collect", Finished)]
    public void The_player_reaches_the_panel_through_the_cover(
        double seconds, string line, VideoPlaybackResult expected)
    {
        using var game = TestGame.StartInMenu(outside: world => world.Settings = OutsideSettings.Read());
        VideoPlaybackResult? answer = null;
        Videos.Show("VIDEO", (_, result) => answer = result);
        game.Run(seconds);
        game.Do(line);
        game.RunFrames(2);
        Assert.That(answer, Is.EqualTo(expected));
    }

    [Test]
    public void Videos_that_replace_or_follow_each_other_are_all_answered_and_leave_no_cover()
    {
        using var game = TestGame.StartInMenu();
        List<string> told = [];
        Videos.Show("VIDEO", Note);
        // No frame runs between the three requests. OVERALL replaces the first VIDEO, which fails;
        // UNKNOWN fails without disturbing OVERALL; OVERALL then finishes, and its answer starts
        // the last VIDEO, which finishes too.
        Videos.Show("OVERALL", (key, result) =>
        {
            Note(key, result);
            Videos.Show("VIDEO", Note);
        });
        Videos.Show("UNKNOWN", Note);
        game.Run(2);
        Assert.That(told, Is.EqualTo(["VIDEO Failed", "UNKNOWN Failed", "OVERALL Finished", "VIDEO Finished"]));
        Assert.That(Core.Activity.IsEntered || GameTime.IsSuspended, Is.False);

        void Note(string key, VideoPlaybackResult result) => told.Add($"{key} {result}");
    }

    [SetCulture("tr-TR")]
    [TestCase("3", "--+--+")]
    [TestCase("0", "++++++")]
    [TestCase("abc", "------")]
    public void An_interstitial_comes_at_its_interval_even_when_each_answer_asks_again(string remote, string expected)
    {
        using var game = TestGame.StartInMenu();
        ConfigTools.ApplyPatch(
            $$"""{"testPlugins": {"config": {"parameters": {"GAME_INTERVAL": "{{remote}}"} } } }""", persist: false);
        var told = "";
        Ask();
        game.RunUntil(() => told.Length == 6 && !Core.Activity.IsEntered);
        Assert.That(told, Is.EqualTo(expected));

        void Ask() => Core.Adverts.Interstitials.Show("GAME", wasShown =>
        {
            told += wasShown ? '+' : '-';
            // The next request is made before this answer has returned, so the count must already
            // be right by then.
            if (told.Length < 6) Ask();
        });
    }

    [Test]
    public void A_banner_follows_its_windows_until_the_player_owns_the_item_against_adverts()
    {
        using var game = TestGame.StartInMenu();
        // Persisted, because the patch has to outlast both restarts below.
        ConfigTools.ApplyPatch("""
            {"storeConfig": {"storeItems": [{"itemID": "quiet"}]},
             "testPlugins": {"config": {"parameters": {"GAME_INTERVAL": "1"}}},
             "advertisements": {"noAdsStoreItem": "quiet", "banners": {"configs": [
                {"pmVariant": "first", "contexts": [{"stateKey": "menu", "isEnabled": false,
                    "uiWindowContext": "ExcludedWindows", "excludedWindows": ["MessageDialog"]}]},
                {"pmVariant": "second", "contexts": [{"stateKey": "menu",
                    "uiWindowContext": "SpecifiedWindows", "specifiedWindows": ["LevelInfoWindow"]}]}]}}}
            """, persist: true);
        game.Restart();
        game.RunUntil(() => ShownBanner() == "first");
        game.Run(2);
        Core.UI.PredefinedWindows.MessageDialog!.Show("WarningLabel", "Unavailable", ["ok"]);
        // The first variant excludes this dialog and the second names only LevelInfoWindow, so
        // neither may show while it is up.
        game.RunUntil(() => ShownBanner() is null);
        game.Click("OK");
        game.RunUntil(() => ShownBanner() == "first");

        Core.Store.UnlockStoreItem("quiet");
        // No frame runs in between: unlocking the item has to take the banner away at once.
        Assert.That(ShownBanner(), Is.Null);
        game.Restart();
        game.Run(4);
        // Starts as null, so that a refusal, which is false, differs from no answer at all. After
        // the restart the item must still hold back both kinds of advert.
        bool? wasShown = null;
        Core.Adverts.Interstitials.Show("GAME", answer => wasShown = answer);
        Assert.That((ShownBanner(), wasShown), Is.EqualTo(((string?)null, false)));

        static string? ShownBanner() => Core.Plugins?.Ads.Banner.ShownVariant;
    }

    [TestCase(false)]
    [TestCase(true)]
    public void Banners_explain_themselves_only_where_one_is_configured(bool isConfigured)
    {
        using var game = TestGame.Start();
        game.Run(0.2);
        var banners = new Banners();
        banners.Initialize(new BannersConfig { configs = isConfigured ? [new()] : [] });
        List<string> lines = [];
        EngineLog.Written += Listen;
        Lock();
        banners.Deinitialize();
        // The first lock logs one line if a banner is configured. This one comes after
        // Deinitialize and must add none, so the count stays at 1.
        Lock();
        EngineLog.Written -= Listen;
        Assert.That(lines.Count(line => line.Contains("Try hiding banner")), Is.EqualTo(isConfigured ? 1 : 0));

        void Listen(LogLine line) => lines.Add(line.Text);

        void Lock()
        {
            banners.DisplayRestrictions.Raise();
            banners.DisplayRestrictions.Release();
        }
    }

    [Test]
    public void An_advert_icon_comes_and_goes_with_its_window()
    {
        using var game = TestGame.StartInMenu();
        var window = (Window)Core.UI.PredefinedWindows.MessageDialog!;
        window.Show();
        game.Run(1);
        var item = new SceneItem("icon", window.Item);
        item.Add<InteractiveIconInitializer>();
        var told = "";
        var icon = item.Get<CoreUIInteractiveIcon>()!;
        // Listening starts when the icon already sits in the shown window, so the first mark has
        // to come from hiding it. The expected text also rules out a repeated event.
        icon.Hidden += () => told += '-';
        icon.Shown += () => told += '+';
        window.Hide();
        game.Run(1);
        window.Show();
        game.Run(1);
        Assert.That(told, Is.EqualTo("-+"));
    }
}
