using System.Globalization;
using System.Numerics;
using ExponeaEvents;
using Trelvane;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Tests;

/// <summary>Buying in the shop and in the small shop, with all that can be lacking.</summary>
public sealed class ShopRoadTests
{
    private TestGame game = null!;
    private IDisposable online = null!;

    private static ShopWindow Shop => Core.UI.GetWindow<ShopWindow>()!;

    private (int Coins, int Gems, int Hints) Purse => (game.Coins, (int)game.Figure("gems"), (int)game.Figure("hints"));

    [SetUp]
    public void SetUp() => (online, game) = (Network.Replace(() => true), TestGame.StartInMenu());

    [TearDown]
    public void TearDown()
    {
        game.Dispose();
        online.Dispose();
    }

    [Test]
    public void Every_currency_is_sold_for_its_price_and_a_double_click_buys_once()
    {
        Give(coins: 30_000, gems: 120);
        Open();
        game.Draw();
        foreach (var (segment, goods) in new[] { ("Coins", "coins"), ("Gems", "gems"), ("Hints", "hints") })
        {
            game.Click($"{segment} in ShopHud");
            game.RunUntil(() => Shop.selectedEntry == segment);
            for (var grade = 0; grade < 3; grade++)
            {
                game.Click($"{goods}_0{grade}");
                TestGame.Tap(Sight.CentreOf(Sight.FindButton($"{goods}_0{grade}")!));
            }
        }
        game.Draw();
        Assert.That(Purse, Is.EqualTo((30_000 + 12_000 - 22_000 - 3150, 85, 78)));
        game.RunUntil(() => game.Shows("16,850") && game.Shows("85") && game.Shows("78"));
        Assert.That((MonetizationStatistics.CoinsFromIAPs, MonetizationStatistics.GemsFromIAPs),
            Is.EqualTo((12_000, 85)));
        game.Do("press Escape");
        game.RunUntil(() => !game.Shows("ShopWindow") && !game.Shows("ShopHud"));
    }

    [Test]
    public void Goods_that_a_drag_has_pulled_under_the_awning_are_not_bought()
    {
        Open("Coins");
        game.Run(1);
        var goods = Sight.CentreOf(Sight.FindButton("coins_00")!);
        var awning = new Vector2(goods.X, Screen.Height - 210);
        game.Carry([goods, awning], InputKind.PointerReleased, restFrames: 30);
        game.Do("press Enter");
        game.Do("press Space");
        game.Drag(awning);
        game.Run(1);
        Assert.That(Sight.CentreOf(Sight.FindButton("coins_00")!).Y, Is.EqualTo(awning.Y).Within(60));
        Assert.That((Purse, game.Shows("MessageDialog")), Is.EqualTo(((500, 10, 3), false)));
    }

    [Test]
    public void Every_container_is_sold_after_a_question_and_the_player_is_back_in_the_shop()
    {
        Give(coins: 9500, gems: 0);
        Open();
        game.Click("booster_00", "Later");
        game.Run(0.6);
        Assert.That(Purse, Is.EqualTo((9500, 0, 3)));
        foreach (var (id, coins, gems) in new[]
            { ("booster_00", 1000, 0), ("booster_01", 2500, 0), ("booster_02", 6000, 0),
              ("chest_00", 0, 10), ("chest_01", 0, 20), ("chest_02", 0, 40) })
        {
            Give(coins, gems);
            game.Click(id);
            game.RunUntil(() => game.Shows("Buy this?"));
            Assert.That(Core.UI.GetWindow<MessageDialogWindowExtension>()!.Item.GetAll<DriftingWord>().Single()
                .goods is { Picture: not null, Item.IsActiveInTree: true }, id);
            game.Click("Buy");
            Assert.That((Purse.Coins, Purse.Gems), Is.EqualTo((0, 0)), id);
            game.RunUntil(() => !game.Shows("MessageDialog"));
            Assert.That(game.Shows("ShopHud"), Is.False, "the shop's bar lies over the pier");
            game.RunUntil(() => game.Shows("Haul it in"));
            var hintsBefore = Purse.Hints;
            game.Run(1);
            var shown = Sight.Texts.Select(Sight.Read).Where(text => text.StartsWith('+'))
                .Sum(text => int.Parse(text, NumberStyles.Number, CultureInfo.InvariantCulture));
            game.Click("acceptButton");
            game.RunUntil(() => !game.Shows("OpenChestWindow") && game.Shows("ShopHud"));
            Assert.That(Purse.Coins + Purse.Gems + Purse.Hints - hintsBefore, Is.EqualTo(shown), id);
        }
        Assert.That(PlayerCards.AvailableCardsCount, Is.AtLeast(3));
        Assert.That(game.Problems, Is.Empty);
    }

