/*
 * Plays endless rounds that have one clock for the word and one for the round, and checks scoring,
 * records, skips, riddles, early drags and the scrolling board. Tests start a scheme by its ID,
 * find words through TestGame and read Timer, BoardGrid and the window's labels. PlayOn is the
 * shared check that the tiles agree with the board behind them. A new round replaces the current
 * one, so Round has to be read again or kept in a variable beforehand.
 */
using System.Numerics;
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests.Play;

public sealed class TwoClocksTests
{
    // 8 s for the first word, 30 s for the round, 15 points a word.
    private const string Scheme = "MicroBasicChallenge";

    private TestGame game = null!;

    private static TwoClocksEndless Round => Rounds.Current<TwoClocksEndless>();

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
    public void Loops_go_when_a_letter_has_left_the_board_or_after_more_than_ten_rows()
    {
        game.PlayEndless(WSResourcesManager.endlessConfig.endlessSchemes[0].ID);
        game.FindWords(13);
        game.NextWord();
        var board = BoardGrid.Instance;
        var loops = board.foundWordsIndicator.indicatorsParent.GetAll<Indicator>();
        // Thirteen words were found but ten loops are left, with lifetimes from 1 to 10, so the
        // three oldest are gone.
        Assert.That(loops.Select(loop => loop.ttl), Is.EquivalentTo(Enumerable.Range(1, 10)));
        // Splits the loops into visible and transparent ones and takes the lower end of each,
        // converted to the board's own coordinates so that it can be compared with the edge.
        var places = loops.ToLookup(loop => loop.rope.Color.a > 0, loop => board.frameRectTransform.ToLocal(
            loop.Placement.ToWorld(new Vector3(0, Math.Min(loop.rope.From.Y, loop.rope.To.Y), 0))).Y);
        // The bottom edge is negative because Y falls from the top of the board downwards.
        var edge = -board.tiles.GetLength(1) * Tile.Side;
        Assert.That(places[true], Is.Not.Empty.And.All.GreaterThan(edge));
        Assert.That(places[false], Is.Not.Empty.And.All.LessThan(edge));
    }

    [Test]
    public void Words_in_a_row_bring_more_until_one_takes_too_long_and_quick_ones_win_time_back()
    {
        game.PlayEndless(Scheme);
        Assert.That(GameWindow.Current.timerIndicator.timeLeftLabel.Text, Is.EqualTo("30"));
        game.FindWords(3);
        Assert.That(game.Figure("score"), Is.EqualTo(15 + 30 + 45));
        game.NextWord();
        // Three words in a row have cut the word's time from 8 s to 4.5 s, while the round still
        // has its full 30 s.
        Assert.That((Timer.fullSingleWordTime, Timer.time), Is.EqualTo((8 / 2f + 0.5f, 30f)));
        Assert.That(game.Shows("+60"));
        // The two clocks run one after the other: 4.5 s use up the word's time, and the 10 s after
        // that take the round from 30 to 20.
        game.Run(4.5 + 10);
        Assert.That(Timer.time, Is.EqualTo(20).Within(0.1));
        game.Draw();
        game.FindWords();
        // The slow word broke the row, so it brings the basic 15 instead of the 60 that was
        // announced.
        Assert.That(game.Figure("score"), Is.EqualTo(90 + 15));
        var before = Timer.time;
        game.FindWords();
        Assert.That(Timer.time - before, Is.InRange(3, 4.1));
        // 105 points and 30 for the second word of the new row make 135.
        Assert.That(StateText.Write(), Does.Contain("""{"mode":"endless","opponent":null,"score":135,"rope":0}"""));
    }

    /// <summary>
    /// The patterns stand for: nothing hidden; the first letter and at least one more shown, with
    /// some hidden; the first letter alone; nothing shown.
    /// </summary>
    [TestCase("ClassicChallenge", "^[^_]+$")]
    [TestCase("ClassicRiddles", "^[^_](?=.*[^_]).*_")]
    [TestCase("ReflexInitials", "^[^_]_+$")]
    [TestCase("RelaxedBlanks", "^_+$")]
    public void Riddles_hide_letters_as_their_scheme_says(string scheme, string shown)
    {
        game.PlayEndless(scheme);
        for (var i = 0; i < 3; i++)
        {
            game.NextWord();
            Assert.That(GameWindow.Current.wordList.singleWord.singleWordLabel.Text, Does.Match(shown));
            game.FindWords();
        }
    }

