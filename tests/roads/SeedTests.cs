using Wordtug.Play;
using Wordtug.Tutorials;

namespace Wordtug.Tests;

public sealed class SeedTests
{
    [Test]
    public void A_seed_deals_the_same_to_a_player_who_dawdles() =>
        Assert.That(Deals(dawdleSeconds: 13), Is.EqualTo(Deals(dawdleSeconds: 0)));

    // Up to the chest of the first boss. On the way the map, the results and the idle hint throw dice of their own.
    private static List<string> Deals(double dawdleSeconds)
    {
        using var game = TestGame.StartInMenu(seed: 7);
        var deals = new List<string>();
        while (GameManager.Instance.currentScenario is not BossFightEndless)
        {
            game.Run(dawdleSeconds);
            game.Click("playButton");
            game.NextWord();
            deals.Add(string.Join(' ', Stage.Current.Report!.Board!.Rows));
            TutorialHelper.StartHelperCountdown();
            game.Run(dawdleSeconds);
            game.WinRound();
            game.Run(7 + dawdleSeconds);
            if (GameManager.Instance.currentScenario is not BossFightEndless) game.Click("continueButton");
            game.Run(3);
        }
        game.Click("playButton");
        game.RunUntil(() => game.Shows("acceptButton"));
        deals.Add(string.Join(' ', Stage.Current.Report!.OwnedCards.Keys));
        return deals;
    }
}
