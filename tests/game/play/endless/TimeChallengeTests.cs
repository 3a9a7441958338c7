/*
 * Plays levels against one clock for all their words and checks when it runs, how stars and hint
 * prices follow, and how a round is won, lost or continued. A test starts its own level after
 * SetUp has opened the menu, then mixes real input through TestGame with direct calls to the round
 * or GameManager. Timer and the labels of GameWindow.Current supply what is compared.
 */
using Trelvane;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Tests.Play;

public sealed class TimeChallengeTests
{
    // Four words of 14.5 s, of which each star lasts 0.8.
    private const string Challenge = "Tutorial-Level3";
    /// <summary>
    /// 4 words x 14.5 s x 0.8 = 46.4 s, so a round worth three stars starts with 139.2 s.
    /// </summary>
    private const float StarSeconds = 46.4f;

    // Shows half of each word, and another letter every 3 s.
    private const string Riddles = "World2-Level10";

    private TestGame game = null!;

    private static TimeChallengeEndless Round => Rounds.Current<TimeChallengeEndless>();

    private static string HintPrice => GameWindow.Current.hintsIndicator.hintPrice.Text;

    private static string ShownWord => GameWindow.Current.wordList.singleWord.singleWordLabel.Text;

    [SetUp]
    public void SetUp() => game = TestGame.StartInMenu();

    [TearDown]
    public void TearDown()
    {
        var problems = game.Problems.ToArray();
        game.Dispose();
        Assert.That(problems, Is.Empty);
    }

    [Test]
    public void The_time_runs_only_while_a_word_can_be_found_and_the_last_one_wins_once()
    {
        game.PlayLevel(Challenge);
        Assert.That(Timer.time, Is.EqualTo(3 * StarSeconds).Within(0.1f));
        // One second more than a star lasts, so the third star is lost and the win below brings
        // two.
        game.Run(StarSeconds + 1);
        game.FindWords();
        var left = Timer.time;
        // The wait for the next word must cost no time, though the game runs on meanwhile.
        game.NextWord();
        Assert.That(Timer.time, Is.EqualTo(left).Within(0.05f));
        Assert.That(GameWindow.Current.wordsCounterLabel.Text, Is.EqualTo("3"));
        game.Draw();
        game.FindWords(3);
        // The last word is reported a second time, and the count must stay at four.
        GameManager.Instance.WordFoundByPlayer(Round.CurrentWord.word);
        var results = Round.GameResults;
        Assert.That((results.wordsFound, results.stars, results.coinsReceived), Is.EqualTo((4, 2, 30 + 50)));
        // The round is won but its closing effects still play. Escape in this gap must not open a
        // pause.
        game.RunUntil(() => BoardGrid.Instance.foundWordEndParticles.Count > 0, seconds: 1);
        game.Do("press Escape");
        Assert.That(GameManager.Instance.currentStatus, Is.EqualTo(GameStatus.Playing), "neither paused nor finished");
        game.RunUntil(() => game.Shows("Well hauled!"));
    }

    [Test]
    public void A_lost_challenge_goes_on_after_a_video_with_the_words_that_were_left()
    {
        game.PlayLevel(Challenge);
        game.FindWords(2);
        var word = game.NextWord();
        // Two words are found and the third is left to run out. The limit is the full 139.2 s plus
        // a margin of two.
        game.RunUntil(() => game.Shows("More time"), seconds: 3 * StarSeconds + 2);
        game.Click("More time");
        Assert.That(game.NextWord(), Is.EqualTo(word));
        Assert.That(Timer.time, Is.EqualTo(3 * StarSeconds).Within(0.1f));
        game.Run(0.5);
        game.FindWords(2);
        Assert.That((Round.GameResults.result, Round.GameResults.stars), Is.EqualTo(("win", 3)));
    }

    [Test]
    public void Hints_never_hide_the_word_again_and_show_what_they_cost()
    {
        Core.Store.SetCurrencyCount("hint", 0);
        Core.Store.SetCurrencyCount("Soft", 950);
        game.PlayLevel(Riddles);
        var word = game.NextWord();
        Assert.That(ShownWord, Does.Contain("_"));
        // Two hints, with none in stock, are paid in coins: 20 and then 60 leave 870 of 950. The
        // price triples, so the next is 180.
        game.Click("Hint", "Hint");
        Assert.That((ShownWord, game.Shows("870")), Is.EqualTo((word, true)));
        game.FindWords();
        game.NextWord();
        Assert.That((ShownWord.Contains('_'), HintPrice), Is.EqualTo((true, "180")));
        game.PlayLevel(Riddles);
        Assert.That(HintPrice, Is.EqualTo("20"), "as in every new round");
    }

    [Test]
    public void A_word_that_is_found_behind_a_decoy_shows_itself()
    {
        game.PlayLevel(Challenge);
        var word = game.NextWord();
        // Many rounds are tried because a decoy that equals the word might turn up just now and
        // then.
        for (var i = 0; i < 200; i++)
        {
            GameWindow.Current.wordList.EnableConfusion(true);
            Assert.That(ShownWord, Is.Not.EqualTo(word));
        }
        game.DragAcross(word);
        Assert.That(ShownWord, Is.EqualTo(word));
    }

    [Test]
    public void A_lost_word_brings_the_next_one_unless_it_was_the_last_chance()
    {
        game.PlayLevel(Challenge);
        Round.WordLost();
        var word = game.NextWord();
        // One of four words is lost and three remain, so an ID three further on leads to the same
        // squares.
        Assert.That(Round.GetWordCoordinates(Round.GetWordID(word) + 3), Is.EqualTo(Round.GetWordCoordinates(word)));
        // With no time left the round ends for good, and the level does not count.
        Round.MasterTimeUpdated(0);
        Assert.That((GameManager.Instance.currentStatus, game.Figure("levels")), Is.EqualTo((GameStatus.Finished, 0)));
    }
}
