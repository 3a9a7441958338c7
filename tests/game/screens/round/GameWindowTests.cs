/*
 * Plays levels through the round's window and checks its hint button, word list, pause and counter
 * of words. Play opens a level and returns only when words are on the board and input is free;
 * Press and Find then act as the player would. Balances are set in the store before a hint is
 * pressed, since they decide whether it is paid with a held hint, coins or a video. Times matter
 * throughout: game.Run moves the round's clock, so each wait is chosen to fall just before or
 * after an expected change.
 */
using System.Numerics;
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Services.Outside;

namespace Wordtug.Tests.Screens;

public sealed class GameWindowTests
{
    private TestGame game = null!;

    [SetUp]
    public void SetUp() => game = TestGame.StartInMenu();

    [TearDown]
    public void TearDown() => game.Dispose();

    [Test]
    public void Hints_take_what_the_player_holds_then_coins_then_a_video()
    {
        Play("World5-Level7");   // shows nothing of its words
        Core.Store.SetCurrencyCount("hint", 2);
        Core.Store.SetCurrencyCount("Soft", 50);
        Press();
        Press();
        Assert.That((game.Figure("hints"), game.Coins), Is.EqualTo((0, 50)));
        Press();
        // With no hints left the third press costs 20 of the 50 coins.
        Assert.That(game.Coins, Is.EqualTo(30));
        Find();
        Press();   // the next one costs 60
        // 30 coins do not cover 60, so a video has begun, and its hint is not counted until it is
        // over.
        Assert.That(GameManager.Instance.currentScenario!.GameResults.hintsUsed, Is.EqualTo(3));
        game.RunUntil(() => !Core.Activity.IsEntered);
        Assert.That(GameManager.Instance.currentScenario!.GameResults.hintsUsed, Is.EqualTo(4));
        Assert.That(game.Coins, Is.EqualTo(30));
        Assert.That(game.Figure("hints"), Is.Zero);
    }

    [Test]
    public void A_hint_outlives_a_round_that_ends_before_its_video_is_closed()
    {
        Play("World5-Level7");
        Core.Store.SetCurrencyCount("hint", 0);
        Core.Store.SetCurrencyCount("Soft", 0);
        // A manual video stays open until it is closed, which leaves room for the crash in
        // between.
        game.Adverts = AdvertOutcome.Manual;
        Press();
        // The crash must come after the save, or the reward would be lost with the round.
        game.RunUntilSaved(() => game.RunUntil(() => game.Shows("Your reward is ready")));
        game.Crash();
        game.RunUntil(() => game.Shows("SagaWindow"));
        // The round is gone after the restart, so the reward turns up as a hint the player holds.
        Assert.That(game.Figure("hints"), Is.EqualTo(1));
    }

    [Test]
    public void A_video_that_the_button_has_not_asked_for_gives_no_hint_and_holds_no_clock()
    {
        Play("World5-Level7");
        var button = GameWindow.Current.hintsIndicator;
        // The callbacks are called without a press before them, so they must neither count a hint
        // nor leave the timer held.
        button.VideoAdShown();
        button.VideoAdWatched();
        Assert.That((GameManager.Instance.currentScenario!.GameResults.hintsUsed, Timer.IsHeld),
            Is.EqualTo((0, false)));
    }

    [Test]
    public void Each_hint_shows_more_until_one_points_at_a_word()
    {
        Play("World5-Level7");
        var word = game.HiddenWords()[0];
        // The list writes words with one capital: GULL is looked for as Gull, and as G___ after
        // the first hint.
        var whole = word[0] + word[1..].ToLowerInvariant();
        Press();
        Assert.That(game.Shows(whole[0] + new string('_', whole.Length - 1)));
        Press();
        Assert.That(game.Shows(whole), Is.False);
        Press();
        Assert.That(game.Shows(whole));
        Assert.That(game.Shows("rotateParentTransform"), Is.False);
        // One of these pays for the mark. The press while the mark is showing must leave the
        // other, which the last press then takes.
        Core.Store.SetCurrencyCount("hint", 2);
        Press();
        game.Run(0.3);
        Assert.That(game.Shows("rotateParentTransform"));
        Press();   // one mark at a time
        Assert.That(game.Figure("hints"), Is.EqualTo(1));
        var marked = GameWindow.Current.wordList.firstLetterIndicator.MarkedWord!;
        // Any word but the marked one, to show that only finding the marked word removes the mark.
        game.DragAcross(game.HiddenWords().First(other => other != marked));
        game.Run(0.5);
        Assert.That(game.Shows("rotateParentTransform"), "another word was found");
        game.DragAcross(marked);
        game.Run(0.5);
        Assert.That(game.Shows("rotateParentTransform"), Is.False);
        Press();
        Assert.That(game.Figure("hints"), Is.Zero);
    }

