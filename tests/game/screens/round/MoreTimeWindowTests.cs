/*
 * Opens the offer of more time over a level whose clock is paused, and takes each way out of it:
 * gems, a video, the shop or giving up. SetUp notes the time after pausing, so any later
 * difference comes from the offer.
 */
using Trelvane;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Tests.Screens;

public sealed class MoreTimeWindowTests
{
    private TestGame game = null!;
    private float secondsBefore;

    [SetUp]
    public void SetUp()
    {
        game = TestGame.StartInMenu();
        game.PlayLevel("Tutorial-Level3");
        // 12 gems cover the price of 10 once and leave 2.
        Core.Store.SetCurrencyCount("Hard", 12);
        Timer.PauseMasterTimer();
        secondsBefore = Timer.time;
        ((MoreTimeWindow)Core.UI.LoadAndRegisterWindow("Windows/MoreTimeWindow")!).Show();
        game.Run(1);
    }

    [TearDown]
    public void TearDown() => game.Dispose();

    [TestCase("buyTimeButton", 2)]
    [TestCase("watchAdButtonSceneItem", 12)]
    public void Gems_or_a_video_add_thirty_seconds(string button, int gemsLeft)
    {
        game.Draw();
        Assert.That(GameManager.Steps.IsHeld, "obstacles wait behind the offer");
        game.Click(button);
        // The added time is read only when the master clock runs again, hence the tolerance of
        // half a second.
        game.RunUntil(() => !Timer.isMasterPaused);
        Assert.That(Timer.time, Is.EqualTo(secondsBefore + 30).Within(0.5f));
        game.Run(1);
        Assert.That((game.Figure("gems"), game.Shows("MoreTimeWindow")), Is.EqualTo((gemsLeft, false)));
    }

    [Test]
    public void Too_few_gems_lead_to_the_shop()
    {
        // One gem short of the price: the shop opens, and neither time nor gems may change.
        Core.Store.SetCurrencyCount("Hard", 9);
        game.Click("buyTimeButton");
        game.RunUntil(() => game.Shows("CoinsShopWindow"));
        Assert.That((Timer.time, game.Figure("gems")), Is.EqualTo((secondsBefore, 9)));
    }

    [Test]
    public void Giving_up_loses_the_level()
    {
        game.Click("Give up");
        game.RunUntil(() => game.Shows("ooops"));
        Assert.That(GameManager.Instance.currentScenario!.GameResults.result, Is.EqualTo("lose"));
    }
}
