/*
 * Places the chest slots and the chest offer into the menu by hand and plays them by clicks. The
 * chests live in the static ChestsManager and the balances in the store, so the tests set those up
 * and check them together with what the panels and windows show. Network is replaced where the
 * slots are tested, and game time is run forward to let a chest hatch.
 */
using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests.Progression;

/// <summary>
/// The bar of chest slots with its hatch window, and the booster that is sold as an item of the store.
/// </summary>
public sealed class SlotTests
{
    [Test]
    public void One_chest_hatches_with_a_video_s_help_while_the_other_costs_its_full_price()
    {
        using var online = Network.Replace(() => true);
        using var game = TestGame.StartInMenu();
        var bar = Place("Blueprints/ChestSlots").Get<ChestSlotManager>()!;
        bar.SetPanels();
        // 1810 seconds are 30 minutes and 10 seconds, so the clock reads 0:30:0 about ten seconds
        // after its start.
        ChestsManager.AddChest(new Chest("chest_00", "test") { hatchingTime = 1810 });
        ChestsManager.AddChest(new Chest("chest_02", "test"));
        bar.StopAnimation();
        bar.EnableChestPanels(false);
        // Four times false: the bar has four slots, and the empty ones are switched off too.
        Assert.That(bar.Item.GetAll<Control>().Select(slot => slot.Interactable), Is.EqualTo(new bool[4]));
        bar.EnableChestPanels(true);
        game.Click("chestSlot0", "Start the clock");
        game.RunUntil(() => game.Shows("Open now") && game.Shows("0:30:0"));
        game.Draw();
        game.Click("close", "chestSlot1", "Open now");
        // The price of 20 is above the 10 gems held, so the click opens nothing and both chests
        // stay.
        Assert.That((game.Shows("20"), game.Figure("gems"), ChestsManager.ChestsAmount), Is.EqualTo((true, 10, 2)));
        game.Click("close", "chestSlot0", "Watch");
        // About half an hour is still left, so only the video can have the chest ready within 15
        // seconds.
        game.RunUntil(() => !game.Shows("HatchChestWindow") && game.Shows("Open"), seconds: 15);
        game.Click("chestSlot0", "acceptButton");
        game.RunUntil(() => !game.Shows("OpenChestWindow"));

        Core.Store.SetCurrencyCount("Hard", 20);
        game.Click("chestSlot1", "Start the clock", "Open now", "acceptButton");
        Assert.That((game.Figure("gems"), ChestsManager.ChestsAmount), Is.EqualTo((0, 0)));
    }

    [Test]
    public void A_slot_s_clock_stands_while_it_is_stopped_and_closes_the_hatch_window_when_it_has_run_out()
    {
        using var online = Network.Replace(() => true);
        using var game = TestGame.StartInMenu();
        var bar = Place("Blueprints/ChestSlots").Get<ChestSlotManager>()!;
        ChestsManager.AddChest(new Chest("chest_00", "test") { hatchingTime = 8 });
        ChestsManager.AddChest(new Chest("chest_02", "test"));
        ChestsManager.Chests[0]!.StartHatching();
        bar.SetPanels();
        var panel = bar.Item.GetAll<ChestPanel>().First();
        panel.StopTimer();
        var stopped = panel.padlockTimer.Value;
        // This opens the window of the second chest, yet it is the first one's clock that closes
        // it below.
        game.Click("chestSlot1");
        game.Run(3);
        Assert.That((panel.padlockTimer.Value, game.Shows("HatchChestWindow")), Is.EqualTo((stopped, true)));
        panel.SetTimer();
        game.RunUntil(() => !game.Shows("HatchChestWindow") && panel.glow.IsActive);
    }

    [Test]
    public void A_booster_of_the_store_is_bought_held_and_opened()
    {
        using var game = TestGame.StartInMenu();
        ConfigTools.ApplyPatch("""
            {"storeConfig": {"storeItems": [{"itemID": "booster_00", "isConsumable": true,
              "itemsCurrencyCosts": [{"cost": 300, "currencyID": "Soft"}]}]}}
            """, persist: false);
        Place("Blueprints/ChestOffer");
        game.Click("ChestOffer", "Buy");
        game.RunUntil(() => game.Shows("x1"));
        game.Click("ChestOffer", "acceptButton");
        game.RunUntil(() => !game.Shows("OpenChestWindow"));
        // 500 coins at the start less the patched price of 300.
        Assert.That((game.Coins, game.Shows("x1")), Is.EqualTo((200, false)));
        // The 200 coins left no longer cover 300, so the offer leads to the coins of the shop.
        game.Click("ChestOffer", "Got it");
        game.RunUntil(() => Core.UI.GetWindow<ShopWindow>()?.selectedEntry == "Coins");
    }

    private static SceneItem Place(string blueprint) =>
        Blueprints.Build(blueprint, Core.UI.GetWindow<LevelInfoWindow>()!.Item)!;
}
