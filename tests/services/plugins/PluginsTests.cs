using Trelvane;
using Trelvane.Plugins;
using Trelvane.Serialization.Json;
using Trelvane.TestPlugins;
using Trelvane.TestPlugins.Adverts;
using Wordtug.Tests.Framework;
using ConsentType = Trelvane.Plugins.Privacy.ConsentType;

namespace Wordtug.Tests;

public sealed class PluginsTests
{
    private readonly List<string> told = [];

    [TestCase("Success", "in as 42", true)]
    [TestCase("Fail", "failed", false)]
    public void Only_a_login_that_succeeds_logs_the_player_in(string result, string expected, bool isLoggedIn)
    {
        var facebook = Start($$"""
            "social": {"facebook": {"loginResultData": {"accessToken": {"userId": "42"} },
                "loginResult": "{{result}}"} }
            """).Social.Facebook;
        facebook.LoginSuccess += login => told.Add($"in as {login?.accessToken?.UserId}");
        facebook.LoginFail += () => told.Add("failed");
        facebook.Login();
        TestCore.Run(1);
        Assert.That(told, Is.Empty);
        TestCore.Run(6);
        Assert.That(told, Is.EqualTo([expected]));
        Assert.That(facebook.IsLoggedIn(), Is.EqualTo(isLoggedIn));
        facebook.Logout();
        Assert.That(facebook.IsLoggedIn(), Is.False);
    }

    [Test]
    public void Requests_that_overlap_are_all_answered_as_the_latest()
    {
        var plugins = Start("""  "social": {"twitter": {"followResult": "Success"}}  """);
        plugins.Ads.Interstitial.InterstitialHide += told.Add;
        plugins.Social.Twitter.FollowSuccess += user => told.Add("follows " + user);
        foreach (var name in (string[])["first", "second"])
        {
            plugins.Ads.Interstitial.Show(name);
            plugins.Social.Rating.OpenRatePage(hasRated => told.Add($"{name} {hasRated}"));
            plugins.Social.Twitter.Follow(name, null, null);
        }
        TestCore.Run(7);
        Assert.That(told, Is.EquivalentTo(
            ["second", "second", "second True", "second True", "follows second", "follows second"]));
        Assert.That(plugins.Ads.Interstitial.LastShown?.ProviderId, Is.EqualTo("TestInterstitial"));
    }

    [TestCase(false, new[] { "banner", "logged in" })]
    [TestCase(true, new string[0])]
    public void A_service_that_stops_gives_no_further_answers(bool stops, string[] expected)
    {
        var plugins = Start("""  "gameServices": {"autoLoginOnInitialization": true}  """);
        plugins.GameServices.LoginSuccess += () => told.Add("logged in");
        plugins.Ads.Banner.BannerShowSuccess += told.Add;
        plugins.Ads.Banner.Show("banner", BannerPlacement.TopLeft);
        if (stops) plugins.Deinitialize();
        TestCore.Run(12);
        Assert.That(told, Is.EqualTo(expected));
    }

    [Test]
    public void Queries_answer_from_the_node()
    {
        var plugins = Start("""
            "config": {"parameters": {"PRICE": "2.5"}},
            "gameServices": {"achievementStates": [
                {"achievementId": "nearly", "achievementProgress": 0.999999},
                    {"achievementId": "done", "achievementProgress": 1}]},
            "privacyConfig": {"consentsStates": [{"consentType": "Iaps", "hasConsent": true},
                {"consentType": "Multiplayer"}]}
            """);
        Assert.That(((string[])["PRICE", "price"]).Select(key => plugins.Config.GetParameter(key, "none")),
            Is.EqualTo(["2.5", "none"]));
        Assert.That(((string[])["nearly", "done", "other"]).Where(plugins.GameServices.IsAchivementCompleted),
            Is.EqualTo(["done"]));
        Assert.That(Enum.GetValues<ConsentType>().Where(plugins.Privacy.HasConsent), Is.EqualTo([ConsentType.Iaps]));
    }

