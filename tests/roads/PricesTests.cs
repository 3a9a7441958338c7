using System.Numerics;
using Trelvane;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests;

/// <summary>Whatever takes something from the purse takes it for one press by somebody who has looked.</summary>
public sealed class PricesTests
{
    [TestCase("coins_00")]
    [TestCase("hints_00")]
    [TestCase("hintsIndicator")]
    [TestCase("skipButton")]
    [TestCase("buyTimeButton")]
    [TestCase("upgradeButton")]
    [TestCase("unlockButton", Description = "a chest for gems")]
    [TestCase("unlockWorld")]
    [TestCase("bossUnlockButton")]
    [TestCase("buy", "mode")]
    [TestCase("buy", "board")]
    [TestCase("main", "answer")]
    public void A_price_is_paid_once_and_not_before_it_was_seen(string name, string? of = null)
    {
        using var online = Network.Replace(() => true);
        using var game = TestGame.StartInMenu();
        foreach (var (currency, count) in new[] { ("Soft", 90_000), ("Hard", 900), ("hint", 9) })
            Core.Store.SetCurrencyCount(currency, count);
        Approach(game, of ?? name);
        game.RunUntil(() => Sight.FindButton(name) is { } found && Sight.IsFree(found), seconds: 90);
        Stage.Current.Input.Post(new InputEvent(InputKind.PointerMoved, new Vector2(1)));   // it comes from elsewhere
        game.Run(1);
        var (button, before) = (Sight.FindButton(name)!, Purse());
        button.IsActive = false;
        game.RunFrames(1);
        button.IsActive = true;

        Assert.That(PurseAfterPress(0.2), Is.EqualTo(before), "nobody has seen it yet");
        var after = PurseAfterPress(0.3);
        Assert.That(after, Is.Not.EqualTo(before));
        Assert.That(PurseAfterPress(0.2), Is.EqualTo(after), "a double click");

        (int, double, double) Purse() => (game.Coins, game.Figure("gems"), game.Figure("hints"));

        (int, double, double) PurseAfterPress(double pause)
        {
            game.Run(pause);
            TestGame.Tap(Sight.CentreOf(button));
            game.RunFrames(2);
            return Purse();
        }
    }

    [Test]
    public void Nothing_is_given_up_before_the_question_was_read()
    {
        using var game = TestGame.StartInMenu();
        game.Click("settingsButton", "clearProgressButton");
        game.RunUntil(() => Sight.FindButton("warning") is { } erase && erase.Get<Control>()!.IsInteractable);
        game.Run(0.2);
        Press();
        Assert.That(game.Shows("MessageDialog"));
        game.Run(0.2);
        Press();
        Assert.That(game.Shows("MessageDialog"), Is.False);

        void Press()
        {
            TestGame.Tap(Sight.CentreOf(Sight.FindButton("warning")!));
            game.Run(0.3);
        }
    }

    private static void Approach(TestGame game, string price)
    {
        switch (price)
        {
            case "coins_00":
                game.Click("shop", "Coins in ShopHud");
                break;
            case "hints_00":
                game.Click("shop", "Hints in ShopHud");
                break;
            case "hintsIndicator":
                game.PlayLevel("World1-Level5");
                break;
            case "skipButton":
                game.PlayEndless("RelaxedRiddles");
                GameWindow.Current.skipWordIndicator.Show();
                break;
            case "buyTimeButton":
                game.PlayLevel("Tutorial-Level3");
                Timer.PauseMasterTimer();
                ((MoreTimeWindow)Core.UI.LoadAndRegisterWindow("Windows/MoreTimeWindow")!).Show();
                break;
            case "upgradeButton":
                PlayerCards.AddCards("Ice", 40);
                game.OpenDeck();
                game.OpenCard("Ice");
                break;
            case "unlockButton":
                var chest = new Chest("chest_00", "test");
                chest.StartHatching();
                HatchChestWindow.Show(chest);
                break;
            case "unlockWorld":
                game.Click("close", "nextWorld");
                break;
            case "bossUnlockButton":
                var boss = StoryPathConfig.Instance.nodes.First(
                    node => node.level.isFinalBoss && SagaTweaker.config.GetLockedWorld(node.worldID) is not null);
                var intro = Core.UI.GetWindow<LevelInfoWindow>()!;
                intro.SetLevelInfo(boss.identifier, LevelInfoWindow.State.Intro);
                intro.bossParent.OfferUnlocking(boss);
                break;
            case "answer":
                game.Click("shop", "chest_00");
                break;
            case "mode":
                game.Click("endless");
                break;
            case "board":
                UnlockModeModule.Instance.IsEndlessBribed = true;
                game.Click("close in LevelInfoWindow", "endless", "dot4");
                break;
        }
    }
}
