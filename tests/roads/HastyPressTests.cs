using Trelvane;
using Wordtug.Cards;
using Wordtug.Play;

namespace Wordtug.Tests;

/// <summary>Two buttons pressed one right after the other, before the window of the first one is there.</summary>
public sealed class HastyPressTests
{
    private TestGame game = null!;

    [SetUp]
    public void SetUp()
    {
        game = TestGame.StartInMenu();
        game.Run(1);
        PlayerCards.UnlockCard("Blink");
    }

    [TearDown]
    public void TearDown() => game.Dispose();

    [TestCase("click inventory", "cardPanelButton", "plus", "ZoomWildCardWindow", "closeButton", "ShopWindow")]
    [TestCase("wait 0", "endless", "portrait", "UnlockModeWindow", "close", "AvatarsWindow")]
    [TestCase("click settingsButton", "clearProgressButton", "avatarsTab", "MessageDialog", "Keep it all",
        "AvatarsWindow")]
    [TestCase("click settingsButton", "howToPlayButton", "portrait", "UniversalTutorialWindow", "skipButton",
        "AvatarsWindow")]
    [TestCase("click shop", "chest_00", "portrait", "MessageDialog", "Later", "AvatarsWindow")]
    [TestCase("network off", "multiplayer", "portrait", "CheckConnectionWindow", "playOfflineButton", "AvatarsWindow")]
    public void The_window_in_front_takes_the_presses_and_then_the_one_behind_it(
        string way, string first, string second, string front, string exit, string behind)
    {
        game.Do(way);
        game.Run(2.5);
        Press(first);
        game.RunFrames(8);
        Press(second);
        game.Run(1);
        game.Draw();
        Assert.That(Stage.Current.Report!.Windows.Last(), Is.EqualTo(front));
        game.Click($"{exit} in {front}");
        game.Run(1);
        Assert.That(Core.UI.GetCurrentFocusedWindow(), Has.Property("Key").EqualTo(behind));
    }

    [Test]
    public void The_shop_that_came_unseen_behind_a_card_does_not_lie_over_its_preview()
    {
        game.Click("inventory");
        game.Run(1);
        Press("cardPanelButton");
        game.RunFrames(8);
        Press("plus");
        game.Run(1);
        Assert.That(game.Shows("ShopWindow"));
        game.Click("previewButton");
        game.RunUntil(() => GameManager.IsPlaying);
        Assert.That(Stage.Current.Report!.Windows, Has.None.StartsWith("Shop"));
    }

    [Test]
    public void A_shop_that_leaves_brings_no_menu_bar_over_the_captains_and_the_settings()
    {
        game.Click("close in LevelInfoWindow", "portrait");
        game.Run(1);
        ExpectOwnBarAfter(("plus", 18), ("back", 6), ("portrait", 60));
        ExpectOwnBarAfter(("settingsTab", 60), ("plus", 60), ("back", 6));

        void ExpectOwnBarAfter(params (string Button, int Frames)[] presses)
        {
            foreach (var (button, frames) in presses)
            {
                Press(button);
                game.RunFrames(frames);
            }
            Assert.That((game.Shows("SettingsHud"), game.Shows("MainHud")), Is.EqualTo((true, false)));
        }
    }

    // Whether or not it is free.
    private static void Press(string button) => TestGame.Tap(Sight.CentreOf(Sight.FindButton(button)!));
}
