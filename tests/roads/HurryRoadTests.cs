using System.Text.RegularExpressions;
using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Services.Adverts;

namespace Wordtug.Tests;

/// <summary>From the last word to the next level's intro, for the patient and for those who click on and on.</summary>
public sealed partial class HurryRoadTests
{
    private const double SecondsBetweenClicks = 0.15;

    private static readonly string[] mainButtons = ["continueButton", "acceptButton", "playButton"];

    private TestGame game = null!;

    private static LevelInfoWindow Intro => Core.UI.GetWindow<LevelInfoWindow>()!;

    [SetUp]
    public void SetUp() => game = TestGame.StartInMenu();

    [TearDown]
    public void TearDown() => game.Dispose();

    // Won stars, also where an older level that lacks some lies under the pointer; a boss and its booster; a chest.
    [TestCase("Tutorial-Level1")]
    [TestCase("World1-Level4")]
    [TestCase("Tutorial-Level4")]
    [TestCase("chest_02")]
    public void Who_clicks_all_the_time_is_there_in_less_than_half_of_the_time_and_has_the_same(string way)
    {
        var patient = Go(way, isHasty: false);
        TearDown();
        SetUp();
        var hasty = Go(way, isHasty: true);
        Assert.That(hasty.State, Is.EqualTo(patient.State));
        Assert.That(hasty.Seconds, Is.LessThan(patient.Seconds / 2));
        Assert.That(game.Problems, Is.Empty);
    }

    [Test]
    public void Clicks_in_the_middle_of_the_result_start_no_video_before_it_can_have_been_seen(
        [Values(0, 1.5)] double patience)
    {
        ShowResult("Tutorial-Level1");
        var flags = Sight.CentreOf(Intro.goodJob.stopTheGull.Item);
        game.Run(patience);
        for (var i = 0; i < 20; i++)
        {
            TestGame.Tap(flags);
            game.Run(SecondsBetweenClicks);
        }
        game.Draw();
        Assert.That((game.Shows("Continue"), game.Shows("for a short video")), Is.EqualTo((true, true)));
        game.Run(1);
        game.Do("hold stopTheGull");
        var aim = Intro.goodJob.flags.Multiplier;
        game.Run(2);
        game.Do("release");
        game.RunUntil(() => game.Coins > 650);
        Assert.That(Intro.goodJob.flags.Multiplier, Is.EqualTo(aim), "the gull stands still under a finger");
    }

    [Test]
    public void A_first_click_that_falls_together_with_the_offer_starts_no_video()
    {
        ShowResult("Tutorial-Level1");
        var flags = Sight.CentreOf(Intro.goodJob.stopTheGull.Item);
        Stage.Current.Input.Post(new InputEvent(InputKind.PointerMoved, flags));
        game.RunUntil(() => Intro.goodJob.doubleRewardActive);
        game.Run(0.2);
        TestGame.Tap(flags);
        game.Run(0.5);
        Assert.That(Intro.goodJob.doubleRewardActive, "the gull hops on");
    }

    [Test]
    public void Who_goes_on_clicking_on_the_flags_gets_the_video()
    {
        ShowResult("Tutorial-Level1");
        var flags = Sight.CentreOf(Intro.goodJob.stopTheGull.Item);
        for (var clickedAt = 0.0; !game.Shows("AdvertPanel"); clickedAt += SecondsBetweenClicks)
        {
            Assert.That(clickedAt, Is.LessThan(8));
            TestGame.Tap(flags);
            game.Run(SecondsBetweenClicks);
        }
    }

    [Test]
    public void A_key_hurries_too()
    {
        ShowResult("Tutorial-Level1");
        game.Do("press Space");
        game.RunUntil(() => game.Shows("Continue"), seconds: 1);
    }

    [Test]
    public void The_other_half_of_a_double_click_leaves_the_sea_bag_its_time()
    {
        ShowResult("Tutorial-Level4");
        game.RunUntil(() => IsReady(Sight.FindButton("Open")));
        var open = Sight.CentreOf(Sight.FindButton("Open")!);
        TestGame.Tap(open);
        game.Run(0.4);
        TestGame.Tap(open);
        game.RunFrames(2);
        Assert.That((game.Shows("OpenChestWindow"), GameTime.Haste), Is.EqualTo((true, 1)));
        game.Run(0.2);
        TestGame.Tap(open);
        game.RunFrames(2);
        Assert.That(GameTime.Haste, Is.GreaterThan(1), "who goes on clicking wants to go on");
    }

    [TestCase("minimise")]
    [TestCase("restart")]
    [TestCase("crash")]
    [TestCase("question")]
    [TestCase("advert")]
    public void What_comes_between_goes_at_its_usual_pace(string mishap)
    {
        ShowResult("Tutorial-Level1");
        game.Do("press Space");
        Assert.That(GameTime.Haste, Is.GreaterThan(1));
        if (mishap == "question") Core.UI.PredefinedWindows.MessageDialog!.Show("WarningLabel", "ok", ["ok"]);
        else if (mishap == "advert") AdvertPanel.Show(AdvertKind.Video, static _ => { });
        else game.Do(mishap);
        if (mishap == "minimise") game.Do("restore");
        else if (mishap == "question") game.RunUntil(() => game.Shows("MessageDialog"), seconds: 1);
        else game.RunFrames(1);
        Assert.That(GameTime.Haste, Is.EqualTo(1));
        game.Do("press Space");
        Assert.That(GameTime.Haste, mishap == "minimise" ? Is.GreaterThan(1) : Is.EqualTo(1));
    }

    private static bool IsReady(SceneItem? button) =>
        button?.Get<ButtonControl>() is { IsInteractable: true } && Sight.IsFree(button);

    private (string State, double Seconds) Go(string way, bool isHasty)
    {
        if (way.StartsWith("chest"))
        {
            OpenChestWindow.Show(new RewardsContainer(way, "shop"));
            game.RunUntil(() => game.Shows("OpenChestWindow"));
        }
        else ShowResult(way);
        var (start, clickedAt, place) = (game.Now, 0.0, Sight.CentreOf(Intro.continueButton.Item));
        game.RunUntil(() =>
        {
            if (IsReady(Sight.FindButton("Play", within: "LevelInfoWindow"))) return true;
            if (game.Now < clickedAt + SecondsBetweenClicks) return false;
            var button = mainButtons.Select(name => Sight.FindButton(name)).FirstOrDefault(it => it is not null);
            if (button is not null) place = Sight.CentreOf(button);
            if (isHasty || IsReady(button)) TestGame.Tap(place);
            clickedAt = game.Now;
            return false;
        }, seconds: 20);
        var seconds = game.Now - start;
        game.Run(5);
        var stars = StoryPathConfig.Instance.nodes.Sum(node => node.NodeData.revealedStars);
        return ($"{Intro.CurrentLevelID} {stars} {Clock().Replace(StateText.Write(), "")}", seconds);
    }

    private void ShowResult(string level)
    {
        var story = StoryPathConfig.Instance;
        var won = story.GetStoryPathNode(level);
        story.SetNextStoryPathNode(won.worldNumber, won.SequenceNumber - 1);
        foreach (var node in story.nodes.TakeWhile(node => node != won))
            node.Change(data => (data.stars, data.revealedStars, data.isFinished) = (2, 2, false));
        GameSave.lastSagaLevelID = level;
        game.PlayLevel(level);
        game.WinRound();
        game.RunUntil(() => !Intro.IsHidden);
    }

    [GeneratedRegex("\"seconds\":[\\d.]+")]
    private static partial Regex Clock();
}
