using Trelvane;
using Trelvane.UI;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Tutorials;

namespace Wordtug.Tests.Content;

/// <summary>Every blueprint, and all that the menu writes into them, can be read in every language.</summary>
[TestFixtureSource(typeof(TextsTests), nameof(TextsTests.Languages))]
public sealed class ProofreadingTests(string language) : Proofreading(language)
{
    // Title, text and buttons.
    private static readonly string[] dialogs =
    [
        "ExitTitle ExitMessage Yes CancelText",
        "ExitTitle ExitUnsavedMessage Yes CancelText",
        "PauseTitle PauseWarning ExitLabel Resume",
        "PauseTitle EndlessLeaveWarning ExitLabel Resume",
        "PauseTitle DuelPauseWarning ExitLabel Resume",
        "ExitTitle DuelLeaveWarning ExitLabel Resume",
        "ClearProgressTitle ClearProgressText ClearProgressConfirm ClearProgressKeep",
        "WarningLabel TutorialSkipWarning Skip PauseStay",
        "WarningLabel videoAdIsCurrentlyUnavailable ok",
        "WarningLabel videoAdWasCanceled ok",
        "oopsieMessage notEnoughCoinsForPower okText",
        "oopsieMessage notEnoughGems okText",
        "SaveDamagedTitle SaveDamagedText SaveDamagedRestart QuitLabel",
        "SaveUnreadableTitle SaveUnreadableText QuitLabel",
        "SaveFailedTitle SaveFailedDiskFull okText",
        "SaveFailedTitle SaveFailedProtected okText",
        "SaveFailedTitle SaveFailedText okText",
    ];

    private static List<Card> Cards => CardsManager.cardsConfig.cards;

    private static IEnumerable<PlayerCard> CardsAtEveryLevel =>
        from card in Cards
        from level in Enumerable.Range(0, CardsManager.cardsConfig.maximumLevel + 1)
        select new PlayerCard(card.ID, level, CardsManager.GetCardsNeededToLevelUp(level), isAvailable: true);

    [Test]
    public void Every_blueprint()
    {
        var isWhole = Resources.BlueprintPaths.ToLookup(path => path.Split('/')[0] is "Windows" or "UI" or "Scenes");
        proofs.Read(isWhole[true], proofs.Open);
        proofs.Open("Controls/Sea");
        proofs.Read(isWhole[false], proofs.Replace);
    }

    [Test]
    public void Every_card_at_every_level()
    {
        var closeUp = proofs.Open<ZoomWildCardWindow>("Windows/ZoomWildCardWindow");
        proofs.Read(Cards, card => closeUp.Show(new CardTemp(card, null)));
        proofs.Read(CardsAtEveryLevel, card => closeUp.Show(Own(card)));
        var popUp = proofs.Open<CardInfoWindow>("Windows/CardInfoWindow");
        proofs.Read(CardsAtEveryLevel, popUp.SetCardInfo);
        proofs.Read(StoryPathConfig.Instance.nodes.SelectMany(node => node.level.Obstacles), popUp.SetBossCard);
        var panel = proofs.Open<CardPanel>("Blueprints/CardPanel");
        panel.isSelected = true;
        proofs.Read(CardsAtEveryLevel.Where(card => card.IsCardMaximized || card.Level == 0),
            card => panel.DisplayValue(Own(card)));
    }

    [Test]
    public void Every_reward()
    {
        var window = proofs.Open<OpenChestWindow>("Windows/OpenChestWindow");
        window.acceptButton.Item.IsActive = true;
        ChestReward[] rewards =
        [
            .. Cards.Select(card => new ChestReward(card, 100)),
            .. (WSResourcesManager.storeConfig.currencies ?? []).Select(currency =>
                new ChestReward(ChestReward.Type.Currency, currency.currencyID, 25_000, Rarity.Normal)),
            .. Enum.GetValues<Rarity>().Select(rarity => new ChestReward(ChestReward.Type.Avatar, "", 1, rarity)),
        ];
        proofs.Read(rewards, reward =>
        {
            foreach (var old in window.Item.GetAll<ChestRewardPanel>().ToArray()) old.Item.Destroy();
            var panel = Blueprints.Clone(window.rewardPanel.Item, window.slots[0]).Get<ChestRewardPanel>()!;
            panel.Init(0, reward, window.slots[0]);
            panel.ShowAnimation(delay: 0);
            panel.StopAllRoutines();   // the sample is not paid: no player has so many gems
        });
    }

    [Test]
    public void All_that_the_owl_says()
    {
        var owl = proofs.Open<TutorialHUD>("Windows/TutorialHUD");
        proofs.Read(TextsTests.KeysLike("^Tutorial(?!Locale|SkipWarning)"),
            key => owl.Show(key, showBackground: false, showNext: true));
        proofs.Read(TextsTests.KeysLike("^Preview(?!Label)"),
            key => owl.Show(key, showBackground: false, showNext: true, isLastStep: true, card: Cards[0]));
    }

