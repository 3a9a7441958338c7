/*
 * Plays purchases through the store of a running game, with a catalogue of its own. Start saves
 * that catalogue as a configuration patch, restarts the game and writes each store event as text
 * into one shared list. Most tests compare that list as a whole, so an extra, missing or reordered
 * event fails them. Patch changes the catalogue during the game by inserting text behind a known
 * piece of it.
 */
using OstrelStore;
using Trelvane;
using Trelvane.Store;

namespace Wordtug.Tests.Services;

/// <summary>Items of the store: bought, bundled, unlocked and used up.</summary>
public sealed class PurchaseTests
{
    private const string Pack = "OstrelStore.Bindings.CurrencyPackItemBinding";
    /// <summary>
    /// An anchor for Patch that must match the catalogue letter for letter, or the replacement
    /// changes nothing. It ends in a comma, so whatever is inserted behind it must end in one too.
    /// </summary>
    private const string InChest = """{"itemID": "chest", "isConsumable": true,""";

    /// <summary>
    /// With two dollar signs a single brace is plain JSON and a double one marks an inserted value.
    /// That is why neighbouring closing braces are kept apart by a space. Prices are set against
    /// the 500 Soft and 10 Hard of a new player.
    /// </summary>
    private const string Catalogue = $$"""
        {"storeConfig": {
          "currencies": {"3": {"currencyID": "miles"} },
          "storeItems": [
            {"itemID": "chest", "isConsumable": true, "itemsCurrencyCosts": [{"cost": 100, "currencyID": "Soft"}]},
            {"itemID": "flag", "itemsCurrencyCosts": [{"cost": 500, "currencyID": "miles"}]},
            {"itemID": "bundle", "itemsCurrencyCosts": [{"cost": 200, "currencyID": "Soft"}],
             "dependentItems": [{"itemID": "chest", "itemCount": 2}, {"itemID": "flag"}]},
            {"itemID": "crown", "itemsCurrencyCosts": [{"cost": 700, "currencyID": "Hard"}]},
            {"itemID": "large", "isConsumable": true, "bindingClassName": "{{Pack}}",
             "bindingParameters": [{"name": "currency", "value": "Hard"}, {"name": "count", "value": "1200"}]},
            {"itemID": "small", "isConsumable": true, "autoconsumeOnPurchase": true, "bindingClassName": "{{Pack}}",
             "bindingParameters": [{"name": "currency", "value": "Hard"}, {"name": "count", "value": "500"}]},
            {"itemID": "broken", "bindingClassName": "Wordtug.Tests.Services.BrokenBinding",
             "itemsCurrencyCosts": [{"cost": 1, "currencyID": "Soft"}]}] } }
        """;

    private readonly List<string> heard = [];

    /// <summary>
    /// Looked up at each use, so that no test holds on to a store from before a restart.
    /// </summary>
    private static IStoreService Store => Core.Store;

    [Test]
    public void A_purchase_pays_grants_saves_once_and_survives_a_crash()
    {
        using var game = Start();
        game.RunUntilSaved(() =>
        {
            Core.Data.WillSaveContainer += _ => heard.Add("save");
            Assert.That(Store.TryItemPurchaseForCurrency("chest", 2));
            // Two chests cost 200 of the 500 coins. The one save comes after both payment and
            // grant, so a crash cannot keep one without the other, and success is announced when
            // it is already saved.
            Assert.That(heard, Is.EqualTo(new[] { "Soft 300", "count chest", "save", "got chest" }));
        });
        game.RunUntilSaved(() => Assert.That(Store.ConsumeItem("chest")));
        game.Crash();
        Assert.That((game.Coins, Store.GetItemCount("chest")), Is.EqualTo((300, 1)));
        Assert.That(Store.ConsumeItem("chest", 2), Is.False);
    }

