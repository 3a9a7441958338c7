/*
 * Calls the displays of a round directly, with values and in orders that playing alone would not
 * bring about. Most tests start a level, duel or endless round first, because the displays hang in
 * its window and follow its timer; the last two build or load what they need from the menu.
 * Results are read from the items themselves, and for the gold of a star from the pixels of the
 * picture.
 */
using Trelvane;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Tests.Screens;

/// <summary>What the displays of a round can be asked for beyond what the rounds ask of them.</summary>
public sealed class RoundDisplaysTests
{
    private TestGame game = null!;

    private static GameWindow Window => GameWindow.Current;

    [SetUp]
    public void SetUp() => game = TestGame.StartInMenu();

    [TearDown]
    public void TearDown() => game.Dispose();

    [Test]
    public void Frost_goes_when_its_time_is_over_or_it_is_thawed()
    {
        game.PlayLevel("Tutorial-Level3");
        // One second into two the frost is there; three more take it past its end.
        Assert.That(FrostAfter(1, () => Window.EnableIce(true, 2)));
        Assert.That(FrostAfter(3, () => { }), Is.False);
        // With 60 seconds set, only the thaw can explain that the frost is gone after 2.
        Window.EnableIce(true, 60);
        Assert.That(FrostAfter(2, () => Window.EnableIce(false, 0)), Is.False);

        bool FrostAfter(double seconds, Action step)
        {
            step();
            game.Run(seconds);
            return Window.Item.GetAll<IceIndicator>().Any();
        }
    }

    [Test]
    public void A_star_of_the_longest_level_shows_gold_until_it_is_lost()
    {
        game.PlayLevel("World5-Level11");
        var countdown = Window.starsIndicator.Countdown!;
        // The calls must go from more seconds left to fewer, as the clock only runs down. Gold may
        // not grow between them, and some must remain until the star is lost.
        Assert.That((int[])[GoldAt(StarCountdown.WarningSeconds), GoldAt(2.5f), GoldAt(1)],
            Is.Ordered.Descending.And.All.GreaterThan(20));
        game.RunUntil(() => countdown.Stars == 2);
        Assert.That(GoldAt(0), Is.Zero);

        // Runs to the given time before the third star ends, then counts golden pixels, strong in
        // red and weak in blue, in a square around the star. At a width of 1920 the reach is 80,
        // so the square is 160 wide. The height is flipped because picture rows count from the
        // top.
        int GoldAt(float secondsLeft)
        {
            game.RunUntil(() => Timer.time <= countdown.EndOf(3) + secondsLeft, seconds: 200);
            using var screen = game.Glance();
            var (centre, reach) = (Sight.CentreOf(Window.starsIndicator.thirdStar.Item), screen.Width / 24);
            return Enumerable.Range(-reach, 2 * reach).Sum(x => Enumerable.Range(-reach, 2 * reach).Count(y =>
                screen.GetPixel((int)centre.X + x, screen.Height - (int)centre.Y + y) is { Red: > 240, Blue: < 130 }));
        }
    }

    [Test]
    public void The_list_counts_a_word_that_was_taken_out_of_it()
    {
        game.PlayLevel("Tutorial-Level2");
        var list = Window.wordList;
        list.DeleteWordFromList(0);
        game.Run(1);
        Assert.That(list.slots.Item.GetAll<WordSlot>().Count(slot => slot.label.Color.a == 0), Is.EqualTo(1));
        // With one word still to find the list is not done, although one was taken out of it; the
        // last find completes it.
        game.FindWords(list.numberOfWords - 1);
        Assert.That(list.CheckIfAllWordsFound(), Is.False);
        game.FindWords();
        Assert.That(list.CheckIfAllWordsFound());
    }

    [Test]
    public void Seconds_beside_the_single_word_go_with_it()
    {
        game.PlayLevel("Tutorial-Level3");
        var word = game.NextWord();
        // 200 picks make it all but certain that every index of the word turns up, and none
        // outside it may.
        Assert.That(Enumerable.Range(0, 200).Select(_ => Window.wordList.PickCharacter()).Distinct(),
            Is.EquivalentTo(Enumerable.Range(0, word.Length)));
        Assert.That(WordList.HideWord("OAR"), Is.EqualTo("___"));
        Window.wordList.SetSingleWordTime(47);
        Assert.That(game.Shows("47"));
        // The seconds belong to the word they were set for, so the next word must not inherit
        // them.
        game.FindWords();
        game.NextWord();
        Assert.That(game.Shows("47"), Is.False);
    }

    [Test]
    public void A_cage_can_be_set_to_any_number_of_barrels([Values] bool animated)
    {
        game.PlayLevel("Tutorial-Level4");
        var bar = Window.towBossIndicator!;
        // First up to 7, then down to 2, so that barrels are both added and taken away. Only
        // active ones count.
        foreach (var number in (int[])[7, 2])
        {
            bar.SetCageBlocks(number, animated);
            game.Run(1.5);
            Assert.That(bar.barrel.Parent!.Children.Count(barrel => barrel.IsActive), Is.EqualTo(number));
        }
    }

    [Test]
    public void A_place_beyond_the_rope_is_its_last_float_and_a_hidden_bar_names_nobody()
    {
        game.PlayDuel();
        var bar = Window.towIndicator!;
        // A place past the end is held at the last float, 3, while -1 still lies further left than
        // 0.
        Assert.That(bar.GetSpacePosition(9), Is.EqualTo(bar.GetSpacePosition(3)));
        Assert.That(bar.GetSpacePosition(-1).X, Is.LessThan(bar.GetSpacePosition(0).X));
        bar.Hide();
        Assert.That((game.Shows("regatta"), bar.opponentLabel.Text), Is.EqualTo((false, "")));
    }

    [Test]
    public void A_round_without_arguments_plays_the_last_scheme_on_a_new_board()
    {
        game.PlayEndless("MicroBasicChallenge");
        var first = Rounds.Current<TwoClocksEndless>();
        GameManager.Instance.StartGame(GameMode.Endless, null);
        var second = Rounds.Current<TwoClocksEndless>();
        // The same scheme object is used again, but the board made from it has to be a new one.
        Assert.That(second.currentScheme, Is.SameAs(first.currentScheme));
        Assert.That(second.currentEndlessWordsearch, Is.Not.SameAs(first.currentEndlessWordsearch));
        game.FindWords();
    }

    [Test]
    public void A_dot_loses_its_padlock()
    {
        var dots = Core.UI.GetOrLoadWindow<FramesHud>()!;
        ((ISampled)dots).ShowSample();
        // Inactive dots are included so that the selected index meets the right one.
        var dot = dots.Item.GetAll<FramesDot>(alsoInactive: true).ElementAt(dots.selectedFrameIndex);
        dot.SetState(false);
        dots.UnlockDot();
        Assert.That(dot.padLock.Item.IsActive, Is.False);
    }

    [Test]
    public void A_blow_is_heard_when_it_lands()
    {
        // Built asleep so that the clips and the listener are in place before anything wakes.
        var captain = SceneItem.Asleep("captain");
        var animator = captain.Add<Animator>();
        animator.clips = [new MotionClip { name = "idle" }, new MotionClip { name = "attack" }];
        captain.Add<Hex_OnAttack>();
        captain.Awaken();
        game.Run(0.1);
        animator.Play("attack");
        game.Run(0.2);
        // The sound belongs to the landing, not the start of the blow: silent at 0.2 seconds,
        // heard by 0.35.
        Assert.That(Rounds.IsHeard("avatar_attack"), Is.False);
        game.Run(0.15);
        Assert.That(Rounds.IsHeard("avatar_attack"));
    }
}
