/*
 * Checks two animators: CurrencyAnimationController, which sends a number of coins to one goal,
 * and the top bar's currencyAnimator, which sends each kind of gain to a place of its own. The
 * tests start a flight from the menu, let game time pass and compare where things have landed.
 */
using System.Numerics;
using Game.Utils.CurrencyAnimation;
using Trelvane;
using Wordtug.Screens;

namespace Wordtug.Tests.Progression;

/// <summary>Gains fly to the top bar.</summary>
public sealed class FlightTests
{
    /// <summary>
    /// Amounts from 10 to 20 are spread over 2 to 10 coins and held at the ends: 5 gives 2, 15 lies
    /// halfway and gives 2 + 0.5 × 8 = 6, and 99 gives 10. A range without width gives no coins.
    /// </summary>
    [TestCase(10, 20, 5, 2)]
    [TestCase(10, 20, 15, 6)]
    [TestCase(10, 20, 99, 10)]
    [TestCase(10, 10, 10, 0)]
    public void More_coins_fly_for_a_larger_amount_and_all_come_back(int from, int to, int amount, int flying)
    {
        using var game = TestGame.StartInMenu();
        var flights = CurrencyAnimationController.Instance!;
        (flights.amountRanges, flights.particlesRanges) = ([new(from, to)], [new(2, 10)]);
        var seconds = flights.Play(Vector3.Zero, amount);
        var coins = flights.Item.GetAll<CurrencyObject>().ToList();
        // Play returns how long the flight takes, which is 0 if nothing flies.
        Assert.That((coins.Count, seconds), Is.EqualTo((flying, flying > 0 ? 1 : 0)).Within(0.01));
        game.Run(1.5);
        // Without coins this passes by itself.
        Assert.That(coins.Select(
            coin => (coin.Item.IsActive, Vector3.Distance(coin.Placement.Position, flights.goal.Position) < 0.01)),
            Is.All.EqualTo((false, true)));
    }

    [Test]
    public void Coins_with_a_camera_of_their_own_cover_the_same_place_of_the_screen()
    {
        using var game = TestGame.StartInMenu();
        var flights = CurrencyAnimationController.Instance!;
        flights.animationCamera = new SceneItem("Coins").Add<Camera>();
        // This camera sees twice the height, so an offset of (1, 2) has to become (2, 4) to cover
        // the same point of the screen.
        flights.animationCamera.halfHeight = 2 * flights.uiCamera.halfHeight;
        var place = flights.TranslateParticlePosition(flights.uiCamera.Placement.Position + new Vector3(1, 2, 0));
        Assert.That((place.X, place.Y), Is.EqualTo((2f, 4f)).Within(0.01));
    }

    [Test]
    public void Gems_and_hints_fly_side_by_side_each_to_its_own_chip()
    {
        using var game = TestGame.StartInMenu();
        var flights = Core.UI.GetWindow<TopHud>()!.currencyAnimator;
        List<float> arrived = [];
        flights.eventAnimCoinsProgress += arrived.Add;
        flights.StartAnimCoins(new AnimCoinsParameters(1, 1, flights.Placement, CurrencyType.Chests, "chest_00"));
        flights.StartAnimCoins(AnimCoinsParameters.OfGain("Hard", 1, flights.Placement));
        flights.StartAnimCoins(AnimCoinsParameters.OfGain("hint", 25, flights.Placement));
        game.RunUntil(() => arrived.Count == 2);
        // Taken at the second arrival, while the images still exist; two seconds later none may be
        // left.
        var landed = flights.Item.GetAll<Image>().Take(2).ToList();
        Assert.That(Vector3.Distance(landed[0].Placement.Position, flights.diamondsGO.Position), Is.LessThan(0.01));
        Assert.That(Vector3.Distance(landed[1].Placement.Position, flights.hintsSlot.Position), Is.LessThan(0.01));
        game.Run(2);
        Assert.That((arrived.Count, flights.Item.GetAll<Image>().Count()), Is.EqualTo((11, 0)));
    }
}
