using System.Numerics;
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Tutorials;

namespace Wordtug.Tests;

public sealed class MainTutorialTests
{
    private static readonly string[] steps =
    [
        "LevelInfo", "DragWord", "IntroduceHint", "IntroduceDiagonal", "IntroduceBackwards", "IntroduceTimeChallenge",
        "EndGameTimeChallenge", "IntroduceBoss", "IntroduceBoss2", "IntroduceBoss3",
    ];

    public enum Mishap { Skip, Escape, Loss, Leave, Kill }

    [TestCase("English")]
    [TestCase("Arabic")]
    [TestCase("German", Explicit = true)]
    [TestCase("Spanish", Explicit = true)]
    public void A_new_player_gets_through_by_doing_what_the_owl_says(string language)
    {
        using var game = Pupil.StartInMenu(language);
        var pupil = new Pupil(game) { IsAttentive = true };
        pupil.PlayUntil(() => Tutorial.IsFinished);
        Assert.That(pupil.Heard, Is.EqualTo(steps));
        Assert.That(Tutorial.FinishedSteps.Take(6), Is.EqualTo((string[])
        [
            "t020_levelinfo", "t050_findword1start", "t060_findword1end", "t070_hint", "t061_findword2end",
            "t062_findword3end",
        ]));
        pupil.AssertScreenIsFree();
        game.WinRound();
    }

    [TestCase(Mishap.Skip, "LevelInfo")]
    [TestCase(Mishap.Skip, "DragWord")]
    [TestCase(Mishap.Escape, "DragWord")]
    [TestCase(Mishap.Loss, "IntroduceHint")]
    [TestCase(Mishap.Leave, "IntroduceHint")]
    [TestCase(Mishap.Kill, "IntroduceBackwards")]
    public void A_mishap_traps_nobody(Mishap mishap, string step) => Suffer(mishap, step, playsToEnd: false);

    [Test, Explicit("Takes a minute")]
    public void No_mishap_at_any_step_traps_anybody([Values] Mishap mishap, [ValueSource(nameof(steps))] string step) =>
        Suffer(mishap, step, playsToEnd: true);

    [Test]
    public void A_level_that_is_won_with_next_unpressed_leads_on_and_a_second_start_skips_no_step()
    {
        using var game = Pupil.StartInMenu();
        var pupil = new Pupil(game);
        Tutorial.StartTutorial();
        pupil.PlayTo("IntroduceHint");
        while (GameManager.IsPlaying) GameManager.Instance.WordFoundByPlayer(game.HiddenWords()[0]);
        pupil.AssertScreenIsFree();
        pupil.PlayUntil(() => game.Shows("Level 2"));
        // Won with all stars, it would open for nobody.
        StoryPathConfig.Instance.GetStoryPathNode("Tutorial-Level1")
            .Change(data => (data.stars, data.revealedStars, data.isFinished) = (2, 2, false));
        game.Click("close", "Tutorial-Level1");
        game.RunFrames(3);
        Assert.That(Sight.FindButton("Tutorial-Level1")!.Get<LevelBuoy>()!.body.LocalAngles.Z, Is.Not.Zero,
            "it answers, although nothing opens");
        game.Click("Tutorial-Level2");
        pupil.PlayTo("IntroduceTimeChallenge");
        Assert.That(pupil.Heard, Is.EqualTo((string[])["LevelInfo", "DragWord", .. steps[3..5]]));
    }

