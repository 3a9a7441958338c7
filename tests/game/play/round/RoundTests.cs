/*
 * Plays a five-word level in a running game and checks how a round starts, pauses, ends and is
 * replaced. SetUp goes from the menu through the level window and returns once the hidden words
 * can be read, so each test begins with an open board. Tests then act as a player would, by
 * clicks, drags and keys, or call GameManager and the scenario directly. Game time passes only
 * when a test runs the game, which makes the spans below countable.
 */
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests.Play;

public sealed class RoundTests
{
    private TestGame game = null!;

    /// <summary>
    /// Looked up on each use, so after a reload it gives the new scenario. A test that compares two
    /// rounds must keep the first in a variable.
    /// </summary>
    private static Classic Round => (Classic)GameManager.Instance.currentScenario!;

    [SetUp]
    public void SetUp()
    {
        game = TestGame.StartInMenu();
        Core.UI.GetWindow<LevelInfoWindow>()!.SetLevelInfo("Tutorial-Level2", LevelInfoWindow.State.Intro);
        game.Do("click Play in LevelInfoWindow");
        game.RunUntil(() => game.HiddenWords().Count > 0);
        // Drops whatever was logged during the start, so that a test finds only problems of its
        // own making.
        game.Problems.Clear();
    }

    [TearDown]
    public void TearDown() => game.Dispose();

    [Test]
    public void The_end_is_told_once_and_before_the_round_has_stopped()
    {
        var told = new List<GameStatus>();
        using var listening = GameManager.GameFinished.Listen(_ =>
        {
            told.Add(GameManager.Instance.currentStatus);
            // Stopping again from inside the notification is the point: the nested call must not
            // raise the event a second time. The status noted above must still be Playing, so
            // listeners can read the round as it was before the stop.
            GameManager.Instance.StopGame(RageQuit.Opponent);
        });
        GameManager.Instance.StopGame(RageQuit.Player);
        Assert.That(told, Is.EqualTo([GameStatus.Playing]));
    }

    [Test]
    public void A_level_is_won_by_dragging_across_all_words()
    {
        foreach (var word in game.HiddenWords())
        {
            // The loop walks the list taken at the start, while the check below asks anew, so each
            // word must leave the hidden ones as soon as it is dragged.
            game.DragAcross(word);
            Assert.That(game.HiddenWords(), Does.Not.Contain(word));
        }
        Assert.That(GameManager.Instance.currentStatus, Is.EqualTo(GameStatus.Finished));
        Assert.That(Round.GameResults.wordsFound, Is.EqualTo(5));
        Assert.That(Round.GameResults.coinsReceived, Is.EqualTo(30 + 50 + 70));
        // Gives whatever follows the win time to play, so that errors logged late are caught as
        // well.
        game.Run(3);
        Assert.That(game.Problems, Is.Empty);
    }

    [Test]
    public void The_words_of_the_next_round_are_not_seen_in_their_place_before_they_drop()
    {
        game.Run(2);
        var place = Height();
        game.Do("press Escape");
        game.Click("Leave");
        game.Run(4);
        game.Do("click Play in LevelInfoWindow");
        // Stops at the first frame in which the window is visible, since that is when a list still
        // in its old place would be seen. The limit of 120 frames keeps a window that never opens
        // from hanging the test.
        for (var frame = 0; frame < 120 && Core.UI.GetWindow<GameWindow>() is not { IsVisible: true }; frame++)
            game.RunFrames(1);
        // A greater Y is higher up: the list must start above its resting place, and after two
        // more seconds it must be back there.
        Assert.That(Height(), Is.GreaterThan(place));
        game.Run(2);
        Assert.That(Height(), Is.EqualTo(place).Within(0.01));

        static float Height() => GameWindow.Current.wordList.Placement.Position.Y;
    }

