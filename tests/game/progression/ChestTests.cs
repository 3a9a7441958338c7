using Wordtug.Progression;

namespace Wordtug.Tests.Progression;

/// <summary>Chests that hatch: the free one, and those of the slots.</summary>
public sealed class ChestTests
{
    private const int Hour = 3600, Day = 24 * Hour;

    [Test]
    public void The_free_chest_hatches_over_a_restart_and_is_owed_once()
    {
        using var game = TestGame.Start();
        game.RunUntilSaved(() => Assert.That(ChestsManager.IsFreeChestReady, Is.False));
        ChestsManager.ConsumeFreeChest();
        Assert.That(OwedRewards.HasContainers, Is.False);
        using (game.RestartLater(23 * Hour))
            Assert.That(ChestsManager.FreeChest!.TimeToHatchedChest, Is.EqualTo(Hour).Within(5));
        using var tomorrow = game.RestartLater(Day);
        game.RunUntilSaved(ChestsManager.ConsumeFreeChest);
        ChestsManager.ConsumeFreeChest();
        game.Crash();
        Assert.That(Unpacking.Begin()!.Settle(), Has.Count.EqualTo(3));
        Assert.That(OwedRewards.HasContainers, Is.False);
        Assert.That(ChestsManager.FreeChest!.TimeToHatchedChest, Is.EqualTo(Day).Within(5));
    }

    [Test]
    public void A_clock_that_was_two_years_ahead_costs_a_day_at_most()
    {
        using var game = TestGame.Start();
        using (game.RestartLater(730 * Day))
            game.RunUntilSaved(() => Assert.That(ChestsManager.IsFreeChestReady, Is.False));
        game.Restart();
        game.RunUntilSaved(() => Assert.That(ChestsManager.IsFreeChestReady, Is.False));
        using var tomorrow = game.RestartLater(Day + 5);
        Assert.That(ChestsManager.IsFreeChestReady);
    }

    [Test]
    public void Slots_take_four_chests_and_hatch_one_at_a_time()
    {
        using var game = TestGame.Start();
        Assert.That(ChestsManager.HatchingAvailable, Is.False);
        for (var i = 0; i < 5; i++) ChestsManager.AddChest(new Chest("chest_01", "test"));
        ChestsManager.RemoveChest(new Chest("chest_01", "test"));
        Assert.That((ChestsManager.ChestsAmount, ChestsManager.HatchingAvailable), Is.EqualTo((4, true)));
        var chest = ChestsManager.Chests[2]!;
        Assert.That((chest.TimeToHatchedChest, chest.OpenCost), Is.EqualTo((1, 10)));
        game.RunUntilSaved(chest.StartHatching);
        game.RunUntilSaved(() => Array.ForEach(new int[12], _ => chest.SpeedUpByVideo()));
        game.Crash();
        // Two of eight hours are left: a quarter of ten gems, rounded up.
        Assert.That((ChestsManager.Chests[2]!.OpenCost, ChestsManager.HatchingAvailable), Is.EqualTo((3, false)));
    }

    [Test]
    public void What_was_drawn_is_never_drawn_again_and_granted_once()
    {
        using var game = TestGame.Start();
        OwedRewards.Owe(new RewardsContainer("booster_00", "test"));
        string? attack = null;
        game.RunUntilSaved(() => attack = Unpacking.Begin()!.Rewards[0].card!.ID);
        game.Crash();
        for (var i = 0; i < 9; i++) Assert.That(Unpacking.Begin()!.Rewards[0].card!.ID, Is.EqualTo(attack));
        var unpacking = Unpacking.Begin()!;
        Assert.That((unpacking.Settle().Count, unpacking.Settle().Count), Is.EqualTo((3, 0)));
        Assert.That(Unpacking.Begin(), Is.Null);
    }
}