    [Test]
    public void Without_a_node_the_defaults_answer()
    {
        var plugins = Start("");
        var (social, system) = (plugins.Social, plugins.System);
        Assert.That($"{plugins.GameState} {system.GetDeviceLanguage()}-{system.GetDeviceLocalization()} "
            + $"{social.Facebook.GetUserId()} {plugins.GameServices.GetPlayerName()}",
            Is.EqualTo("MainMenu en-US FacebookUserId Player1"));
        Assert.That((bool[])[
            plugins.Ads.Video.IsAvailable("any"), social.Sms.ShowComposer("hello"), social.Whatsapp.IsAvailable(),
            social.Twitter.CanTweet(), plugins.Config.IsInReview, plugins.GameServices.IsAvailable(),
        ], Is.All.False);
        Assert.That((bool[])[
            plugins.Ads.Interstitial.IsMoreGamesAvailable(), plugins.Ads.InteractiveIcons.IsAvailable(),
            social.Rating.IsAvailable(), plugins.Privacy.ConsentsReady,
        ], Is.All.True);

        social.Facebook.InviteFail += () => told.Add("no invitation");
        social.Facebook.AppRequestFail += () => told.Add("no request");
        social.Facebook.FacebookUserNameDownloaded += told.Add;
        social.Facebook.Invite("", "", "");
        social.Facebook.AppRequest("", null, "", "", null, 1, null);
        social.Facebook.GetUserName();
        social.Facebook.GraphRequest("me", (text, _) => told.Add(text ?? "no text"));
        social.Twitter.CheckTwitterFollow("gull", null, user => told.Add("no " + user));
        TestCore.Run(7);
        Assert.That(told, Is.EquivalentTo(["no invitation", "no request", "FacebookUser", "no text", "no gull"]));
    }

    [Test]
    public void An_icon_stays_until_it_is_hidden_as_often_as_it_was_shown()
    {
        var icons = Start("").Ads.InteractiveIcons;
        icons.IconsHidden += told.Add;
        icons.Show("gift");
        icons.Show("gift");
        icons.Hide("gift");
        icons.Hide("other");
        Assert.That(icons.ShownVariants, Is.EqualTo(["gift"]));
        Assert.That(told, Is.EqualTo(["gift", "other"]));
    }

    [Test]
    public void A_plugin_holds_no_node_until_it_is_started()
    {
        Start("""  "config": {"parameters": {"PRICE": "2.5"}}  """);
        var (video, config) = (new Video(), new Trelvane.TestPlugins.Configuration.Config());
        Assert.That((video.IsAvailable(""), config.GetParameter("PRICE", "none")), Is.EqualTo((true, "none")));
        video.Initialize();
        config.Initialize();
        Assert.That((video.IsAvailable(""), config.GetParameter("PRICE", "none")), Is.EqualTo((false, "2.5")));
    }

    [Test]
    public void An_interstitial_can_be_closed_before_its_answer()
    {
        var interstitial = (Interstitial)Start("").Ads.Interstitial;
        interstitial.InterstitialHide += told.Add;
        interstitial.Show("level");
        interstitial.Hide();
        Assert.That(told, Is.EqualTo(["level"]));
        Assert.That(interstitial.LastShown, Is.EqualTo(new AdInfo("TestInterstitial", "level")));
    }

    [Test]
    public void Lists_and_missing_values_are_spelled_out_in_the_log()
    {
        var plugins = Start("");
        EngineLog.Written += Listen;
        plugins.Tracking.UpdateExponeaParameters(new Dictionary<string, object?> { ["a"] = null, ["b"] = 2.5 });
        plugins.Tracking.LogGAEvent(["shop", "chest"], 3);
        plugins.LocalNotification.ScheduleNotification("Ahoy", DateTime.UnixEpoch, null);
        plugins.Social.Facebook.Login(["mail", "friends"]);
        EngineLog.Written -= Listen;
        Assert.That(told[0], Does.EndWith("Parameters:\na:\nb:2.5"));
        Assert.That(told[1], Does.EndWith("'shop:chest' With value '3'"));
        Assert.That(told[2], Does.EndWith("with 0 parameters"));
        Assert.That(told[3], Does.EndWith("permissions:\nmail\nfriends"));

        void Listen(LogLine line) => told.Add(line.Text);
    }

    [Test]
    public void Parameters_are_written_as_one_object()
    {
        var parameters = new ParametersDictionary { parameterList = [new() { key = "A", value = "b" }, null, new()] };
        Assert.That(Json.SerializeToString(parameters), Is.EqualTo("""{"A":"b"}"""));
    }

    private IPluginsService Start(string node)
    {
        told.Clear();
        TestCore.Start($$"""{"testPlugins": { {{node}} } }""", typeof(IPluginsService), typeof(TestPluginsService));
        return Core.Plugins!;
    }
}