    [Test]
    public void A_hint_marks_the_first_letter_also_of_a_word_that_begins_and_ends_alike([Values] bool isForward)
    {
        var sample = new WordInfo { categoryID = "", theme = "home", difficulty = 1 };
        // Words such as MUCTUM read MU from either end, so their first letters do not tell which
        // end is the start. They must be in place before the level builds its board.
        WordsBaseManager.InitWordsBase(
            [.. "CDFGHJKLNP".Select(letter => sample with { word = $"MU{letter}TUM" })], ["X"], []);
        var setup = StoryPathConfig.Instance.GetLevel("World1-Level6")!.wordsearchSetup;
        (setup.forward, setup.backward) = (isForward, !isForward);
        Play("World1-Level6");
        var round = Rounds.Current<BossFightEndless>();
        // For a backward word the coordinates run against the reading direction, so its first
        // letter is the last of them.
        var first = round.GetWordCoordinates(round.CurrentWord.word)[isForward ? 0 : ^1];
        Press();
        game.Run(0.6);
        var mark = GameWindow.Current.wordList.firstLetterIndicator.rotateParentTransform.Item;
        var tile = BoardGrid.Instance.tiles[first.x, first.y].Item;
        Assert.That(Vector2.Distance(Sight.CentreOf(mark), Sight.CentreOf(tile)), Is.LessThan(10));
    }

    [Test]
    public void No_time_runs_under_a_message()
    {
        Play("Tutorial-Level2");
        Core.Store.SetCurrencyCount("hint", 0);
        Core.Store.SetCurrencyCount("Soft", 0);
        // A cancelled video gives no hint and brings up the message instead; with no hints or
        // coins there is no other way to pay.
        OutsideWorld.Current.Settings = OutsideWorld.Current.Settings with { Adverts = AdvertOutcome.Cancel };
        Press();
        var before = Timer.time;
        game.RunUntil(() => game.Shows("MessageDialog"));
        game.Run(100);
        // 100 seconds pass under the message, and the clock may lose at most 0.2 of them.
        Assert.That(Timer.time, Is.EqualTo(before).Within(0.2f));
        game.Click("OK");
        game.Run(2);
        Assert.That(Timer.time, Is.LessThan(before - 1));
        Find();
        Assert.That(GameManager.Instance.currentScenario!.GameResults.wordsFound, Is.EqualTo(1));
    }

    [Test]
    public void Found_words_are_counted_and_leave_the_list()
    {
        Play("Tutorial-Level2");
        var list = GameWindow.Current.wordList;
        Assert.That(list.foundLabel.Text + list.totalLabel.Text, Is.EqualTo("0/5"));
        var word = game.HiddenWords()[0];
        game.DragAcross(word);
        game.Run(1);
        Assert.That(game.Shows(word));
        // A found word stays readable for a while: it is still there after one second and gone
        // after three.
        game.Run(2);
        Assert.That(game.Shows(word), Is.False);
        Find();
        Assert.That(list.foundLabel.Text + list.totalLabel.Text, Is.EqualTo("2/5"));
    }

    [Test]
    public void A_pause_is_no_time_to_look_for_words()
    {
        Play("Tutorial-Level2");
        game.Click("pause");
        game.Run(1);
        Assert.That(game.Shows("tilesParent"), Is.False);
        game.Click("Keep playing");
        game.Run(0.5);
        Assert.That(game.Shows("tilesParent"));
    }

