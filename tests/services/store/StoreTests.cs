/*
 * Follows balances and items through restarts, crashes and changes of configuration, using the
 * store of a running game. Tests of older saves delete the present properties and write the old
 * one by hand, then restart so that the store has to convert it. The others change the
 * configuration in mid-game or listen to store events and compare the exact order.
 */
using Trelvane;
using Trelvane.Store;

namespace Wordtug.Tests.Services;

/// <summary>Coins, gems and hints, from one start of the game to the next.</summary>
public sealed class StoreTests
{
    private static IStoreService Store => Core.Store;

    [Test]
    public void A_new_player_may_spend_the_first_coins_and_stays_without_them()
    {
        using var game = TestGame.Start();
        Assert.That(Store.GetCurrencyCount("Soft"), Is.EqualTo(500));
        Assert.That(Store.TryReduceCurrency("Soft", 501), Is.False);
        // Spending everything leaves a saved zero, which must not be mistaken for a new player and
        // filled up to 500 again.
        game.RunUntilSaved(() => Assert.That(Store.TryReduceCurrency("Soft", 500)));
        game.Crash();
        Assert.That(Store.GetCurrencyCount("Soft"), Is.Zero);
    }

    [Test]
    public void What_was_never_touched_follows_the_configuration()
    {
        using var game = TestGame.Start();
        Store.AddCurrency("Hard", 5);
        ConfigTools.ApplyPatch("""
            {"storeConfig": {"currencies": {"0": {"initialAmount": 700}, "1": {"initialAmount": 700}}}}
            """, persist: false);
        // Adding 5 to the initial 10 made the gems the player's own, so they stay at 15 while the
        // untouched coins move to 700.
        Assert.That((Store.GetCurrencyCount("Soft"), Store.GetCurrencyCount("Hard")), Is.EqualTo((700, 15)));
    }

    [Test]
    public void Coins_from_before_balances_grew_are_kept_for_good()
    {
        using var game = TestGame.Start();
        foreach (var key in new[] { "SoftLongCount", "Soft_WasUsed" }) Core.Data.DeleteProperty(key);
        Core.Data.GetProperty<int>("SoftCount").Value = 250;
        game.Restart();
        // The first restart converts the old value and removes its key. The second must find the
        // converted balance; had it not been kept as used, the initial 500 would return.
        game.Restart();
        Assert.That(Store.GetCurrencyCount("Soft"), Is.EqualTo(250));
        Assert.That(Core.Data.ContainsPropertyKey("SoftCount"), Is.False);
    }

    [Test]
    public void An_old_balance_is_kept_when_the_save_comes_after_the_store()
    {
        using var game = TestGame.Start();
        foreach (var key in new[] { "SoftLongCount", "Soft_WasUsed" }) Core.Data.DeleteProperty(key);
        Core.Data.GetProperty<int>("SoftCount").Value = 250;
        // The container is not loaded by itself, so the store starts without it and shows the
        // initial 500. Loading it later must convert the old balance and announce the change once.
        ConfigTools.ApplyPatch("""
            {"data": {"dataContainers": {"0": {"initializeAutomatically": false}}}}
            """, persist: true);
        game.Restart();
        Assert.That(Store.GetCurrencyCount("Soft"), Is.EqualTo(500));
        List<long> heard = [];
        Store.CurrencyCountChanged += (_, count) => heard.Add(count);
        Core.Data.InitializeDataContainer("Local");
        game.RunUntil(() => Core.Data.IsContainerInitialized("Local"));
        Assert.That(heard, Is.EqualTo(new[] { 250 }));
        Assert.That((Store.GetCurrencyCount("Soft"), Core.Data.ContainsPropertyKey("SoftCount")),
            Is.EqualTo((250, false)));
    }

    [Test]
    public void An_old_balance_that_turns_up_does_not_replace_a_newer_one()
    {
        using var game = TestGame.Start();
        Store.SetCurrencyCount("Soft", 900);
        Core.Data.GetProperty<int>("SoftCount").Value = 250;
        game.Restart();
        // The present balance wins, and the old key is removed all the same, so it cannot turn up
        // again at a later start.
        Assert.That(
            (Store.GetCurrencyCount("Soft"), Core.Data.ContainsPropertyKey("SoftCount")), Is.EqualTo((900, false)));
    }

    [Test]
    public void Watchers_hear_of_each_new_balance_and_one_that_fails_ends_only_that_event()
    {
        using var game = TestGame.Start();
        List<string> heard = [];
        Store.CurrencyCountChanged += (currency, count) => heard.Add($"{currency} {count}");
        Store.CurrencyCountChanged += (_, _) => throw new InvalidOperationException("on purpose");
        Store.CurrencyCountChanged += (_, _) => heard.Add("after the failure");
        Store.CurrencyCountChangedFrom += (currency, count, previous) => heard.Add($"{currency} {previous}-{count}");
        Store.AddCurrency("hint", 2);
        Store.AddCurrency("hint", 0);
        // An exception ends the call of a multicast delegate, so the third watcher hears nothing,
        // yet the second event is still raised. Adding zero changes no balance and raises neither.
        Assert.That(heard, Is.EqualTo(new[] { "hint 5", "hint 3-5" }));
        Store.AddCurrency("shells", 2);
        // An unknown currency is not created by adding to it; -1 tells it apart from an empty
        // balance.
        Assert.That(Store.GetCurrencyCount("shells"), Is.EqualTo(-1));
    }

    [Test]
    public void Items_have_a_price_in_the_currencies_that_buy_them()
    {
        using var game = TestGame.Start();
        ConfigTools.ApplyPatch("""
            {"storeConfig": {"storeItems": [{"itemID": "chest", "isConsumable": true, "initialAmount": 2,
              "itemsCurrencyCosts": [{"cost": 250, "currencyID": "Soft"}]}]}}
            """, persist: false);
        Assert.That(Store.GetItemCount("chest"), Is.EqualTo(2));
        // Owning two from the initial amount does not count as a purchase.
        Assert.That(Store.IsItemPurchased("chest"), Is.False);
        Assert.That(Store.GetItemFormattedPrice("chest", "Soft"), Is.EqualTo("250"));
        Assert.That(Store.GetItemFormattedPrice("chest", "shells"), Is.EqualTo("N/A"));
        Assert.That(Store.GetItemCurrencyCost("chest", "Hard"), Is.EqualTo(-1));
    }

    [Test]
    public void Items_are_prepared_once_at_a_time()
    {
        using var game = TestGame.Start();
        List<string> heard = [];
        Assert.That(Store.State, Is.EqualTo(StoreState.Idle));
        Store.StoreInitializationStarted += () => Store.InitializeItems(isDone => heard.Add($"again: {isDone}"));
        Store.StoreInitializationSuccess += () => heard.Add("succeeded");
        Store.InitializeItems(isDone => heard.Add($"{isDone}"));
        // The inner call arrives while the outer one is at work and is refused at once with false.
        // The outer callback runs before the success event, and all of it happens without a frame
        // passing.
        Assert.That(heard, Is.EqualTo(new[] { "again: False", "True", "succeeded" }));
    }
}