    [TestCase("Boosters", "booster_00", "Not enough coins", "Coins")]
    [TestCase("Chests", "chest_01", "Not enough gems", "Gems")]
    [TestCase("Coins", "coins_01", "Not enough gems", "Gems")]
    [TestCase("Hints", "hints_01", "Not enough coins", "Coins")]
    public void What_is_too_dear_leads_to_the_missing_currency(string from, string goods, string told, string to)
    {
        Open(from);
        Assert.That(Shop.selectedEntry, Is.EqualTo(from));
        game.Click(goods);
        game.RunUntil(() => game.Shows(told));
        game.Click("Got it");
        game.Run(1);
        Assert.That((Shop.selectedEntry, Purse), Is.EqualTo((to, (500, 10, 3))));
    }

    [Test]
    public void The_shop_opens_at_the_segment_that_a_question_led_to()
    {
        var shop = Core.UI.GetOrLoadWindow<ShopWindow>()!;
        (shop.disableUnvisibleSegments, shop.maxVisiblePos) = (true, 1000);
        WordsearchUtil.ShowMessageBox("notEnoughGems", _ =>
        {
            shop.Show();
            shop.ScrollToSegment("Hints", isScrollAnimated: true);
        });
        game.Click("Got it");
        game.Run(1.5);
        // Four segments of 430, each with 38 below it.
        Assert.That(shop.contentTransform.Placement.AnchoredPosition.Y, Is.EqualTo(1872).Within(0.5));
        Assert.That(shop.Item.GetAll<ShopSegmentPanel>().Select(panel => panel.segment.name),
            Is.EqualTo(new[] { "Gems", "Hints" }));
    }

    [Test]
    public void The_free_chest_opens_after_its_day_and_a_video_pays_meanwhile()
    {
        Open();
        game.Click("video_for_coin");
        game.RunUntil(() => game.Coins == 510 && game.Shows("23:59:5"));
        using var almostTomorrow = game.RestartLater(86_400 - 15);
        game.RunUntil(() => game.Shows("Play"));
        Open();
        game.RunUntil(() => game.Shows("It has drifted in!"), seconds: 20);
        using (Network.Replace(() => false))
            game.RunUntil(() => game.Shows("No connection"));
        game.RunUntil(() => game.Shows("It has drifted in!"));
        game.Click("chest_timed", "acceptButton");
        game.RunUntil(() => !game.Shows("OpenChestWindow") && game.Shows("Free in"));
        Assert.That(game.Coins, Is.InRange(510 + 600, 510 + 2600));
    }

    [Test]
    public void The_small_shop_holds_a_round_and_leaves_it_as_it_was()
    {
        BeginRound();
        Give(coins: 1500, gems: 5);
        CoinsShopWindow.OpenFor("Soft");
        game.Click("chest_00", "Got it");
        game.RunUntil(() => game.Shows("gems_00") && !game.Shows("chest_00"));
        game.Draw();
        Assert.That(
            Core.UI.GetWindow<TopHud>()!.Item.GetAll<Control>().Where(button => button.IsInteractable), Is.Empty);
        Assert.That(GameManager.IsPlaying, Is.False);
        game.Click("gems_00");
        game.RunUntil(
            () => GameManager.IsPlaying && !game.Shows("TopHud") && !game.Shows("CoinsShopWindow"), seconds: 1);

        CoinsShopWindow.OpenFor("Soft");
        game.Click("chest_00", "Buy");
        game.RunUntil(() => GameManager.IsPlaying && !game.Shows("CoinsShopWindow") && !game.Shows("MessageDialog"));
        Assert.That(Purse, Is.EqualTo((0, 0, 3)));
        foreach (var word in game.HiddenWords()) game.DragAcross(word);
        game.RunUntil(() => game.Shows("Continue"));
        game.Click("Continue", "acceptButton");
        game.RunUntil(() => game.Shows("Level 2") && game.Shows("Play"), seconds: 20);
        Assert.That(game.Coins, Is.AtLeast(150 + 300));
    }

    [Test]
    public void A_chest_of_the_small_shop_opens_in_the_menu_and_the_map_is_back()
    {
        game.Click("close in LevelInfoWindow", "nextWorld", "unlockWorld", "chest_00", "Buy", "acceptButton");
        game.RunUntil(() => !game.Shows("OpenChestWindow"));
        Assert.That((Purse.Coins > 500, Purse.Gems, game.Shows("CoinsShopWindow")), Is.EqualTo((true, 0, false)));
        game.Click("previousWorld");
    }

