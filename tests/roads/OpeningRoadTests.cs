using System.Numerics;
using Trelvane;
using Wordtug.Cards;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests;

/// <summary>Chests and boosters burst open on the pier, whatever happens to the program meanwhile.</summary>
public sealed class OpeningRoadTests
{
    // The container shakes, or it has burst and its coins are still to fly.
    [Test]
    public void A_bought_chest_pays_its_one_draw_wherever_the_program_is_killed([Values(0.5, 2)] double at) =>
        BuyChestAndKill(at);

    [TestCase(1, false)]
    [TestCase(9, true)]
    public void The_first_boss_s_booster_opens_once_although_the_program_is_killed(double at, bool hasBurst) =>
        Assert.That(BeatBossAndKill(at), Is.EqualTo(hasBurst));

    [Test]
    public void No_map_shows_between_the_beaten_boss_and_its_booster()
    {
        using var game = TestGame.StartInMenu();
        game.PlayLevel("Tutorial-Level4");
        game.WinRound();
        game.Click("Open");
        game.RunUntil(() => !Core.UI.GetWindow<LevelInfoWindow>()!.IsVisible);
        Assert.That(game.Shows("OpenChestWindow"));
    }

    [Test, Explicit]
    public void The_same_holds_for_every_fifth_of_a_second([Values(0, 5, 10)] int from)
    {
        for (var step = 0; step < 25; step++)
        {
            BeatBossAndKill(from + step / 5.0);
            if (from == 0) BuyChestAndKill(step / 5.0);
        }
    }

    [TestCase(0, 10, false)]
    [TestCase(1, 0, true)]
    public void A_price_is_never_saved_without_its_chest(int frames, int gems, bool isOwed)
    {
        using var game = TestGame.StartWithPromptSaves();
        Assert.That(Till.TrySell(WSResourcesManager.shopConfig.segments[1].items[0]));
        game.RunFrames(frames);
        game.Crash();
        Assert.That((game.Figure("gems"), OwedRewards.HasContainers), Is.EqualTo((gems, isOwed)));
    }

    [Test]
    public void Two_owed_containers_open_in_turn_at_the_first_entry_and_the_next_level_follows()
    {
        using var game = TestGame.StartInMenu();
        game.RunUntilSaved(() =>
        {
            OwedRewards.Owe(new RewardsContainer("booster_00", "level_reward"));
            OwedRewards.Owe(new RewardsContainer("chest_02", "level_reward"));
        });
        game.Crash();
        ChestRewardsManager.config.chests[2].weight = 35;   // so heavy that it holds a captain
        game.RunUntil(() => game.Shows("Deck Scrub"));
        game.Do("press Escape");
        game.Run(1);
        game.Draw();
        var window = Core.UI.GetWindow<OpenChestWindow>()!;
        game.Click("acceptButton");
        window.AcceptButton();
        game.RunUntil(() => game.Shows("New captain") && game.Shows("0/3"));
        game.RunUntil(() => game.Shows("1/3 captains"));
        Assert.That(game.Shows(Core.Locale.GetString($"{AvatarsManager.OwnedAvatars.Last().id}Name")));
        game.Draw();
        Assert.That(game.Shows("playButton"), Is.False);
        game.Click("acceptButton");
        game.RunUntil(() => game.Shows("Level 1") && game.Shows("playButton") && !window.IsVisible);
        Assert.That((PlayerCards.AvailableCardsCount, AvatarsManager.NumberOwnedAvatarsByRarity(Rarity.Epic)),
            Is.EqualTo((3, 1)));
        Assert.That(game.Problems, Is.Empty);
    }

    [TestCase("booster_00", "English")]
    [TestCase("chest_02", "Arabic")]
    public void Rewards_that_are_hauled_in_at_once_fly_home_and_pay_there(string container, string language)
    {
        using var game = TestGame.StartInMenu(language: language);
        game.Click("close");
        OpenChestWindow.Show(new RewardsContainer(container, "shop"));
        game.RunUntil(() => OwedRewards.NextContainer?.rewards is not null);
        var coins = 500 + OwedRewards.NextContainer!.rewards!
            .Where(reward => reward.rewardID == "Soft").Sum(reward => reward.PaidAmount);
        game.Click("acceptButton");
        game.Run(1.4);
        var (top, tabs) = (Core.UI.GetWindow<TopHud>()!, MainHud.Current);
        Placement[] homes = [top.currencyAnimator.coinsGO, top.profileImage.Placement, tabs.inventory.icon.Placement];
        var slots = Core.UI.GetWindow<OpenChestWindow>()!.slots;
        Assert.That(slots.Select(slot => slot.Children[0].Get<ChestRewardPanel>()!.index),
            Is.EqualTo(language == "Arabic" ? new[] { 2, 1, 0 } : [0, 1, 2]));
        var panels = slots.Select(slot => slot.Children[0].Placement);
        Assert.That(panels.Select(panel => homes.Min(home => Vector3.Distance(home.Position, panel.Position))),
            Is.All.LessThan(0.01));
        Assert.That((game.Coins, tabs.IsVisible, tabs.shop.Interactable), Is.EqualTo((coins, true, false)));
        game.Run(2);
        Assert.That((game.Coins, tabs.IsVisible, tabs.shop.Interactable), Is.EqualTo((coins, true, true)));
    }