    [Test]
    public void A_single_word_shows_itself_letter_by_letter_but_not_during_a_pause()
    {
        Play("Tutorial-Level2");
        var list = GameWindow.Current.wordList;
        list.cluesVisibilityOnStart = CluesVisibility.FirstLetters;
        // With a letter every 2 seconds, GULL still reads G___ at 1.8 and has two letters at 2.2.
        // The pause adds nothing, and 4.5 more make 6.7, past the last letter at 6.
        list.timeToNextLetter = 2;
        list.InitializeWordList("GULL", "Birds", "");
        game.Run(1.8);
        Assert.That(game.Shows("G___"));
        game.Run(0.4);
        Assert.That(HiddenLetters(), Is.EqualTo(2));
        game.Click("pause");
        game.Run(5);
        Assert.That(HiddenLetters(), Is.EqualTo(2));
        game.Click("Keep playing");
        game.Run(4.5);
        Assert.That(game.Shows("GULL"));
        Assert.That(list.currentCluesVisibility, Is.EqualTo(CluesVisibility.WholeWords));

        list.InitializeWordList("GULL", "Birds", "");
        game.Run(2.2);
        list.IncrementClue();
        // With two of four letters showing, a hint gives the whole word instead of one more
        // letter.
        Assert.That(game.Shows("GULL"), "half of it could be read already");

        list.InitializeWordList("TERN", "Birds", "");
        list.StopProgressiveCoroutine();
        game.Run(2.2);
        // Once stopped, the word keeps its first letter and gains no other in 2.2 seconds.
        Assert.That(game.Shows("T___"));

        list.cluesVisibilityOnStart = CluesVisibility.Lengths;
        for (var i = 0; i < 20; i++)   // the letter that shows itself may be the one that the hint would show
        {
            list.InitializeWordList("HERON", "Birds", "");
            list.timeToNextLetter = 2;
            game.Run(2.2);
            // Lengths starts with five blanks, and the first letter shows itself at 2 seconds,
            // which leaves four.
            Assert.That(HiddenLetters(), Is.EqualTo(4));
            var seen = list.singleWord.singleWordLabel.Text;
            list.IncrementClue();
            Assert.That(HiddenLetters(), Is.LessThan(4));
            // Compares the text after the hint with the text before it: a place may change only if
            // it was blank.
            Assert.That(list.singleWord.singleWordLabel.Text.Zip(seen)
                .All(pair => pair.Second is '_' || pair.First == pair.Second), "a hint hides nothing");
        }

        int HiddenLetters() => list.singleWord.singleWordLabel.Text.Count(letter => letter == '_');
    }

    [Test]
    public void The_hint_button_shakes_after_ten_quiet_seconds_unless_a_hint_is_showing()
    {
        Play("Tutorial-Level2");
        var hints = GameWindow.Current.hintsIndicator;
        var shakes = 0;
        // Counts shakes that have ended, so the second check comes at 11 seconds and not right at
        // 10.
        hints.shakeEffect.PlayFinished += () => shakes++;
        game.Run(9);
        Assert.That(shakes, Is.Zero);
        game.Run(2);
        Assert.That(shakes, Is.EqualTo(1));
        hints.ApplyHint();
        game.Run(11);
        Assert.That(shakes, Is.EqualTo(1));
    }

    [Test]
    public void A_line_of_floats_counts_the_words_that_are_left()
    {
        Play("Tutorial-Level2");
        var window = GameWindow.Current;
        window.wordList.SetMode(WordList.ListMode.SingleWord);
        // The first number lays out a line of four floats; a lower one ticks off the difference.
        // After null the next number starts a new line, so 2 gives two floats and no tick.
        window.SetWordsToFindCounter(4);
        window.SetWordsToFindCounter(3);
        Assert.That((Shown("wordFloat"), Shown("tick")), Is.EqualTo((4, 1)));
        window.SetWordsToFindCounter(null);
        window.SetWordsToFindCounter(2);
        game.RunFrames(1);
        Assert.That((Shown("wordFloat"), Shown("tick")), Is.EqualTo((2, 0)));

        int Shown(string name) =>
            window.wordFloats.Item.Tree().Count(item => item.Name == name && item.IsActiveInTree);
    }

    /// <summary>
    /// Waits for free input as well as for words, because a drag or press made while input is
    /// blocked would be lost.
    /// </summary>
    private void Play(string level)
    {
        Core.UI.GetWindow<LevelInfoWindow>()!.SetLevelInfo(level, LevelInfoWindow.State.Intro);
        game.Do("click Play in LevelInfoWindow");
        game.RunUntil(() => game.HiddenWords().Count > 0 && !GameVariables.InputBlocked);
    }

    private void Press() => GameWindow.Current.hintsIndicator.hintsButton.Press();

    /// <summary>
    /// Finds whichever hidden word comes first, and runs half a second so that it has been counted
    /// when the caller looks.
    /// </summary>
    private void Find()
    {
        game.DragAcross(game.HiddenWords()[0]);
        game.Run(0.5);
    }
}
