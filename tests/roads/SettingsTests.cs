using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests;

public sealed class SettingsTests
{
    private static SettingsWindow Settings => Core.UI.GetWindow<SettingsWindow>()!;

    [Test]
    public void A_double_click_on_the_gear_over_the_shop_shows_the_settings_once()
    {
        using var game = TestGame.StartInMenu();
        game.Click("inventory");
        game.Run(1);
        game.Click("shop");
        game.Run(1);
        var shows = 0;
        Core.UI.WindowWillShow += window => shows += window is SettingsWindow ? 1 : 0;
        game.Click("settingsButton", "settingsButton");
        game.Run(1);
        Assert.That((shows, InFront()), Is.EqualTo((1, "SettingsWindow")));
    }

    [Test]
    public void The_two_languages_change_apart_and_at_once_and_survive_a_crash()
    {
        using var game = OpenSettings();
        game.Click("German in wordsFrame");
        Assert.That(game.Shows("Game language"));
        Assert.That(Chosen(Settings.wordsFrame), Is.EqualTo("German"));
        var (back, handle) = (PlaceOf("back"), Settings.soundSlider.handle!.Placement.Position.X);

        game.RunUntilSaved(() => game.Click("Arabic in localeFrame"));
        game.Draw();
        Assert.That(game.Shows("لغة اللعبة") && game.Shows("الإعدادات"), "the window and its bar");
        Assert.That((Chosen(Settings.localeFrame), Chosen(Settings.wordsFrame)), Is.EqualTo(("Arabic", "German")));
        Assert.That(PlaceOf("back"), Is.GreaterThan(back));
        Assert.That(Settings.soundSlider.handle.Placement.Position.X,
            Is.LessThan(Settings.soundSlider.Placement.Position.X), "a full volume ends on the left");
        game.Click("English in localeFrame");
        Assert.That((PlaceOf("back"), Settings.soundSlider.handle.Placement.Position.X), Is.EqualTo((back, handle)));
        game.RunUntilSaved(() => game.Click("Spanish in localeFrame"));

        game.Crash();
        game.RunUntil(() => game.Shows("Nivel 1"));
        Assert.That(game.Shows("Bauernhof"), "the level's category is German");

        static float PlaceOf(string button) => Sight.CentreOf(Sight.FindButton(button)!).X;
    }

    [Test]
    public void Every_language_has_a_panel_with_a_flag()
    {
        using var game = OpenSettings();
        Assert.That(
            from panel in Settings.localeFrame.panels where panel.panelImage.Picture is not null select panel.Item.Name,
            Is.EqualTo(WSResourcesManager.config.localeLanguages));
        Assert.That(game.Shows("Vibration"), Is.False, "nothing here can vibrate");
    }

    [Test]
    public void One_bar_leads_between_captains_and_settings_and_back_to_the_map()
    {
        using var game = TestGame.StartInMenu();
        var felt = 0;
        using var feeling = Vibrations.Felt.Listen(_ => felt++);
        game.Click("portrait", "settingsTab");
        game.Run(1);
        Assert.That(InFront(), Is.EqualTo("SettingsWindow"));
        Assert.That(game.Shows("MainHud") || game.Shows("settingsButton") || game.Shows("playButton"), Is.False);

        game.Click("vibrationsToggle", "avatarsTab");
        game.Run(1);
        Assert.That((GameSave.VibrationsEnabled, felt, InFront()), Is.EqualTo((false, 0, "AvatarsWindow")));
        game.Click("vibrationsToggle in AvatarsWindow");
        Assert.That((GameSave.VibrationsEnabled, felt), Is.EqualTo((true, 1)));
        Assert.That(Settings.vibrationsToggle.IsChecked);

        game.Click("back");
        game.Run(1);
        Assert.That(InFront(), Is.EqualTo("SagaWindow"));
        Assert.That(game.Shows("MainHud") && game.Shows("settingsButton") && !game.Shows("SettingsHud"));

        game.Click("shop", "settingsButton");
        game.Run(1);
        Assert.That(InFront(), Is.EqualTo("SettingsWindow"));
        Settings.soundSlider.Value = 0;
        Assert.That(Core.Audio.GetVolume() == 0 && game.Shows("stroke"));
        game.Do("press Escape");
        game.Run(1);
        Assert.That(InFront(), Is.EqualTo("SagaWindow"));
        game.Click("portrait");
        game.Run(1);
        Assert.That(game.Shows("stroke"), "the captains' sliders are up, yet nothing is heard");
        Assert.That(game.Problems, Is.Empty);
    }

    [Test]
    public void Back_leads_to_the_map_from_whichever_tab(
        [Values("inventory", "shop")] string tab, [Values("settingsButton", "portrait")] string way)
    {
        using var game = TestGame.StartInMenu();
        foreach (var button in (string[])[$"{tab} in MainHud", way, "back in SettingsHud"])
        {
            game.Click(button);
            game.Run(1.5);
        }
        Assert.That((InFront(), game.Shows("MainHud")), Is.EqualTo(("SagaWindow", true)));
        Assert.That(game.Problems, Is.Empty);
    }

