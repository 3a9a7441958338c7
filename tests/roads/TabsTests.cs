using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Services.Outside;

namespace Wordtug.Tests;

/// <summary>The menu bar and all that lies behind its tabs. Every test begins over the first level's intro.</summary>
public sealed class TabsTests
{
    private TestGame game = null!;

    private static UnlockModeModule Modes => UnlockModeModule.Instance;

    private static MainHud Bar => MainHud.Current;

    [SetUp]
    public void Begin() => game = TestGame.StartInMenu();

    [TearDown]
    public void End()
    {
        var problems = game.Problems.ToList();
        game.Dispose();
        Assert.That(problems, Is.Empty);
    }

    [TestCase("endless", 15, "EndlessWindow")]
    [TestCase("multiplayer", 30, "DuelWindow")]
    public void A_mode_opens_with_the_level_after_its_count_and_stays_open(string tab, int levels, string window)
    {
        for (var i = 0; i <= levels; i++) Modes.TryAddLevel($"level {i % levels}");
        game.Click(tab);
        game.RunUntil(() => game.Shows("1 more level"));
        Look("UnlockModeWindow");
        game.Do("press Escape");
        Look("SagaWindow");

        game.PlayLevel("Tutorial-Level1");
        game.WinRound();
        game.Restart();
        game.RunUntil(() => game.Shows("LevelInfoWindow"));
        game.Click(tab);
        Look(window);
        game.Click("playSaga");
        Look("SagaWindow");
    }

    [TestCase("inventory", "WildCardChooseBoard")]
    [TestCase("endless", "UnlockModeWindow")]
    [TestCase("shop", "ShopWindow")]
    public void The_intro_hides_the_map_until_the_chosen_tab_is_there(string tab, string window)
    {
        game.Run(1);
        game.Click(tab);
        Assert.That(Core.UI.GetWindow<LevelInfoWindow>()!.playButton.IsInteractable, Is.False);
        game.RunUntil(() => !Core.UI.GetWindow<LevelInfoWindow>()!.IsVisible);
        Assert.That(game.Shows(window));
    }

    [Test]
    public void Five_thousand_coins_open_a_mode_for_good_and_fewer_lead_to_the_shop()
    {
        Core.Store.SetCurrencyCount("Soft", 4999);
        game.Click("endless", "buy", "Got it");
        Look("ShopWindow");
        Assert.That((game.Coins, Modes.IsEndlessUnlocked, Bar.IsVisible), Is.EqualTo((4999, false, false)));
        game.Do("press Escape");
        Look("SagaWindow");

        Core.Store.AddCurrency("Soft", 1);
        game.Click("endless", "buy");
        Look("EndlessWindow");
        game.Restart();
        Assert.That((game.Coins, Modes.IsEndlessUnlocked, Modes.IsMultiUnlocked), Is.EqualTo((0, true, false)));
    }

    [Test]
    public void A_video_opens_a_mode_for_one_round_and_a_cancelled_one_not_at_all()
    {
        game.Adverts = AdvertOutcome.Cancel;
        game.Click("endless", "try");
        game.RunUntil(() => game.Shows("MessageDialog"));
        game.Click("OK");
        Look("SagaWindow");

        game.Adverts = AdvertOutcome.Manual;
        game.Click("endless", "try");
        game.RunUntilSaved(() => game.RunUntil(() => game.Shows("Your reward is ready")));
        game.Crash();
        game.PlayLevel("Tutorial-Level1");
        game.LeaveRound();   // that was no endless one
        game.Click("endless");
        Look("EndlessWindow");
        game.Click("dot4");
        game.Run(1);
        Assert.That((game.Shows("buy"), game.Shows("1 h free")), Is.EqualTo((false, false)), "it would be lost");
        game.Click("dot1");
        game.Run(1);
        game.Click("Play");
        game.NextWord();
        game.LeaveRound();
        game.Click("endless");
        Look("UnlockModeWindow");
    }

    [Test]
    public void An_endless_round_is_bought_played_and_left_for_its_boat_with_the_record()
    {
        Modes.IsEndlessBribed = true;
        Core.Store.SetCurrencyCount("Soft", 600);
        game.Click("endless");
        Look("EndlessWindow");
        game.Do("drag from 900,800 to 500,800");
        game.Run(1.5);
        Assert.That(Core.UI.GetWindow<FramesHud>()!.selectedFrameIndex, Is.GreaterThan(0));
        game.Click("dot4");
        game.Run(1);
        game.Click("500");
        Assert.That(game.Coins, Is.EqualTo(100));
        game.Click("Play");
        game.FindWords();
        Assert.That(game.Shows("MainHud") || game.Shows("FramesHud"), Is.False);
        game.RunUntil(() => game.Shows("ResultWindow"), seconds: 120);
        game.Click("Back");
        Look("EndlessWindow");
        Assert.That(game.Shows("Relaxed Riddles") && game.Shows($"{GameSave.HighscoreOf("RelaxedRiddles")}"));
        Assert.That(GameSave.HighscoreOf("RelaxedRiddles"), Is.Positive);

        game.Do("press Escape");
        game.Run(1);
        Assert.That(Core.UI.GetWindow<FramesHud>()!.selectedFrameIndex, Is.Zero);
        game.Do("press Escape");
        game.Click("Stay");
        Look("EndlessWindow");
    }