    [Test]
    public void The_clock_waits_for_the_owl_and_an_idle_player_sees_a_word_jump()
    {
        using var game = Pupil.StartInMenu();
        var pupil = new Pupil(game);
        pupil.PlayTo("DragWord");
        var time = Timer.time;
        game.Do("resize 270 480");
        pupil.PlayTo("IntroduceHint");
        game.Draw();
        game.Run(3);
        Assert.That(Timer.time, Is.EqualTo(time));
        game.Click("nextButton");
        Assert.That(WatchJumps(game, 11.75), Is.Empty);
        Assert.That(game.HiddenWords(), Has.One.EqualTo(Spelt(WatchJumps(game, 1.75))).IgnoreCase);

        pupil.PlayTo("IntroduceBackwards");
        game.Click("nextButton");
        var wasBackward = false;
        while (game.HiddenWords().Count > 1)
        {
            Assert.That(WatchJumps(game, 10.5), Is.Empty, "the word before is found");
            var jumped = WatchJumps(game, 3);
            var word = Spelt(jumped);
            Assert.That(game.HiddenWords(), Has.One.EqualTo(word).IgnoreCase);
            wasBackward |= jumped[0].Placement.Position.X > jumped[^1].Placement.Position.X;
            game.DragAcross(word);
        }
        Assert.That(wasBackward);
    }

    // The tiles whose letters jump within so many seconds, in their order.
    private static List<Tile> WatchJumps(TestGame game, double seconds)
    {
        var letters = BoardGrid.Instance.tiles.Cast<Tile>().ToList();
        var jumped = new List<Tile>();
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            game.RunFrames(1);
            jumped.AddRange([.. letters.Where(IsJumping).Except(jumped)]);
        }
        return jumped;

