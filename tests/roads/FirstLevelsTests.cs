using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Tests;

public sealed class FirstLevelsTests
{
    [Test]
    public void The_first_levels_can_be_won_one_after_another(
        [Values("English", "German", "Spanish", "Arabic")] string language)
    {
        using var game = TestGame.StartInMenu(language: language);
        Assert.That(WordsDatabaseParser.currentLanguage, Is.EqualTo(language));
        for (var level = 1; level <= 19; level++)
        {
            game.Do("click playButton");
            game.NextWord();
            game.WinRound();
            if (GameManager.Instance.currentScenario is Classic)
                Assert.That(GameWindow.Current.wordList.CheckIfAllWordsFound(), "with accents, too");
            Assert.That(game.Figure("levels"), Is.EqualTo(level));
            Assert.That(WSResourcesManager.qvSdkWrapper.IsAdsActive(), Is.EqualTo(level >= 2), "adverts know at once");
            game.Run(7);
            if (GameManager.Instance.currentScenario is BossFightEndless)
            {
                game.Click("playButton");
                game.RunUntil(() => game.Shows("acceptButton"));
                game.Run(1);
                game.Click("acceptButton");
                game.RunUntil(() => game.Shows("playButton"));
            }
            else game.Click("continueButton");
            game.Run(3);
        }
        Assert.That(game.Problems, Is.Empty);
    }

    [Test]
    public void The_language_that_the_player_chose_decides_at_the_start()
    {
        using var game = TestGame.StartInMenu();
        WordsDatabaseParser.SetLocaleLanguage("Spanish");
        Trelvane.Core.Localization.SetActiveLanguage("German");
        game.Restart();
        game.RunUntil(() => game.Shows("Nivel 1"));
    }

    [Test]
    public void Another_language_of_the_words_counts_from_the_next_level_on_and_after_a_restart()
    {
        using var game = TestGame.StartInMenu();
        WordsDatabaseParser.SetLanguageAndRefreshDatabase("German");
        game.Click("close");
        game.Run(1);
        game.Click("Play");
        game.RunUntil(() => game.Shows("Auf dem Bauernhof"));
        game.Restart();
        game.RunUntil(() => game.Shows("Auf dem Bauernhof") && game.Shows("Find every word"));
    }

    [Test]
    public void A_stored_language_that_has_no_words_gives_way_to_the_first_one()
    {
        using var game = TestGame.StartInMenu();
        Trelvane.Core.Data.GetProperty("wordsLanguage", "").Value = "Latin";
        game.Restart();
        game.Do("click Play in LevelInfoWindow");
        game.FindWords();
        Assert.That(WordsDatabaseParser.currentLanguage, Is.EqualTo("English"));
    }
}