    // Five words: 60 s for the third star, then 70 s for each of the others.
    [TestCase("press Escape")]
    [TestCase("minimise", "restore")]
    public void The_clock_takes_the_stars_and_stands_still_in_a_pause(params string[] pause)
    {
        // At 54 s there is no warning yet; at 59 s it sounds, with the third star still held.
        game.Run(54);
        Assert.That(Rounds.IsHeard("StarBlink"), Is.False);
        game.Run(5);
        Assert.That((Round.StarLevel.Stars.Stars, Rounds.IsHeard("StarBlink")), Is.EqualTo((3, true)));
        foreach (var step in pause) game.Do(step);
        game.Do("until Taking a break?");
        // Ten seconds would carry the clock from 59 past 60 and cost the star if the pause did not
        // hold it.
        game.Run(10);
        game.Click("Keep playing");
        Assert.That(Round.StarLevel.Stars.Stars, Is.EqualTo(3));
        // Now 61 s have been played: the third star is gone and its warning sound has ended.
        game.Run(2);
        Assert.That((Round.StarLevel.Stars.Stars, Rounds.IsHeard("StarBlink")), Is.EqualTo((2, false)));
        // This makes 131 s, just past 60 + 70, so one star is left. The duration checked next
        // leaves out the ten seconds of pause.
        game.Run(70);
        Assert.That(Round.StarLevel.Stars.Stars, Is.EqualTo(1));
        Assert.That(Round.GameResults.levelDuration, Is.InRange(130, 133));
        game.LeaveRound();
        Assert.That(SagaTweaker.CurrentSpeedingFactor, Is.GreaterThan(1), "the next try is easier");
    }

    /// <summary>
    /// The delays of 0, 1 and 6 frames put the minimising at different moments after the click that
    /// resumes the round. In each case the pause must win, and must still be one that can be ended.
    /// </summary>
    [Test]
    public void A_window_minimised_as_soon_as_the_round_goes_on_comes_back_paused([Values(0, 1, 6)] int frames)
    {
        game.Do("press Escape");
        game.Click("Keep playing");
        game.RunFrames(frames);
        game.Do("minimise");
        game.Do("restore");
        game.Run(1);
        Assert.That((GameManager.IsPlaying, game.Shows("Taking a break?")), Is.EqualTo((false, true)));
        game.Click("Keep playing");
        game.Run(1);
        Assert.That(GameManager.IsPlaying);
    }

    [Test]
    public void A_pause_in_the_middle_of_a_drag_costs_nothing()
    {
        var tile = BoardGrid.Instance.tiles[2, 2];
        Stage.Current.Input.Post(new InputEvent(InputKind.PointerPressed, Sight.CentreOf(tile.Item)));
        // A posted event is handled only when frames run, so the selection cannot be checked
        // before this.
        game.RunFrames(2);
        Assert.That(BoardGrid.Instance.IsSelecting);
        game.Do("press Escape");
        Assert.That(BoardGrid.Instance.IsSelecting, Is.False);
        game.Click("Keep playing");
        // The button is let go only after the pause, when the selection is already gone. That late
        // release must not spoil the next drag, which has to count as a normal find.
        game.Do("release");
        game.Run(0.5);
        game.DragAcross(game.HiddenWords()[0]);
        Assert.That(game.HiddenWords(), Has.Count.EqualTo(4));
    }

    [Test]
    public void A_lost_level_takes_no_words_until_it_goes_on_with_its_full_time()
    {
        var words = game.HiddenWords();
        game.DragAcross(words[0]);
        // The level lasts 60 + 70 + 70 = 200 s, so this runs it out of time.
        game.Run(201);
        GameManager.Instance.WordFoundByPlayer(words[1]);
        Assert.That(Round.Verifier.WordsToFindRemaining, Has.Count.EqualTo(4));
        Core.UI.GetWindow<LevelInfoWindow>()!.HideWithoutTransition();
        // Going on restores three stars and the full 200 s but keeps the words: the one found
        // before stays found, and the one refused after the loss can still be taken.
        Round.RealStart();
        Assert.That((Round.StarLevel.Stars.Stars, (int)Timer.time), Is.EqualTo((3, 200)));
        game.DragAcross(words[1]);
        Assert.That(game.HiddenWords(), Has.Count.EqualTo(3));
        Assert.That(game.Problems, Is.Empty);
    }