    /// <summary>
    /// Refused are a price of 600 against 500 coins, a negative amount, a currency in which the
    /// chest has no price and an unknown item.
    /// </summary>
    [TestCase("chest", "Soft", 6)]
    [TestCase("chest", "Soft", -1)]
    [TestCase("chest", "Hard", 1)]
    [TestCase("flag", "miles", 1)]
    [TestCase("kraken", "Soft", 1)]
    public void A_refused_purchase_changes_nothing(string item, string currency, int amount)
    {
        using var game = Start();
        Assert.That(Store.TryItemPurchaseForCurrency(item, currency, amount), Is.False);
        Assert.That(heard, Is.EqualTo(new[] { $"refused {item}" }));
    }

    [Test]
    public void A_bundle_is_paid_and_granted_once_and_later_brings_what_was_added_to_it()
    {
        using var game = Start();
        Assert.That(Store.TryItemPurchaseForCurrency("bundle") && Store.TryItemPurchaseForCurrency("bundle"));
        // The first purchase takes 200 coins and grants the contents. The second succeeds and is
        // announced, but it neither pays nor grants again.
        Assert.That(heard,
            Is.EqualTo(new[] { "Soft 300", "count chest", "got chest", "got flag", "got bundle", "got bundle" }));
        Patch("""{"itemID": "flag"}""", """, {"itemID": "crown"}""");
        game.Restart();
        // The restart gives the owner of the bundle the added crown. The chests stay at 2 and do
        // not become 4, so what was granted before is not repeated.
        Assert.That((Store.GetItemCount("chest"), Store.IsItemPurchased("crown")), Is.EqualTo((2, true)));
    }

    [Test]
    public void Progress_unlocks_what_it_has_reached()
    {
        using var game = Start();
        Store.SetCurrencyCount("miles", 499);
        Store.SetCurrencyCount("miles", 500);
        // The flag comes at its price of 500 without the miles being spent, and it is announced
        // before the balance that unlocked it.
        Assert.That(heard, Is.EqualTo(new[] { "miles 499", "got flag", "miles 500" }));
    }

    [Test]
    public void Packs_give_currency_and_the_smallest_that_fills_a_gap_is_found()
    {
        using var game = Start();
        // The crown costs 700 and the player has 10, so 690 are missing: too many for the small
        // pack of 500. Once that pack is added, 190 are missing and it suffices.
        Assert.That(Store.GetMinimumSufficientPackToBuyItem("crown", "Hard"), Is.EqualTo("large"));
        Store.AddConsumableItems("small", 1);
        Assert.That((game.Figure("gems"), Store.GetItemCount("small")), Is.EqualTo((510, 0)));
        Assert.That(Store.GetMinimumSufficientPackToBuyItem("crown", "Hard"), Is.EqualTo("small"));
        // Nine crowns cost 6300, and no single pack covers the missing 5790; packs are not
        // combined.
        Assert.That(Store.GetMinimumSufficientPackToBuyItem("crown", "Hard", 9), Is.Null);
        // This anchor occurs once, where the store configuration closes, so the plugin section
        // lands beside it. The parameter name carries item and parameter, and its 7 replaces the
        // 1200 of the catalogue: two packs then bring 14 gems, from 510 to 524.
        Patch("] }", """, "testPlugins": {"config": {"parameters": {"STORE_ITEM_PARAMETER_LARGE_COUNT": "7"}}}""");
        Assert.That(Store.GetItemParameters("large")?["count"], Is.EqualTo("7"));
        Store.AddConsumableItems("large", 2);
        Assert.That(Store.ConsumeItem("large", 2));
        Assert.That(game.Figure("gems"), Is.EqualTo(524));
    }

    [Test]
    public void A_purchase_that_fails_halfway_does_not_keep_later_ones_from_saving()
    {
        using var game = Start();
        Assert.That(() => Store.TryItemPurchaseForCurrency("broken"), Throws.InvalidOperationException);
        // Whatever holds saving back during a purchase must be released by the exception too, or
        // this save would not come.
        game.RunUntilSaved(() => Store.AddCurrency(1));
    }