    [Test]
    public void Every_dialog()
    {
        var dialog = proofs.Open<MessageDialogWindow>("UI/PredefinedWindows/MessageDialog");
        proofs.Read(dialogs.Select(keys => keys.Split(' ')), keys =>
        {
            dialog.Show(keys[0], keys[1], keys[2..]);
            dialog.Press(0);
        });
        var purchases =
            from question in TextsTests.KeysLike("^ConfirmPurchase(?!Title)")
            from goods in TextsTests.KeysLike(@"^(chest_\d+Name|booster_\d+)$")
            select (question, goods);
        dialog.title.SetText("ConfirmPurchaseTitle");
        proofs.Read(purchases, one => dialog.message.SetText(
            one.question, Core.Locale.GetString(one.goods), "25000", Core.Locale.GetString("SoftCounted")));
    }

    [Test]
    public void Every_tab_when_it_is_chosen()
    {
        var menu = proofs.Open<MainHud>("Windows/MainHud");
        proofs.Read(Enum.GetValues<MainHud.ActiveButton>(), menu.SetActiveTab);
        proofs.Open<SettingsHud>("Windows/SettingsHud").SetActiveTab(SettingsHud.ActiveButton.Avatars);
        proofs.Read();
        proofs.Open<WildCardChooseBoard>("Windows/WildCardChooseBoard").emptyNote.IsActive = true;
        proofs.Read();
    }

    [Test]
    public void The_rows_of_testers_signed_in_and_out()
    {
        var settings = proofs.Open<SettingsWindow>("Windows/SettingsWindow");
        settings.testButtons.IsActive = true;
        settings.TestModeToggle(true);
        proofs.Read();
        settings.gpgsButtonLabel.SetText("labelGPGSLogout");
        settings.fbButtonLabel.SetText("LabelFacebookLogout");
        proofs.Read();
    }

    [Test]
    public void The_welcome_once_a_captain_is_chosen()
    {
        var welcome = proofs.Open<ChooseAvatarWindow>("Windows/ChooseAvatarWindow");
        welcome.advice.IsActive = false;
        welcome.answer.IsActive = welcome.confirmButton.Item.IsActive = true;
        proofs.Read();
    }

    [Test]
    public void All_that_keeps_a_player_from_a_mode()
    {
        var offer = proofs.Open<UnlockModeWindow>("Windows/UnlockModeWindow");
        proofs.Read([MainMode.Endless, MainMode.Multiplayer], UnlockModeWindow.Show);
        offer.levelLabel.SetText("MoreLevel");
        proofs.Read();
        proofs.Open("Windows/CheckConnectionWindow");
        proofs.Read([true, false], CheckConnectionWindow.Show);
    }

    [Test]
    public void Every_country_in_the_list_of_flags()
    {
        var window = proofs.Open<FlagWindow>("Windows/FlagWindow");
        window.disableUnvisibleSegments = false;
        foreach (var letter in window.contentTransform.GetAll<FlagSegmentPanel>(alsoInactive: true))
            letter.Enable(true);
        proofs.Read();
    }

    [Test]
    public void Every_world_on_its_sign()
    {
        var sign = proofs.Open<MapPanel>("Blueprints/MapPanel");
        proofs.Read(StoryPathConfig.Instance.worldIDs.Index(),
            world => sign.DisplayValue(
                new MapLevel(world.Item, ColorsManager.GetMapColorSetup(world.Item), world.Index)));
    }

    [Test]
    public void Every_locked_world_with_its_fee_and_its_gate()
    {
        var map = proofs.Open<SagaWindow>("Windows/SagaWindow");
        var tolls = SagaTweaker.config.lockedWorlds;
        proofs.Read(tolls, toll =>
        {
            map.lockedWorldSceneItem.SetLockedStateWorld(toll);
            map.lockedWorldSceneItem.unlockWorldButton.IsActive = map.starsCounter.Item.IsActive = true;
            map.starsCounter.UpdateCounter(toll.worldID);
        });
        map.starsCounter.AddStar(StoryPathConfig.Instance.CountAllStarsOnMap(tolls[^1].worldID));
        proofs.Read();

        var intro = proofs.Open<LevelInfoWindow>("Windows/LevelInfoWindow");
        var boss = StoryPathConfig.Instance.nodes[^1];
        intro.SetLevelInfo(boss.identifier, LevelInfoWindow.State.Intro);
        intro.bossParent.starsCounter.Item.IsActive = true;
        intro.bossParent.starsCounter.UpdateCounter(boss.worldID);
        intro.bossParent.OfferUnlocking(boss);
        proofs.Read();
    }

    [Test]
    public void Every_page_of_how_to_play()
    {
        var window = proofs.Open<UniversalTutorialWindow>("Windows/UniversalTutorialWindow");
        proofs.Read(Enumerable.Range(0, window.chooseButtons.Count), window.SelectFrame);
    }

    [Test]
    public void The_purse_of_a_rich_player()
    {
        proofs.Open("Windows/TopHud");
        Core.Store.AddCurrency(DefinedStrings.softCurrency, 999_999);
        Core.Store.AddCurrency(DefinedStrings.hardCurrency, 9_000);
        proofs.Read();
    }

    private static CardTemp Own(PlayerCard card)
    {
        if (!PlayerCards.IsCardAvailable(card.cardID)) PlayerCards.UnlockCard(card.cardID);
        var owned = PlayerCards.GetCard(card.cardID)!;
        (owned.Level, owned.CardsCollected) = (card.Level, card.CardsCollected);
        return new CardTemp(card.Card!, null);
    }
}