    [Test]
    public void A_level_that_is_played_again_begins_anew()
    {
        var first = Round;
        game.DragAcross(game.HiddenWords()[0]);
        StoryPathConfig.Instance.LoadLevel(first.StarLevel.Level);
        game.RunUntil(() => game.HiddenWords().Count > 0);
        // Loading the same level must build a new scenario. A reused one would carry over the word
        // found above.
        Assert.That(Round, Is.Not.SameAs(first));
        Assert.That((game.HiddenWords().Count, Round.GameResults.wordsFound), Is.EqualTo((5, 0)));
    }

    [Test]
    public void A_round_that_is_left_while_its_letters_fall_wins_nothing_and_disturbs_no_other()
    {
        var left = Round.StarLevel.Level;
        StoryPathConfig.Instance.LoadLevel(left);
        // Ten frames are too few for the letters to land, so the round is left before its board
        // has opened.
        game.RunFrames(10);
        game.Do("press Escape");
        game.Click("Leave");
        game.RunUntil(() => Core.States.CurrentState is MenuState);
        Assert.That(Round.GameResults.result, Is.EqualTo("quit"));
        Assert.That(GameSave.levelsCompleted, Is.Empty);
        game.Do("click Play in LevelInfoWindow");
        game.RunUntil(() => game.HiddenWords().Count > 0);
        Assert.That(Round.StarLevel.Level, Is.Not.SameAs(left));
        // A start still pending from the round that was left would have set this clock going early
        // or anew, so it must stand at the full time when the words appear.
        Assert.That(Timer.time, Is.EqualTo(Round.StarLevel.Stars.FullTime).Within(0.1f));
        Assert.That(game.Problems, Is.Empty);
    }

    [Test]
    public void A_pause_holds_the_steps_of_the_round_and_its_end_ends_them()
    {
        List<string> taken = [];
        // Even a wait in real seconds belongs to the round's steps: ten seconds of pause must
        // bring on neither this one nor the next.
        GameManager.Steps.After(Wait.RealSeconds(2), () => taken.Add("soon"));
        GameManager.Steps.After(Wait.Seconds(6), () => taken.Add("late"));
        game.Do("press Escape");
        game.Run(10);
        game.Click("Keep playing");
        Assert.That(taken, Is.Empty);
        game.Run(2);
        // About two seconds after the pause "soon" has run and "late" is still waiting. Loading a
        // level ends the old round's steps, so "late" never comes although ten more seconds pass.
        StoryPathConfig.Instance.LoadLevel(Round.StarLevel.Level);
        game.Run(10);
        Assert.That(taken, Is.EqualTo(["soon"]));
    }

    [Test]
    public void The_rules_do_not_open_a_board_that_somebody_else_holds()
    {
        var ice = GameVariables.HoldInput();
        Round.RealStart();
        // No hidden words are reported while input is held, even though the round has started.
        // Once the other holder lets go, all five appear without another start.
        Assert.That(game.HiddenWords(), Is.Empty);
        ice.Dispose();
        Assert.That(game.HiddenWords(), Has.Count.EqualTo(5));
    }

    [Test]
    public void Tiles_can_be_entered_again_half_a_second_after_the_first_of_two_words()
    {
        GameVariables.isTileEnterable = false;
        game.Run(1);
        GameVariables.DisableTileEnteringForAWhile();
        game.Run(0.3);
        // The second call must not begin the half second anew. At 0.3 s the tiles are still
        // closed; at 0.6 s they are open, only 0.3 s after this call.
        GameVariables.DisableTileEnteringForAWhile();
        Assert.That(GameVariables.isTileEnterable, Is.False);
        game.Run(0.3);
        Assert.That(GameVariables.isTileEnterable);
    }

    [Test]
    public void The_end_of_a_pause_does_not_reopen_a_lost_level()
    {
        game.Run(201);
        // A resume may arrive after the time has run out; it must leave the status as it is.
        GameManager.Instance.ResumeGame();
        Assert.That(GameManager.Instance.currentStatus, Is.EqualTo(GameStatus.OutOfTime));
    }
}