    [Test]
    public void A_round_goes_on_only_when_both_the_small_shop_and_a_question_are_gone([Values] bool isShopFirstGone)
    {
        BeginRound();
        GameManager.Instance.PauseGame();
        CoinsShopWindow.OpenFor("Soft");
        game.Run(1);
        Action[] ends = [GameManager.Instance.ResumeGame, () => Core.UI.GetWindow<CoinsShopWindow>()?.Hide()];
        var isPlaying = new List<bool>();
        foreach (var end in isShopFirstGone ? ends.Reverse() : ends)
        {
            end();
            game.Run(1);
            isPlaying.Add(GameManager.IsPlaying);
        }
        Assert.That(isPlaying, Is.EqualTo(new[] { false, true }));
    }

    [TestCase(false, 4, null)]
    [TestCase(true, 3, 1)]
    public void A_video_pays_a_hint_which_a_running_round_uses_at_once(bool isInRound, int hints, int? used)
    {
        if (isInRound) BeginRound();
        var shop = Core.UI.GetOrLoadWindow<CoinsShopWindow>()!;
        shop.SetHintsSegment();
        shop.Show();
        game.RunUntil(() => game.Shows("hints_00") && !game.Shows("coins_00"));
        game.Click("video_for_hint");
        game.Run(4);
        Assert.That((Purse.Hints, GameManager.Instance.currentScenario?.GameResults.hintsUsed),
            Is.EqualTo((hints, used)));
    }

    [Test]
    public void A_segment_can_put_its_goods_away_and_a_special_offer_is_reported()
    {
        Open("Coins");
        Shop.Item.GetAll<ShopSegmentPanel>().Single(panel => panel.segment.name == "Coins").DeactivateElements();
        Assert.That((game.Shows("coins_00"), game.Shows("gems_00")), Is.EqualTo((false, true)));
        Core.UI.GetWindow<ShopHud>()!.ScrollToSpecialOffer();
        Assert.That(game.Problems, Has.Count.EqualTo(1));
    }

    [Test]
    public void Hints_that_are_sold_as_an_item_are_asked_about_and_added_without_an_opening()
    {
        var pack = WSResourcesManager.shopConfig.segments.Single(segment => segment.name == "Hints").items[0];
        (pack.itemType, pack.itemID) = (ShopItem.ItemType.Item, "hint_pack");
        Open("Hints");
        game.Click("hints_00", "Buy");
        game.Run(1);
        Assert.That((Purse, game.Shows("OpenChestWindow")), Is.EqualTo(((250, 10, 8), false)));
    }

    [Test]
    public void The_video_is_back_when_the_network_is()
    {
        using (Network.Replace(() => false))
        {
            Open();
            Assert.That(Shop.watchAdPanel.itemCountLabel!.Text, Is.EqualTo("Back soon"));
        }
        game.Click("video_for_coin");
        game.RunUntil(() => game.Coins == 510);
    }

    [Test]
    public void A_price_shows_its_fraction_which_is_not_taken()
    {
        WSResourcesManager.shopConfig.segments.Single(segment => segment.name == "Hints").items[0].cost = 120.25f;
        Open("Hints");
        Assert.That(game.Shows("120.25"));
        game.Click("hints_00");
        Assert.That(game.Coins, Is.EqualTo(380));
    }

    [Test]
    public void The_small_shop_forgets_the_hints_of_a_round()
    {
        BeginRound();
        var shop = Core.UI.GetOrLoadWindow<CoinsShopWindow>()!;
        shop.SetHintsSegment();
        shop.Show();
        game.Click("close in CoinsShopWindow");
        game.RunUntil(() => !game.Shows("CoinsShopWindow"));
        shop.Show();
        game.RunUntil(() => game.Shows("coins_00"));
        Assert.That((shop.isHintsVisible, game.Shows("hints_00")), Is.EqualTo((false, false)));
    }

    [Test]
    public void A_container_that_was_set_aside_opens_when_its_window_is_shown_by_key()
    {
        var chest = new Wordtug.Progression.RewardsContainer("chest_00", "shop");
        Core.UI.GetOrLoadWindow<OpenChestWindow>();
        OpenChestWindow.rewardsContainerToOpen = chest;
        Core.UI.ShowWindow("openChest");
        game.Click("acceptButton");
        Assert.That(OpenChestWindow.rewardsContainerToOpen, Is.SameAs(chest));
        game.RunUntil(() => !game.Shows("OpenChestWindow"));
        game.Run(0.5);
        Assert.That((OpenChestWindow.rewardsContainerToOpen is null, game.Coins > 500), Is.EqualTo((true, true)));
    }

    private void Open(string? segment = null)
    {
        ShopWindow.Open(segment);
        game.RunUntil(() => Shop is { IsVisible: true, IsInTransition: false });
    }

    private void BeginRound()
    {
        game.Click("Play");
        game.RunUntil(() => game.HiddenWords().Count > 0);
    }

    private static void Give(int coins, int gems)
    {
        Core.Store.SetCurrencyCount("Soft", coins);
        Core.Store.SetCurrencyCount("Hard", gems);
    }
}