    [Test]
    public void The_round_ends_with_its_time_and_each_scheme_keeps_its_record()
    {
        UnlockModeModule.Instance.IsEndlessBribed = true;
        game.PlayEndless(Scheme);
        game.FindWords(2);
        // 15 + 30 = 45 points. Without an earlier record the round must not announce that one was
        // beaten.
        Assert.That((game.Shows("New best!"), game.Shows("45")), Is.EqualTo((false, true)), "there was none to beat");
        game.RunUntil(() => game.Shows("New high score!"), seconds: 45);
        Assert.That(Round.GameResults.newHighscoreAchieved);
        Assert.That((GameStatistics.EndlessRecordBeatenInTotal, GameStatistics.EndlessPlaysInTotal),
            Is.EqualTo((1, 1)));
        game.Click("tryAgainButton");
        game.FindWords();
        // The second try has 15 points against a record of 45, so it must not inherit the first
        // round's success.
        Assert.That((game.Figure("score"), Round.GameResults.newHighscoreAchieved), Is.EqualTo((15, false)));
        game.Restart();
        game.RunUntil(() => Core.States?.CurrentState is MenuState);
        game.PlayEndless(Scheme);
        Assert.That(GameWindow.Current.highScoreIndicator.oldHighScoreLabel.Text, Is.EqualTo("45"));
        // Three words give 90 points and pass the 45 that survived the restart.
        game.FindWords(3);
        Assert.That(game.Shows("New best!"));
        game.Do("press Escape");
        game.RunUntil(() => game.Shows("Your points still count"));
        game.Click("Leave");
        game.RunUntil(() => Core.States.CurrentState is MenuState);
        game.PlayEndless("BasicChallenge");
        Assert.That(GameWindow.Current.highScoreIndicator.oldHighScoreLabel.Text, Is.EqualTo("0"));
        // The record must be saved while the round is still going, since the crash leaves no
        // chance to finish it.
        game.RunUntilSaved(() => game.FindWords());
        game.Crash();
        Assert.That(GameSave.HighscoreOf("BasicChallenge"), Is.Positive);
    }

    [Test]
    public void Each_skipped_word_costs_twice_as_many_gems()
    {
        Core.Store.SetCurrencyCount("Hard", 20);
        game.PlayEndless(Scheme);
        // The costs are 2, 4 and 8 gems: 20 falls to 18, 14 and 6.
        foreach (var left in (int[])[18, 14, 6])
        {
            var word = game.NextWord();
            // Nine seconds outlast the 8 s that the first word has for itself.
            game.Run(9);
            game.Click("Skip word");
            Assert.That(game.Figure("gems"), Is.EqualTo(left));
            Assert.That(game.NextWord(), Is.Not.EqualTo(word));
        }
        game.PlayEndless(Scheme);
        Assert.That(SkipManager.GetCurrentSkipWordCost(), Is.EqualTo(2));
    }

    [Test]
    public void A_word_gets_one_verdict()
    {
        game.PlayEndless(Scheme);
        var word = game.NextWord();
        game.DragAcross(word);
        // The word is already found. These three calls bring other verdicts on it and must change
        // neither count.
        GameManager.Instance.WordFoundByPlayer(word);
        GameManager.Instance.WordFoundByOpponent(word);
        Round.WordLost();
        Assert.That((Round.GameResults.wordsFound, Round.GameResults.wordsFoundEnemy), Is.EqualTo((1, (int?)null)));
        game.FindWords();
        // The second word still earns 30, so the late WordLost did not break the row.
        Assert.That(game.Figure("score"), Is.EqualTo(15 + 30));
    }

