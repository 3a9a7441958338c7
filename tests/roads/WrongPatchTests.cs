using Trelvane;

namespace Wordtug.Tests;

public sealed class WrongPatchTests
{
    [TestCase("""{"data":{"defaultCloudDataContainerKey":""}}""")]
    [TestCase("""{"SagaPath":{"nodes":[{"identifier":"x"}]}}""")]
    [TestCase("""{"storeConfig":{"currencies":[{"currencyID":"Hard"}]}}""")]
    public void A_start_that_fails_with_a_stored_patch_begins_again_without_it(string patch)
    {
        using var game = TestGame.StartInMenu();
        game.ExpectsExceptions = true;
        ConfigTools.ApplyPatch(patch, persist: true);
        Assert.That(ConfigTools.HasStoredPatch);
        game.Restart();
        game.RunUntil(() => !ConfigTools.HasStoredPatch);

        game.Problems.Clear();
        game.ExpectsExceptions = false;
        game.Do("click Play in LevelInfoWindow");
        game.RunUntil(() => game.HiddenWords().Count > 0);
        Assert.That(game.Coins, Is.EqualTo(500));
    }

    [Test]
    public void A_price_that_a_patch_changes_is_the_old_one_until_the_next_start()
    {
        using var game = TestGame.StartInMenu();
        game.Click("shop", "Hints in ShopHud");
        ConfigTools.ApplyPatch("""{"Shop":{"segments":{"4":{"items":{"0":{"cost":400}}}}}}""", persist: true);
        game.Click("hints_00");
        Assert.That(game.Coins, Is.EqualTo(500 - 250));
        game.Restart();
        Core.Store.SetCurrencyCount("Soft", 500);
        game.Click("shop", "Hints in ShopHud", "hints_00");
        Assert.That(game.Coins, Is.EqualTo(500 - 400));
    }

    [Test]
    public void A_sound_patch_stays_however_long_a_new_player_takes()
    {
        using var game = TestGame.Start();
        ConfigTools.ApplyPatch("""{"inputConfig":{"dragThreshold":12}}""", persist: true);
        game.Restart();
        game.Run(12);
        game.Click("fox", "confirmButton");
        game.Run(12);
        Assert.That(ConfigTools.HasStoredPatch);
    }
}