    [TestCase("settingsButton", "settingsButton", "SettingsWindow")]
    [TestCase("portrait", "settingsButton", "SettingsWindow")]
    [TestCase("settingsButton", "portrait", "AvatarsWindow")]
    [TestCase("portrait", "portrait", "AvatarsWindow")]
    public void A_click_counts_while_the_window_still_closes(string first, string second, string window)
    {
        using var game = TestGame.StartInMenu();
        MenuTabs.HideIntro();
        game.Run(1);
        foreach (var frames in new[] { 1, 8, 13, 20 })
        {
            game.Click(first);
            game.Run(1);
            game.Do("press Escape");
            game.RunFrames(frames);
            // A script's click would wait for the screen to be still.
            if (second == "portrait") Core.UI.GetWindow<TopHud>()!.PlayerProfileButton();
            else Core.UI.GetWindow<TopHud>()!.SettingsButton();
            game.Run(1.5);
            Assert.That((InFront(), game.Shows("SettingsHud")), Is.EqualTo((window, true)), $"after {frames} frames");
            game.Click("back");
            game.Run(1);
            Assert.That((InFront(), game.Shows("MainHud")), Is.EqualTo(("SagaWindow", true)), $"after {frames} frames");
        }
    }

    [Test]
    public void The_gear_counts_straight_after_a_tab(
        [Values("inventory", "shop")] string tab, [Values] bool isOverIntro)
    {
        using var game = TestGame.StartInMenu();
        foreach (var frames in new[] { 0, 2, 5, 9, 14, 20 })
        {
            if (isOverIntro) UIManager.SetActiveTab(UIManager.ActiveTab.Saga, false);
            else MenuTabs.HideIntro();
            game.Run(1);
            game.Click($"{tab} in MainHud");
            game.RunFrames(frames);
            Core.UI.GetWindow<TopHud>()!.SettingsButton();
            game.Run(1.5);
            Assert.That((InFront(), game.Shows("SettingsHud")), Is.EqualTo(("SettingsWindow", true)),
                $"after {frames} frames");
            game.Click("back");
            game.Run(1);
        }
        Assert.That(game.Problems, Is.Empty);
    }

    [Test]
    public void Progress_is_erased_only_after_a_question_and_the_next_start_is_a_first_one()
    {
        using var game = OpenSettings();
        var coins = game.Coins;
        Core.Store.AddCurrency(DefinedStrings.softCurrency, 77);
        game.Click("Clear progress", "Keep it all");
        game.Run(1);
        Assert.That((AppEvents.IsQuitRequested, game.Coins), Is.EqualTo((false, coins + 77)));

        game.Click("Clear progress", "Erase all");
        Assert.That(() =>
        {
            if (!AppEvents.IsQuitRequested) game.RunFrames(1);
            return AppEvents.IsQuitRequested;
        }, Is.True.After(RealTime.PatienceMilliseconds, 1));
        game.Restart();
        game.RunUntil(() => game.Shows("ChooseAvatarWindow"));
        Assert.That((game.Coins, AvatarsManager.ChosenAvatarId), Is.EqualTo((coins, "")));
        Assert.That(game.Problems, Is.Empty);
    }

    [Test]
    public void Only_a_build_for_testers_leads_to_test_mode_with_its_sign_ins_and_flags()
    {
        using var game = OpenSettings();
        Assert.That(game.Shows("testButtons") || game.Shows("accounts"), Is.False);
        game.Click("back");
        game.Run(1);
        WSResourcesManager.config.inAppBehaviour = GameConfig.InAppBehaviour.Unlimited;
        game.Click("settingsButton", "testModeToggle");
        Assert.That(AvatarsManager.OwnedAvatars, Has.Count.EqualTo(AvatarsManager.allAvatars.Count));
        Assert.That(WSResourcesManager.sagaConfig.lockedWorlds.Select(
            world => GameSave.CheckIsWorldUnlocked(world.worldID)), Is.Not.Empty.And.All.True);

        game.Do("drag from 540,1400 to 540,400 on screen");
        game.Run(1);
        game.Click("gamesButton", "socialButton");
        game.RunUntil(() => Settings.fbButtonLabel.LocalizedStringKey == "LabelFacebookLogout");
        Assert.That(Settings.gpgsButtonLabel.LocalizedStringKey, Is.EqualTo("labelGPGSLogout"));
        game.Click("socialButton");
        game.RunUntil(() => Settings.fbButtonLabel.LocalizedStringKey == "LabelFacebookLogin");

        game.Click("hudVisibleToggle", "countryButton", "ARG");
        game.Draw();
        Assert.That(game.Shows("Argentina"));
        game.Click("back");
        game.Run(1);
        Assert.That((InFront(), MainHud.Current.CanvasGroup.Alpha), Is.EqualTo(("SagaWindow", 0f)));
        Assert.That(game.Problems, Is.Empty);
    }

    [Test]
    public void The_language_chooser_sets_the_language_and_a_list_ticks_it()
    {
        using var game = OpenSettings();
        var chooser = Core.UI.GetOrLoadWindow<ChooseLanguageWindow>()!;
        chooser.Show();
        game.Click("German in languageSegment");
        game.Do("press Escape");
        Assert.That((Chosen(chooser.languageSegment), InFront()), Is.EqualTo(("German", "ChooseLanguageWindow")));
        Assert.That(new[] { "English", "German" }.Select(IsTicked), Is.EqualTo(new[] { false, true }));

        static bool IsTicked(string language)
        {
            var entry = new SceneItem(language) { IsActive = false };
            var mark = entry.Add<ActiveLanguage>();
            (mark.languageID, mark.tick) = (entry, new SceneItem("tick", entry));
            entry.IsActive = true;
            return mark.tick.GetActive();
        }
    }

    private static TestGame OpenSettings()
    {
        var game = TestGame.StartInMenu();
        game.Click("settingsButton");
        game.RunUntil(() => Settings.IsEnabled);
        return game;
    }

    private static string? InFront() => Core.UI.GetCurrentFocusedWindow()?.Key;

    private static string Chosen(SettingsLanguageSegment row) =>
        row.panels.Single(panel => panel.choosenSceneItem.IsChosen).Item.Name;
}
