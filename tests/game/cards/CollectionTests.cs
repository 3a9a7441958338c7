/*
 * Checks how copies of a card turn into levels, what is saved, and what the queries over all cards
 * return. Each test starts a game of its own and calls PlayerCards and CardsManager directly,
 * without going through the screens. Levels count from 0 for a card just unlocked, -1 stands for a
 * locked one, and the visible level is one higher.
 */
using Trelvane;
using Wordtug.Cards;
using Wordtug.Screens;

namespace Wordtug.Tests.Cards;

/// <summary>The catalogue, the player's cards and the deck.</summary>
public sealed class CollectionTests
{
    [Test]
    public void Copies_levels_and_the_deck_are_saved_with_their_price()
    {
        using var game = TestGame.Start();
        List<string> heard = [];
        PlayerCards.CardUnlocked.Listen(id => heard.Add($"unlocked {id}"));
        PlayerCards.CardUpgraded.Listen(id => heard.Add($"upgraded {id}"));
        PlayerCards.cardSet.Listen((slot, id) => heard.Add($"{id} on {slot}"));
        game.RunUntilSaved(() => PlayerCards.AddCards("Mirror", 1));
        // The payment and what it buys are made within one step, and the crash then shows whether
        // both reached the save.
        game.RunUntilSaved(() =>
        {
            Core.Store.TryReduceCurrency("Soft", 200);
            PlayerCards.GetCard("Mirror")!.TryLevelUp();
            PlayerCards.GetCard("Mirror")!.TryLevelUp();   // it lacks the copies
            PlayerCards.SetCardOnSlot(1, "Mirror");
            // The deck has slots 0 to 2, so this is refused without an event; "Mirror on 1" stays
            // the last one heard.
            PlayerCards.SetCardOnSlot(3, "Mirror");
        });
        game.Crash();
        Assert.That(heard, Is.EqualTo(new[] { "unlocked Mirror", "upgraded Mirror", "Mirror on 1" }));
        Assert.That((game.Coins, PlayerCards.GetCardVisibleLevel("Mirror")), Is.EqualTo((300, 2)));
        // The empty slots are null here, while the written state leaves them out.
        Assert.That(PlayerCards.currentCards, Is.EqualTo(new[] { null, "Mirror", null }));
        Assert.That(StateText.Write(), Does.Contain("""
            "cards":{"owned":{"Mirror":1},"deck":["Mirror"],"mana":0,"effects":{"player":[],"opponent":[]}}
            """));
    }

    [Test]
    public void Copies_are_counted_by_level_and_never_beyond_the_highest()
    {
        using var game = TestGame.Start();
        // The thresholds are running totals of copies, and the price is looked up under the level
        // to be reached: from level 0 to 1 it is 50.
        ConfigTools.ApplyPatch("""
            {"Cards": {"maximumLevel": 4, "levellingThresholds": [0, 1, 2, 4, 8],
              "levellingRareCardCosts": [0, 50, 70, 90, 110, 0, 0, 0, 0]}}
            """, persist: false);
        WSResourcesManager.LoadConfig();   // as the next start would
        PlayerCards.AddCards("Ice", 1);
        var ice = PlayerCards.GetCard("Ice")!;
        Assert.That((ice.CurrentLevelProgress, PlayerCards.GetUpgradeCost("Ice")), Is.EqualTo((1f, 50)));
        ice.Level = 3;
        // Setting level 3 by hand brings the copies to the 2 at which it starts; the next goal is
        // 4, hence "0/2".
        Assert.That((PlayerCards.GetProgress("Ice"), ice.CardsCollected), Is.EqualTo(("0/2", 2)));
        PlayerCards.AddCards("Ice", 50);
        // Fifty more copies stop at the highest threshold, 8, and (8 - 2) / 2 gives 3.
        Assert.That((PlayerCards.GetFloatProgress("Ice"), PlayerCards.GetUpgradeableCardID()), Is.EqualTo((3f, "Ice")));
        ice.LevelUp();
        Assert.That((PlayerCards.IsAnyCardUpgradeAvailable, PlayerCards.GetUpgradeCost("Ice")), Is.EqualTo((false, 0)));
        // Both averages use the visible level, 4 + 1. The second divides by the whole catalogue,
        // where cards not owned count as zero.
        Assert.That((PlayerCards.AverageOwnedCardLevel, PlayerCards.AverageCardLevel),
            Is.EqualTo((5f, 5f / CardsManager.GetAllCardsNumber())));
        Assert.That(game.Problems.Single().Text, Does.Contain("returned cards average owned level: 5"));
        game.Problems.Clear();
        PlayerCards.RemoveCards("Ice", 99);
        // Taking away more than there is stops at zero.
        Assert.That(ice.CardsCollected, Is.Zero);
        PlayerCards.LockCard("Ice");
        Assert.That(PlayerCards.GetCardLevel("Ice"), Is.EqualTo(-1));
    }

    [Test]
    public void Every_card_has_a_picture_of_its_own()
    {
        using var game = TestGame.Start();
        Assert.That(AtlassedResourcesManager.Current.CardsSpritesList.Select(sprites => sprites.cardPanel),
            Is.Not.Empty.And.Unique.And.None.Null);
    }

    [Test]
    public void Any_card_of_a_type_can_be_drawn_and_the_catalogue_keeps_its_order()
    {
        using var game = TestGame.Start();
        // Taken before the drawing and sorting, to be compared afterwards: either would spoil the
        // catalogue if it worked on the shared list in place.
        var order = CardsManager.FilterCards();
        // If the four cards are equally likely, sixty draws miss one of them about once in eight
        // million runs.
        var drawn = Enumerable.Range(0, 60).Select(_ => CardsManager.GetRandomPlayerCard(CardType.Defence)!.cardID);
        Assert.That(drawn.Distinct(), Is.EquivalentTo(new[] { "Shield", "Eraser", "MagicShield", "GuardianAngel" }));
        // Asking for 99 yields as many cards as the catalogue holds, without an error.
        Assert.That(CardsManager.SortCards(CardsManager.GetRandomPlayerCards(99)).Select(card => card.Card!.group),
            Is.Ordered.And.Exactly(CardsManager.GetAllCardsNumber()).Items);
        Assert.That(CardsManager.FilterCards(), Is.EqualTo(order));
        // Distinct keeps the order of first appearance, so this shows which type comes first when
        // entries are compared.
        Assert.That(order.Select(card => new CardTemp(card, null)).Order().Select(entry => entry.card.type).Distinct(),
            Is.EqualTo(new[] { CardType.Attack, CardType.Defence, CardType.Help }));
    }
}
