using Pellucor.Quickvale;
using Trelvane;
using Wordtug.Progression;
using Wordtug.Services;
using Wordtug.Services.Outside;
using static Wordtug.Services.QvSdkWrapper;
using static Wordtug.Services.QvSdkWrapper.AdvertisementResult;

namespace Wordtug.Tests;

/// <summary>Whoever asks for an advert gets one answer in any case, and interstitials keep their distance.</summary>
public sealed class WrapperTests
{
    private TestGame game = null!;

    private static QvSdkWrapper Adverts => WSResourcesManager.qvSdkWrapper;

    [TearDown]
    public void TearDown() => game.Dispose();

    [TestCase(Provider.IronSource)]
    [TestCase(Provider.MoPub)]
    [TestCase(Provider.Huawei)]
    [TestCase(null)]
    public void A_video_before_a_provider_is_ready_fails(Provider? provider)
    {
        game = TestGame.Start(outside: world =>
        {
            if (provider is { } chosen) world.Choose(chosen);
            else world.SetProperties("wait_for_deeplink", "TRUE");
        });
        List<AdvertisementResult> answers = [];
        Adverts.ShowVideo("bribe", answers.Add);
        game.Run(2);
        Assert.That(answers, Is.EqualTo([Failed]));
        Assert.That(Core.Activity.IsEntered, Is.False);
    }

    [Test]
    public void The_answer_to_a_video_may_ask_for_the_next()
    {
        Start();
        List<AdvertisementResult> answers = [];
        Adverts.ShowVideo("bribe", first =>
        {
            answers.Add(first);
            game.Adverts = AdvertOutcome.Cancel;
            Adverts.ShowVideo("bribe", answers.Add);
        });
        game.Run(4);
        Assert.That(answers, Is.EqualTo([Finished, Canceled]));
        Assert.That(Core.Activity.IsEntered, Is.False);
    }

    [Test]
    public void Interstitials_keep_their_distance_in_levels_and_in_seconds([Values] Provider provider)
    {
        Start(provider);
        Assert.That(EndLevels(3), Has.All.EqualTo(Failed), "the first 30 s");
        game.Run(30);
        WSResourcesManager.config.isTutorialDisabled = false;
        Assert.That(EndLevels(1), Is.EqualTo([Failed]), "the tutorial");
        GameSave.TutorialIsFinished = true;
        Adverts.SetCurrentLevel(1);
        Assert.That(EndLevels(1), Is.EqualTo([Failed]), "a new player");
        Adverts.SetCurrentLevel(2);
        Assert.That(EndLevels(1), Is.EqualTo([Finished]));
        game.Run(30);
        Assert.That(EndLevels(6), Is.EqualTo([Failed, Failed, Finished, Failed, Failed, Failed]));

        game.Run(30);
        Adverts.ShowVideo("hint", null);
        game.Run(2);
        Assert.That(EndLevels(1), Is.EqualTo([Failed]), "just after a video");
        game.Run(30);
        GameSave.NoAdsBought = true;
        Assert.That(EndLevels(1), Is.EqualTo([Failed]), "bought off");
        GameSave.NoAdsBought = false;
        Assert.That(EndLevels(1), Is.EqualTo([Finished]));
    }

    [Test]
    public void As_it_ships_the_game_interrupts_nobody()
    {
        game = TestGame.Start();
        Adverts.SetCurrentLevel(2);
        game.Run(30);
        Assert.That(EndLevels(4), Has.All.EqualTo(Failed));
        Assert.That(game.Shows("AdvertPanel") || game.Shows("HouseBanner"), Is.False);
    }

    [Test]
    public void An_interstitial_that_cannot_be_shown_is_answered([Values] Provider provider,
        [Values(AdvertOutcome.Fail, AdvertOutcome.NoFill)] AdvertOutcome outcome)
    {
        Start(provider, outcome);
        SetRemote("interstitial_freq_seconds", "0", "interstitial_freq_levels", "1");
        Assert.That(EndLevels(2), Is.EqualTo([Failed, Failed]));
    }

    [Test]
    public void Unreadable_intervals_stay_as_they_were_and_an_unreadable_level_is_none()
    {
        Start();
        Adverts.SetCurrentLevel(0);
        SetRemote("interstitial_freq_seconds", "0", "interstitial_freq_levels", "2");
        SetRemote(
            "interstitial_freq_seconds", "soon", "interstitial_freq_levels", "2.5", "game_ads_starts_after_level", "x");
        Assert.That(EndLevels(4), Is.EqualTo([Failed, Finished, Failed, Finished]));
        game.SetRemote("interstitial_active", "true", "interstitial_freq_seconds", "0",
            "game_ads_starts_after_level", "0");
        Assert.That(EndLevels(3), Has.All.EqualTo(Failed));
    }

    [Test]
    public void With_the_SDKs_adverts_off_an_interstitial_fails_and_a_video_still_plays()
    {
        Start();
        QVSDK.DisableAds(permanent: true);
        game.Restart();
        game.Run(1);
        Adverts.SetCurrentLevel(2);
        SetRemote("interstitial_freq_seconds", "0", "interstitial_freq_levels", "1");
        Assert.That(EndLevels(1), Is.EqualTo([Failed]));
        Adverts.ShowVideo("hint", null);
        Assert.That(game.Shows("AdvertPanel"));
    }

    [Test]
    public void A_player_who_bought_off_adverts_is_paid_at_once()
    {
        Start();
        GameSave.NoAdsBought = true;
        List<AdvertisementResult> answers = [];
        Adverts.ShowVideo("hint", answers.Add);
        Assert.That(answers, Is.EqualTo([Finished]));
        Assert.That(game.Shows("AdvertPanel"), Is.False);
    }

    [Test]
    public void The_review_page_is_the_games_own_in_the_store()
    {
        game = TestGame.Start(
            outside: world => world.Settings = world.Settings with { StorePage = "https://a.example/p" });
        Adverts.DisplayAppReviewPage();
        Assert.That(game.OpenedAddresses, Is.EqualTo(["https://a.example/p?id=wordtug"]));
    }

    private void Start(Provider provider = Provider.IronSource, AdvertOutcome outcome = AdvertOutcome.Finish)
    {
        game = TestGame.Start(outside: world => world.Choose(provider, outcome));
        SetRemote();
        Adverts.SetCurrentLevel(2);
    }

    private void SetRemote(params string[] keysAndValues) =>
        game.SetRemote(["interstitial_active", "TRUE", .. keysAndValues]);

    private List<AdvertisementResult> EndLevels(int count)
    {
        List<AdvertisementResult> answers = [];
        for (var i = 0; i < count; i++)
        {
            Adverts.ShowInterstitial("level_end", forLevelEnd: true, answers.Add);
            game.Run(1);
        }
        Assert.That(answers, Has.Count.EqualTo(count));
        return answers;
    }
}
