/*
 * Plays the kinds of round listed in the table and checks what they leave behind: parts of the
 * screen, running timers, looping sounds and items in memory. Play starts a round by its ID,
 * FindWords moves it on, and LeaveRound or the next Play ends it. PlayEveryKind does this for the
 * memory test and returns weak references, which do not themselves keep anything alive. A long
 * explicit test wins the levels of the story path.
 */
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests;

public sealed class EveryRoundTests
{
    private const string Endless = "BasicChallenge", Duel = "duel";

    // Each kind of round, and which of the changing parts of the screen it shows.
    private static readonly (string ID, string Mode, string[] Parts)[] kinds =
    [
        ("Tutorial-Level2", "classic", ["stars", "slots", "hintsIndicator"]),
        ("Tutorial-Level3", "challenge", ["stars", "singleWord", "wordFloats", "hintsIndicator"]),
        (Endless, "endless", ["singleWord", "timerIndicator", "scoreLabel"]),
        ("Tutorial-Level4", "boss", ["singleWord", "barrel", "hintsIndicator"]),
        (Duel, "duel", ["singleWord", "regatta"]),
    ];

    [Test]
    public void Nothing_of_a_round_remains_in_the_next([Values] bool byWayOfMenu)
    {
        using var game = TestGame.StartInMenu();
        // The last two parts belong to no kind in the table. They are added so that they are
        // noticed if they stay on the screen.
        string[] allParts = [.. kinds.SelectMany(kind => kind.Parts).Distinct(), "skipButton", "firstLetterIndicator"];
        // Forwards and then backwards, so neighbours in the table follow each other in both
        // orders, and a duel follows a duel.
        foreach (var (id, mode, parts) in kinds.Concat(kinds.Reverse()))
        {
            Play(game, id);
            Assert.That(allParts.Where(game.Shows), Is.EquivalentTo(parts), id);
            Assert.That((GameWindow.Current.barRope.IsActive, ColorsManager.GameColors.id != "All"),
                Is.EqualTo((mode != "duel", mode != "duel")), id);
            var opponent = id == Duel ? "computer" : null;
            Assert.That(Stage.Current.Report!.Round, Is.EqualTo(new RoundReport(mode, opponent, 0, 0)));
            game.FindWords();
            game.NextWord();
            // Brings up something that could linger: the offer to skip in the endless round, and a
            // hint in those that show the hintsIndicator. The duel has neither.
            if (id == Endless) game.Run(12);   // until it offers to skip
            else if (id != Duel) GameWindow.Current.hintsIndicator.ApplyHint();
            if (id != kinds[0].ID) game.FindWords();
            game.Run(byWayOfMenu ? 1.05 : 0.3);   // a line falls, or a barrel flies
            // Without the menu the next Play starts while this round is still running, and has to
            // clear it away itself.
            if (!byWayOfMenu) continue;
            game.LeaveRound();
            game.Run(2);
            Assert.That((Stage.Current.Report.Round, Timer.IsMasterRunning, Timer.IsWordRunning),
                Is.EqualTo(((RoundReport?)null, false, false)));
        }
        // Zero shows that the rounds were broken off and none of these levels was won.
        Assert.That(game.Figure("levels"), Is.Zero);
        Assert.That(game.Problems, Is.Empty);
    }

    // What loops is stopped by whoever started it, or is heard for ever.
    [Test]
    public void No_sound_of_a_round_outlives_it()
    {
        foreach (var (id, _, _) in kinds)
        {
            // A new game for each kind, so a loop that is still heard belongs to the round just
            // played.
            using var game = TestGame.StartInMenu();
            Play(game, id);
            if (id == Endless) game.RunUntil(() => !GameManager.IsPlaying, seconds: 300);
            while (GameManager.IsPlaying) game.FindWords();
            // Gives the sounds of the ending time to finish before the loops are listened for.
            game.Run(10);
            Assert.That(Rounds.HeardLoops(), Is.Empty, id);
        }
    }