    [Test]
    public void A_video_opens_a_boat_for_an_hour()
    {
        Modes.IsEndlessBribed = true;
        game.Click("endless", "dot5");
        game.Run(1.5);
        game.Click("1 h free");
        game.RunUntil(() => game.Shows("Free for 0:59:5"));
        game.Click("Play");
        game.NextWord();
        WSResourcesManager.endlessConfig.endlessSlots[4].unlockedTimeStamp -= TimeSpan.FromHours(1);
        game.FindWords();
        game.RunUntil(() => game.Shows("ResultWindow"), seconds: 120);
        Assert.That(game.Shows("Try again"), Is.False, "the round was played to its end, and the hour is over");
        game.Click("Back");
        Look("EndlessWindow");
        Assert.That((Sight.FindButton("Play"), game.Shows("1 h free")), Is.EqualTo(((SceneItem?)null, true)));
    }

    [Test]
    public void A_duel_is_played_from_its_tab_and_ends_there()
    {
        Modes.IsMultiBribed = true;
        game.Click("multiplayer", "findOpponent");
        game.RunUntil(() => game.Shows("GameWindow") && game.Shows("versus"), seconds: 25);
        var clash = Core.UI.GetWindow<GameWindow>()!.Item.GetAll<MultiplayerCollision>().Single();
        game.RunUntil(() => clash.rays.Alpha == 1, seconds: 0.5);
        game.RunUntil(() => clash.rays.Alpha == 0, seconds: 1.2);   // the bows have met
        game.RunUntil(() => GameManager.TakesInput);
        Assert.That(GameManager.Instance.mainMode, Is.EqualTo(MainMode.Multiplayer));
        game.RunUntil(() => Core.States.CurrentState is MenuState, seconds: 300);
        Look("DuelWindow");
        Assert.That((Bar.IsVisible, Bar.multiplayer.Interactable), Is.EqualTo((true, false)));
    }

    [Test]
    public void The_shop_opens_from_its_tab_and_from_a_chip_and_gives_the_tab_back()
    {
        Modes.IsEndlessBribed = true;
        game.Click("shop");
        Look("ShopWindow");
        game.Do("press Escape");
        game.Click("endless");
        Look("EndlessWindow");
        game.Click("plus in hints");
        Look("ShopWindow");
        Assert.That(game.Shows("Hints") && !game.Shows("FramesHud"));
        game.Do("press Escape");
        Look("EndlessWindow");
        Assert.That((Bar.currentActiveButton, game.Shows("dot1")), Is.EqualTo((MainHud.ActiveButton.Endless, true)));
    }

    [Test]
    public void Without_the_network_the_duel_tab_says_so_until_it_is_back()
    {
        game.Do("network off");
        game.Run(2.5);
        Assert.That(Bar.multiplayer.Look, Is.EqualTo("disabled"));
        game.Click("multiplayer", "Try again");
        Look("CheckConnectionWindow");
        game.Do("press Escape");
        Look("LevelInfoWindow");
        Assert.That(ConnectionModule.Instance.IsPlayingOffline);

        game.Click("multiplayer");
        game.Do("network on");
        game.Click("Try again");
        Look("LevelInfoWindow");
        Assert.That(Bar.multiplayer.Look, Is.EqualTo("inactive"));
        Assert.That(ConnectionModule.Instance.IsPlayingOffline, Is.False);
    }

    [Test]
    public void The_bar_of_the_duel_tab_marks_one_of_its_buttons()
    {
        game.Click("playSaga");
        Look("SagaWindow");
        var hud = Core.UI.GetOrLoadWindow<MultiplayerHud>()!;
        ContextHuds.ShowContextHud("MultiplayerHud");
        game.Click("leaderboards");
        Assert.That(hud.leaderbordsButtonImage.Color, Is.EqualTo(ColorsManager.colorsConfig.activeTabColor));
        game.Click("stakes");
        Assert.That(hud.leaderbordsButtonImage.Color, Is.EqualTo(ColorsManager.colorsConfig.inactiveContexTab));
    }

    // Waits until a window is in front and stays there, and draws it.
    private void Look(string window)
    {
        game.RunUntil(() => Core.UI.GetCurrentFocusedWindow() is { IsVisible: true } front && front.Key == window);
        game.Run(0.4);
        game.Draw();
        Assert.That(Core.UI.GetCurrentFocusedWindow()?.Key, Is.EqualTo(window));
    }
}