    [Test]
    public void Bundles_that_contain_each_other_are_refused_by_name()
    {
        using var game = Start();
        Patch(InChest, """ "dependentItems": [{"itemID": "bundle"}],""");
        Assert.That(game.Problems.Single().Text, Does.Contain("'bundle' cannot come with 'chest'"));
        Store.AddConsumableItems("chest", 1);
        Assert.That(Store.GetItemCount("chest"), Is.EqualTo(1));
    }

    [Test]
    public void A_count_follows_the_catalogue_until_the_player_changes_it()
    {
        using var game = Start();
        Assert.That(Store.GetItemCount("chest"), Is.Zero);
        Patch(InChest, """ "initialAmount": 3,""");
        Assert.That(heard, Is.EqualTo(new[] { "count chest" }));
        Store.ConsumeItem("chest");
        Patch(InChest, """ "initialAmount": 9,""");
        // Consuming one of the 3 made the count the player's own, so the new initial amount of 9
        // no longer applies.
        Assert.That(Store.GetItemCount("chest"), Is.EqualTo(2));
    }

    [Test]
    public void A_derived_store_hears_before_the_listeners_and_knows_no_item_until_it_has_its_catalogue()
    {
        using var game = Start();
        IStoreService store = new TalkingStore(heard);
        store.ItemPurchaseFail += item => heard.Add($"refused {item}");
        Assert.That(store.GetStoreItem("chest"), Is.Null);
        // Checked before the purchase below, which might report a problem of its own and break
        // Single.
        Assert.That(game.Problems.Single().Text, Does.Contain("Undefined item chest"));
        Assert.That(store.TryItemPurchaseForCurrency("chest", "Soft"), Is.False);
        Assert.That(heard, Is.EqualTo(new[] { "sorry", "refused chest" }));
    }

    [Test]
    public void A_control_buys_what_the_component_beside_it_names()
    {
        using var game = Start();
        var control = new SceneItem("offer");
        var wish = control.Add<BuyItemForCurrencyParam>();
        (wish.itemID, wish.currencyID) = ("chest", "Soft");
        var action = EventAction.FromText("StoreCommands.BuyItemForCurrency", control);
        action.Initialize(null);
        action.Execute(null);
        Assert.That(Store.GetItemCount("chest"), Is.EqualTo(1));
    }

    private TestGame Start()
    {
        var game = TestGame.Start();
        ConfigTools.ApplyPatch(Catalogue, persist: true);
        game.Restart();   // bindings and balances are made at the start
        // NUnit by default shares one fixture object among its tests, so the list may still hold
        // events of an earlier one.
        heard.Clear();
        Store.CurrencyCountChanged += (currency, count) => heard.Add($"{currency} {count}");
        Store.ItemPurchaseSuccess += item => heard.Add($"got {item}");
        Store.ItemPurchaseFail += item => heard.Add($"refused {item}");
        Store.ItemCountChanged += item => heard.Add($"count {item}");
        return game;
    }

    private static void Patch(string after, string addition) =>
        ConfigTools.ApplyPatch(Catalogue.Replace(after, after + addition), persist: true);
}

/// <summary>
/// The catalogue names this class by its full name in text, so a rename or move must be repeated
/// there. Binding does nothing, which leaves the purchase itself as the step that fails.
/// </summary>
public sealed class BrokenBinding : IStoreItemBinding
{
    public void ItemPurchased(StoreItem storeItem, CurrencyPurchaseArgs purchaseArgs) =>
        throw new InvalidOperationException("on purpose");

    public void Bind(StoreItem storeItem) { }

    public void Unbind(StoreItem storeItem) { }
}

file sealed class TalkingStore(List<string> said) : StoreService
{
    protected override void OnItemPurchaseFail(string itemId)
    {
        // The base method raises the event, so this must come first for the derived class to be
        // heard before the listeners.
        said.Add("sorry");
        base.OnItemPurchaseFail(itemId);
    }
}