        static bool IsJumping(Tile tile) => tile.currentCharacter?.Placement.LocalScale.X > 1.1f;
    }

    private static string Spelt(IEnumerable<Tile> tiles) =>
        string.Concat(tiles.Select(tile => tile.currentCharacter?.displayedGridCell?.letter));

    [Test]
    public void No_word_is_found_through_the_dimming_while_the_owl_only_explains()
    {
        using var game = Pupil.StartInMenu();
        var pupil = new Pupil(game);
        pupil.PlayTo("IntroduceHint");
        var words = game.HiddenWords();
        pupil.DragOnScreen(words[0]);
        Assert.That(game.HiddenWords(), Is.EqualTo(words));
        game.Click("hintsIndicator");
        Assert.That(game.Figure("hints"), Is.EqualTo(2));
        pupil.AssertScreenIsFree();

        pupil.PlayTo("IntroduceDiagonal");
        pupil.DragOnScreen(game.HiddenWords()[0]);
        Assert.That((game.Figure("words"), Pupil.Step), Is.EqualTo((1, "IntroduceBackwards")));

        pupil.PlayTo("EndGameTimeChallenge");
        words = game.HiddenWords();
        pupil.DragOnScreen(words[0]);
        Assert.That(game.HiddenWords(), Is.Not.EqualTo(words), "Nothing is dimmed, so the board is free.");
        pupil.AssertScreenIsFree();
    }

    [Test]
    public void The_first_hole_frames_its_word_and_no_other_letter()
    {
        using var game = Pupil.StartInMenu();
        new Pupil(game).PlayTo("DragWord");
        game.Run(2);
        var hole = CheeseWindow.instance.cheeseBg.rims[0].Placement;
        var word = game.HiddenWords().Select(TutorialHelper.TilesOf)
            .MinBy(tiles => Vector3.Distance(Middle(tiles[0]) + Middle(tiles[^1]), 2 * hole.Position))!;
        var tile = Tile.Side * word[0].Placement.WorldScale.X;
        var way = Vector3.Abs(Middle(word[^1]) - Middle(word[0])) / tile;
        var room = hole.Size * hole.WorldScale.X / tile - new Vector2(way.X, way.Y);
        Assert.That(new[] { room.X, room.Y }, Is.All.InRange(1, 1.2), "tiles");

        static Vector3 Middle(Tile tile) => Owl.MiddleOf(tile.Placement)();
    }

    [Test]
    public void The_owl_stands_beside_the_word_that_can_be_found_already()
    {
        using var game = Pupil.StartInMenu(seed: 7);   // that word begins or ends in her usual corner
        var pupil = new Pupil(game);
        foreach (var step in (string[])["IntroduceTimeChallenge", "EndGameTimeChallenge"])
        {
            pupil.PlayTo(step);
            game.Run(0.5);
            var owl = Sight.CentreOf(TutorialHUD.instance.owlRectTransform.Item);
            Assert.That(Sight.IsFree(Sight.FindButton("pause")!), "who searches already may want a pause");
            var word = TutorialHelper.TilesOf(game.HiddenWords()[0]).Select(tile => Sight.CentreOf(tile.Item));
            Assert.That(word.Min(letter => Vector2.Distance(owl, letter)), Is.GreaterThan(0.08 * Screen.Width), step);
        }
    }

    [Test]
    public void Skip_keeps_clear_of_the_place_where_an_intro_is_closed([Values("English", "Arabic")] string language)
    {
        using var game = Pupil.StartInMenu(language);
        new Pupil(game).PlayTo("LevelInfo");
        game.Run(0.5);
        var close = Core.UI.GetWindow<LevelInfoWindow>()!.closeButtons[0].Placement;
        var skip = AdditionalCanvas.Instance.skipButton.Placement;
        Assert.That(Owl.MiddleOf(close)().X * Owl.MiddleOf(skip)().X, Is.Negative, "they stand on either side");
    }

    [Test]
    public void The_owl_leaves_with_the_intro_and_comes_back_with_it([Values("LevelInfo", "IntroduceBoss")] string step)
    {
        using var game = Pupil.StartInMenu();
        var pupil = new Pupil(game);
        foreach (var elsewhere in new[] { "settingsButton", "portrait" })
        {
            pupil.PlayTo(step);
            game.Click(elsewhere);
            pupil.AssertScreenIsFree();
            game.Do("press Escape");
            game.RunUntil(() => Pupil.Step == step);
        }
        game.Click("playSaga");   // a second press on "Cast off!" lands there
        game.Run(1);
        game.RunUntil(() => Pupil.Step == step && Sight.FindButton("playButton") is not null);
        Assert.That(MainHud.Current.shop.Look, Is.EqualTo(TabButton.Disabled), "it opens nothing yet");
        game.Click("skipButton", "warning");
        Assert.That(MainHud.Current.shop.Look, Is.EqualTo(TabButton.Inactive));
    }

    [Test]
    public void The_owl_comes_even_after_a_look_into_the_settings_before_her_first_word()
    {
        using var game = Pupil.StartInMenu();
        game.RunUntil(() => game.Shows("settingsButton"));
        game.Run(0.2);
        game.Click("settingsButton");
        game.Run(1);
        game.Do("press Escape");
        game.RunUntil(() => Pupil.Step == "LevelInfo");
    }

    [TestCase("LevelInfo", "skipButton", "warning")]
    [TestCase("IntroduceBoss3", "nextButton in TutorialHUD")]
    public void The_tutorials_end_outlives_a_crash(string step, params string[] buttons)
    {
        using var game = Pupil.StartInMenu(savesPromptly: true);
        new Pupil(game).PlayTo(step);
        // It begins when the tabs open, and is saved at once, with the tutorial's end along.
        game.RunUntilSaved(() => _ = ChestsManager.FreeChest);
        game.Click(buttons);
        game.Crash();
        Assert.That(Tutorial.IsFinished);
    }

    [Test]
    public void The_steps_that_the_configuration_does_not_use_lead_through_the_levels_too()
    {
        using var game = TestGame.StartWithTutorials();
        game.RunUntil(() => game.Shows("fox"));
        const TutorialPlace Menu = TutorialPlace.Menu, Intro = TutorialPlace.Intro, Round = TutorialPlace.Round;
        List<TutorialStep> script =
        [
            Told("BeginSaga", 1, Menu), Done("TapLevel1", 1, Menu), Done("LevelInfo", 1, Intro),
            Told("WordsToFind", 1, Round), Done("SetWordToFindIndicator", 1, Round), Told("MoreWords", 1, Round),
            Told("IntroduceStars", 1, Round), Told("IntroduceStars3", 1, Round), Told("HighlightStars", 1, Round),
            Told("IntroduceStars4", 1, Round, goesOn: false), Told("EndGame", 2, Menu),
            Told("HighlightDiagonalLevel", 2, Menu), Done("PlayDiagonal", 2, Intro),
            Done("HighlightTimeChallengeLevel", 3, Menu), Told("IntroduceBoss2", 4, Round),
            Told("AnimateFillImage", 4, Round), Told("EndGameBoss", 4, Round, goesOn: false),
        ];
        foreach (var step in script.Where(step => step.place != Round)) step.owlVericalOffset = 305;   // above Play
        WSResourcesManager.tutorialConfig.tutorialSteps = [.. script, Told("Finish", 5, Menu)];
        game.Click("fox", "confirmButton");
        var pupil = new Pupil(game);
        pupil.PlayUntil(() => Tutorial.CompletedSteps?.Contains("EndGameBoss") == true);
        // That one is over as soon as the intro shows.
        Assert.That(pupil.Heard.Except(["TapLevel1"]),
            Is.EqualTo(script.Select(step => step.ID).Except(["TapLevel1"])));
        pupil.AssertScreenIsFree();
        game.WinRound();
        game.RunUntil(() => Pupil.Step == "Finish" || Sight.FindButton("playButton") is not null);
        game.Click("playButton");
        game.RunUntil(() => Pupil.Step == "Finish");

        static TutorialStep Done(string id, int level, TutorialPlace place) =>
            new() { ID = id, levelID = $"Tutorial-Level{level}", place = place, autoTriggerNextStep = true };

        static TutorialStep Told(string id, int level, TutorialPlace place, bool goesOn = true)
        {
            var step = Done(id, level, place);
            (step.nextButtonEnabled, step.autoTriggerNextStep) = (true, goesOn);
            return step;
        }
    }

    private static void Suffer(Mishap mishap, string step, bool playsToEnd)
    {
        using var game = Pupil.StartInMenu(savesPromptly: mishap == Mishap.Kill);
        var pupil = new Pupil(game);
        pupil.PlayTo(step);
        var all = WSResourcesManager.tutorialConfig.tutorialSteps;
        var level = all.FindAll(other => other.levelID == Owl.Step?.levelID).ConvertAll(other => other.ID);
        var round = GameManager.IsPlaying ? GameManager.Instance.currentScenario : null;
        switch (mishap)
        {
            case Mishap.Skip:
                if (game.Shows("skipButton")) game.Click("skipButton");
                else game.Do("press Escape");
                game.Click("Skip in MessageDialog");
                game.Run(2);
                pupil.AssertScreenIsFree();
                var levels = game.Figure("levels");
                pupil.PlayUntil(() => game.Figure("levels") > levels);
                game.Restart();
                game.Run(3);
                pupil.AssertScreenIsFree();
                return;
            case Mishap.Escape:
                game.Do("press Escape");
                if (round is not null)
                {
                    Assert.That(GameManager.Instance.currentStatus, Is.EqualTo(GameStatus.Paused));
                    game.Click("Carry on");
                }
                game.Run(1);
                Assert.That(Pupil.Step, Is.EqualTo(step));
                break;
            case Mishap.Loss when round?.StarLevel is { } stars:
                stars.Lose();
                pupil.AssertScreenIsFree();
                break;
            case Mishap.Leave when round is not null:
                game.Do("minimise");
                game.Do("restore");
                game.Click("Leave");
                game.RunUntil(() => Core.States.CurrentState is MenuState);
                pupil.AssertScreenIsFree();
                game.RunUntil(() => Pupil.Step is not null || game.Shows("playButton"));
                break;
            case Mishap.Kill:
                game.Crash();
                game.RunUntil(() => Core.States?.CurrentState is MenuState);
                pupil.PlayUntil(() => Pupil.Step is not null);
                Assert.That(Pupil.Step, Is.EqualTo(level[0]), "the level is told from its beginning");
                break;
        }
        pupil.Heard.Clear();
        pupil.PlayUntil(() => playsToEnd ? Tutorial.IsFinished : pupil.Heard.Contains(step));
        Assert.That(pupil.Heard, Does.Contain(step).And.Unique);
        Assert.That(level, Does.Contain(pupil.Heard[0]));
        Assert.That(game.Problems, Is.Empty);
    }
}