    // The letters of a round appear 1 s before they rest, those of a new line 0.4 s.
    [TestCase(0, 40, true)]
    [TestCase(0, 40, false)]
    [TestCase(1, 2, true)]
    [TestCase(1, 2, false)]
    public void A_drag_that_begins_before_the_letters_rest_counts_from_its_first(int words, int frames, bool isFlick)
    {
        game.PlayEndless(Scheme);
        // Restarting brings the letters in anew, so that the drag can begin before they have come
        // to rest.
        if (words == 0) GameManager.Instance.RestartEndlessGame();
        game.FindWords(words);
        // Waits for the moment when no tile is empty but the supply still goes on: there are
        // letters to touch, yet input is not taken.
        game.RunUntil(() => BoardGrid.Instance.gridSupplier.isSupplying
            && !BoardGrid.Instance.gridSupplier.IsAnyTileEmpty());
        game.RunFrames(frames);
        var line = Round.GetWordCoordinates(Round.CurrentWord.word);
        Point(InputKind.PointerPressed, line[0]);
        // A flick jumps straight to the last letter, while a slow drag has reached the second one.
        Point(InputKind.PointerMoved, line[isFlick ? ^1 : 1]);
        Assert.That(GameManager.TakesInput, Is.False);
        // The slow drag is held until the word can be found and finishes afterwards; the flick
        // ends early. Both must count.
        if (!isFlick) game.NextWord();
        Point(InputKind.PointerMoved, line[^1]);
        Point(InputKind.PointerReleased, line[^1]);
        game.Run(1);
        Assert.That(Round.GameResults.wordsFound, Is.EqualTo(words + 1));

        // Posts one pointer event at the centre of a tile and runs a frame, so that events are
        // handled one by one and not in a single batch.
        void Point(InputKind kind, Coordinates cell)
        {
            var place = Sight.CentreOf(BoardGrid.Instance.tiles[cell.x, cell.y].Item);
            Stage.Current.Input.Post(new InputEvent(kind, place));
            game.RunFrames(1);
        }
    }

    [Test]
    public void The_tiles_show_the_board_after_every_line() => PlayOn(Scheme, words: 14);

    [Test, Explicit("A long soak.")]
    public void Every_scheme_lasts_for_150_words()
    {
        foreach (var scheme in WSResourcesManager.endlessConfig.endlessSchemes) PlayOn(scheme.ID, words: 150);
    }

    [Test]
    public void A_start_without_rules_of_its_own_plays_the_last_round_on_a_new_board([Values] bool hasArgs)
    {
        game.PlayEndless(Scheme);
        // Kept because Round will return the new round after StartGame.
        var first = Round;
        GameManager.Instance.StartGame(GameMode.Endless, hasArgs ? new EndlessArgs(Endless.Mode.OneClock) : null);
        game.FindWords();
        Assert.That(Round.currentEndlessWordsearch, Is.Not.SameAs(first.currentEndlessWordsearch));
        Assert.That((Round.currentEndlessWordsearch.gridSize, game.Figure("score")),
            Is.EqualTo((first.currentEndlessWordsearch.gridSize, 15)));
    }

    [Test]
    public void The_last_word_is_shown_then_the_result_and_then_the_closing_tune_is_heard()
    {
        game.PlayEndless(Scheme);
        string? missed = null;
        Round.WordMissed += word => missed = word.word;
        var last = game.NextWord();
        game.RunUntil(() => !GameManager.IsPlaying, seconds: 45);
        // The result is due within 1.8 s of the end, and the tune between 1.8 and 2.2 s.
        game.Run(1.8);
        Assert.That((missed, game.Shows("ResultWindow"), Rounds.IsHeard("gameover")), Is.EqualTo((last, true, false)));
        game.Run(0.4);
        Assert.That(Rounds.IsHeard("gameover"));
    }

    /// <summary>
    /// Finds the given number of words and, before each drag, compares every tile with the board.
    /// NextWord has to come first, as the tiles may still be moving after the last line.
    /// </summary>
    private void PlayOn(string scheme, int words)
    {
        game.PlayEndless(scheme);
        var board = Round.currentEndlessWordsearch;
        for (var i = 0; i < words; i++)
        {
            var word = game.NextWord();
            foreach (var tile in BoardGrid.Instance.tiles)
            {
                // The board has hidden rows above the visible square, so tile row 0 is board row
                // gridSize - 1. With a size of 8, that is row 7.
                var (shown, hidden) =
                    (tile.currentCharacter!.displayedGridCell!, board.cells[tile.x, tile.y + board.gridSize - 1]);
                if (shown != hidden)
                    Assert.Fail($"{scheme}, word {i}: tile {tile.x},{tile.y} shows {shown.letter}.");
            }
            game.DragAcross(word);
        }
        // A drag that missed its word would show up here as a lower count.
        Assert.That(Round.GameResults.wordsFound, Is.EqualTo(words), scheme);
    }
}
