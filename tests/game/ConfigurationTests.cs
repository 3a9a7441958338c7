/*
 * Checks settings that change what is in the game or how it responds: disabled cards, the rounds'
 * schemes, test mode and vibrations. The first test works on a configuration built by hand; the
 * others start a game, which ends with the using. Those that play click, drag and press keys
 * through TestGame and let the game run until a condition holds, and they switch settings while it
 * is running.
 */
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests;

public sealed class ConfigurationTests
{
    [Test]
    public void Cards_that_are_switched_off_are_not_in_the_game()
    {
        // The two disabled cards stand side by side, since a removal that walks forward by index
        // would skip the second. Card "c" sets nothing and so relies on being enabled by default.
        var config = new CardsConfig
        {
            cards = [new Card { ID = "a", isEnabled = false }, new Card { ID = "b", isEnabled = false },
                new Card { ID = "c" }],
        };
        Assert.That(WSResourcesManager.RemoveDisabledCards(config).cards.Select(card => card.ID),
            Is.EqualTo(new[] { "c" }));
    }

    [Test]
    public void Rounds_are_found_by_their_identifier()
    {
        using var game = TestGame.Start();
        Assert.That(WSResourcesManager.GetEndlessSchemeOfLevel("JumboReflexChallenge")?.wordTime, Is.EqualTo(7));
        Assert.That(WSResourcesManager.GetBettingSchemeOfLevel("JumboClassicDuel")?.isCardsActive, Is.True);
        // An unknown identifier yields null, so callers have to check.
        Assert.That(WSResourcesManager.GetBettingSchemeOfLevel("nowhere"), Is.Null);
    }

    [Test]
    public void Keys_find_words_in_test_mode_only()
    {
        using var game = TestGame.StartInMenu();
        game.Click("Play");
        game.RunUntil(() => game.HiddenWords().Count == 4);
        game.Do("press B");
        // Without test mode the key must do nothing, and a second is given for a word to
        // disappear. The same key later brings the four words down to three.
        game.Run(1);
        Assert.That(game.HiddenWords(), Has.Count.EqualTo(4));
        WSResourcesManager.config.isTestModeEnabled = true;
        game.Do("press B");
        game.RunUntil(() => game.HiddenWords().Count == 3);
        game.LeaveRound();
        game.PlayDuel();
        // W finds a word for the opponent, which is why the result is read from wordsFoundEnemy.
        game.Do("press W");
        game.RunFrames(2);
        Assert.That(Rounds.Current<Wordtug.Play.ComputerDuel>().GameResults.wordsFoundEnemy, Is.EqualTo(1));
    }

    [Test]
    public void Testers_change_the_chances_of_endless_rounds()
    {
        using var game = TestGame.StartInMenu();
        WSResourcesManager.config.isTestModeEnabled = true;
        game.Click("close");
        game.Run(1);
        game.Do("press T");
        game.RunUntil(() => game.Shows("Chances"));
        Trelvane.Core.UI.GetWindow<TweakWindow>()!.typedEndlessChances.Text = "5";
        game.Click("OK");
        // Waits for both, the dialog gone and the menu back, before the new value is read.
        game.RunUntil(() => !game.Shows("Chances") && game.Shows("Play"));
        Assert.That(GameConstants.EndlessStartChances, Is.EqualTo(5));
    }

    [Test]
    public void Words_are_felt_by_players_who_like_it()
    {
        using var game = TestGame.StartInMenu();
        game.Click("Play");
        game.RunUntil(() => game.HiddenWords().Count == 4);
        List<HapticTypes> felt = [];
        // Listens before the drag, as Selection is expected along with the Success of the found
        // word.
        Vibrations.Felt.Listen(felt.Add);
        game.DragAcross(game.HiddenWords()[0]);
        game.Run(1);
        Assert.That(felt, Does.Contain(HapticTypes.Selection).And.Contain(HapticTypes.Success));
        felt.Clear();
        GameSave.VibrationsEnabled = false;
        // The word found before is no longer among the hidden ones, so index 0 is a fresh word;
        // the same gesture must now be felt no more.
        game.DragAcross(game.HiddenWords()[0]);
        Assert.That(felt, Is.Empty);
    }
}
