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
        Assert.That(Store.TryReduceCurrency("Soft", 500));
        game.Run(seconds: 1);
        game.Crash();
        Assert.That(Store.GetCurrencyCount("Soft"), Is.Zero);
    }
}