    [Test]
    public void Where_neither_cards_nor_captains_are_missing_gems_and_hints_fly_to_both_sides()
    {
        using var game = TestGame.StartInMenu();
        foreach (var card in CardsManager.FilterCards()) PlayerCards.AddCards(card.ID, 160);
        AvatarsManager.UnlockAllAvatars();
        OpenChestWindow.Show(new RewardsContainer("booster_00", "shop"));
        game.RunUntil(() => game.Shows("acceptButton"));
        Assert.That(Core.UI.GetWindow<OpenChestWindow>()!.slots.Select(slot => slot.Children.Count),
            Is.EqualTo((int[])[1, 0, 1]));
    }

    [Test]
    public void An_opening_in_the_middle_of_a_round_leads_to_the_menu()
    {
        using var game = TestGame.StartInMenu();
        game.Click("Play");
        game.RunUntil(() => game.HiddenWords().Count > 0);
        OpenChestWindow.Show(new RewardsContainer("chest_00", "shop"));
        game.RunUntil(() => game.Shows("acceptButton"));
        var (window, isSummedUp) = (Core.UI.GetWindow<OpenChestWindow>()!, false);
        window.summaryShown += () => isSummedUp = true;
        window.CloseChest();
        game.RunUntil(() => isSummedUp);
        Assert.That(window.container.right.Placement.AnchoredPosition.X,
            Is.EqualTo(window.container.chest.right.X).Within(0.1), "it is closed");
        Assert.That(FallingLettersController.Instance!.IsWorking);
        game.Click("acceptButton");
        game.RunUntil(() => Core.States.CurrentState is MenuState && game.Shows("playButton") && game.Shows("TopHud"));
        game.Run(1);
        Assert.That(game.Shows("TopHud"));
    }

    // Answers whether the booster had burst before the kill.
    private static bool BeatBossAndKill(double seconds)
    {
        using var game = TestGame.StartWithPromptSaves();
        game.PlayLevel("Tutorial-Level4");
        game.FindWords(3);
        game.RunUntil(() => OwedRewards.HasContainers);
        for (var end = GameTime.RealNow + seconds; GameTime.RealNow < end; game.RunFrames(1))
            (Sight.FindButton("Open") ?? Sight.FindButton("acceptButton"))?.Get<ButtonControl>()?.Press();
        var hasBurst = PlayerCards.AvailableCardsCount > 0;
        game.Crash();
        game.RunUntil(() => game.Shows("acceptButton") || game.Shows("playButton"), seconds: 20);
        Assert.That(game.Shows("acceptButton"), Is.Not.EqualTo(hasBurst), $"after {seconds} s");
        Assert.That(PlayerCards.availableCards.Values.Select(card => card.cardsCollected),
            Is.EqualTo(new[] { 1, 1, 1 }));
        Assert.That(OwedRewards.HasContainers, Is.False);
        return hasBurst;
    }

    private static void BuyChestAndKill(double seconds)
    {
        using var game = TestGame.StartWithPromptSaves();
        ShopWindow.Open("Chests");
        game.Click("chest_00", "Buy");
        game.RunUntil(() => OwedRewards.NextContainer?.rewards is not null);
        var drawn = OwedRewards.NextContainer!.rewards!
            .Where(reward => reward.rewardID == "Soft").Sum(reward => reward.PaidAmount);
        game.Run(seconds);
        game.Crash();
        game.RunUntil(() => game.Shows("acceptButton") || game.Shows("playButton"));
        if (game.Shows("acceptButton")) game.Click("acceptButton");
        game.RunUntil(() => game.Shows("playButton"));
        Assert.That((game.Coins, game.Figure("gems"), OwedRewards.HasContainers), Is.EqualTo((500 + drawn, 0, false)));
    }
}