    // A listener that was never ended, or a list that only grows, would hold on to them.
    [Test]
    public void Earlier_rounds_and_their_destroyed_items_leave_the_memory()
    {
        using var game = TestGame.StartInMenu();
        var earlier = PlayEveryKind(game);
        var items = AllItems().Count();
        // The second pass also displaces the last round of the first, which the game could still
        // hold as its current one. The number of items after the first pass is the limit for the
        // second.
        PlayEveryKind(game);
        GC.Collect();

        // A target that was collected is null and passes. Items that are still in use may live on,
        // but a round of the first pass or a destroyed item may not.
        Assert.That(earlier.Select(reference => reference.Target)
            .Where(held => held is IScenario or SceneItem { IsDestroyed: true }), Is.Empty);
        Assert.That(AllItems().Count(), Is.LessThanOrEqualTo(items));
    }

    [Test]
    public void Ten_seconds_of_pause_change_nothing([Values(0.2, 1.1, 3)] double secondsAfterWord)
    {
        using var game = TestGame.StartInMenu();
        foreach (var (id, _, _) in kinds)
        {
            Play(game, id);
            game.FindWords();
            // The three waits let the pause begin at different moments after a found word.
            game.Run(secondsAfterWord);
            game.Do("press Escape");
            // Taken after Escape, so it describes the paused round and not the moment before.
            var before = Standing();
            game.Run(10);
            Assert.That(Standing(), Is.EqualTo(before), id);
            game.Click("Keep playing");
            game.FindWords();
        }

        // Tuples compare by value even when held as objects, so a change in any one of the five
        // values fails the test.
        static object Standing() => (Timer.time, Timer.singleWordTime, Timer.timeTracked, GameVariables.InputBlocked,
            GameManager.Instance.currentScenario!.Verifier.WordsToFindRemaining[0]);
    }

    [Test, Explicit("A long soak.")]
    public void Every_level_can_be_won_as_what_it_is([Values("English", "German", "Spanish", "Arabic")] string language)
    {
        using var game = TestGame.StartInMenu(language: language);
        foreach (var node in StoryPathConfig.Instance.nodes)
        {
            game.PlayLevel(node.identifier);
            game.WinRound();
            // Is.TypeOf asks for exactly this type, so a derived scenario would not pass.
            Assert.That(GameManager.Instance.currentScenario, node.level.levelType switch
            {
                LevelType.TimeChallenge => Is.TypeOf<TimeChallengeEndless>(),
                LevelType.BossFight => Is.TypeOf<BossFightEndless>(),
                _ => Is.TypeOf<Classic>(),
            });
        }
        Assert.That(game.Figure("levels"), Is.EqualTo(StoryPathConfig.Instance.nodes.Count));
        Assert.That(game.Problems, Is.Empty);
    }

    /// <summary>
    /// The lasting scene is added to the others, so items that outlive a change of scene are
    /// counted too.
    /// </summary>
    private static IEnumerable<SceneItem> AllItems() => Stage.Current.Scenes.All.Append(Stage.Current.Scenes.Lasting)
        .SelectMany(scene => scene.Roots).SelectMany(root => root.Tree());

    /// <summary>Plays a word of each kind of round, and tells the rounds and all items that there were.</summary>
    private static List<WeakReference> PlayEveryKind(TestGame game)
    {
        var seen = new List<WeakReference>();
        foreach (var (id, _, _) in kinds)
        {
            // Items are noted before and after the round begins, so those of the menu and those of
            // the round are both watched. The scenario has to be noted before LeaveRound ends it.
            seen.AddRange(AllItems().Select(item => new WeakReference(item)));
            Play(game, id);
            game.FindWords();
            seen.AddRange(AllItems().Select(item => new WeakReference(item)));
            seen.Add(new WeakReference(GameManager.Instance.currentScenario));
            game.LeaveRound();
            game.Run(2);
        }
        return seen;
    }

    private static void Play(TestGame game, string id)
    {
        // Endless is passed on as the ID of its round, while Duel just selects the branch; other
        // IDs are played as levels.
        if (id == Endless) game.PlayEndless(id);
        else if (id == Duel) game.PlayDuel();
        else game.PlayLevel(id);
    }
}
