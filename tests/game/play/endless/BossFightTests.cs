/*
 * Plays a boss level in a running game and checks word time, cage, bribe, hint, warning sound and
 * result. SetUp starts the level from the menu, and the tests then drive it with found words,
 * clicks and simulated seconds. They read the outcome from static state such as Timer,
 * GameWindow.Current and the current round, so a test depends on the game that SetUp started.
 * Lapse and LapseUntilOffer bring about the timeouts that restore barrels or lead to the bribe.
 */
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Services.Outside;

namespace Wordtug.Tests.Play;

public sealed class BossFightTests
{
    // Three barrels, and a booster to win.
    private const string Fight = "Tutorial-Level4";

    private TestGame game = null!;

    private static BossFightEndless Round => Rounds.Current<BossFightEndless>();

    /// <summary>
    /// Counts active items in the indicator's tree, so a barrel that is merely hidden does not
    /// count and the number can be held against cageHP.
    /// </summary>
    private static int BarrelsShown => GameWindow.Current.towBossIndicator!.Item.Tree()
        .Count(item => item.Name == "barrel" && item.IsActiveInTree);

    [SetUp]
    public void SetUp()
    {
        game = TestGame.StartInMenu();
        game.PlayLevel(Fight);
    }

    [TearDown]
    public void TearDown()
    {
        // The problems are copied before the game is disposed, and asserted last so that a failure
        // here cannot leave the game undisposed.
        var problems = game.Problems.ToArray();
        game.Dispose();
        Assert.That(problems, Is.Empty);
    }

    /// <summary>
    /// With three of four barriers broken, 10 s shrink to 5.5 s, slightly more than the 5 s that
    /// the factor of 0.5 alone would give.
    /// </summary>
    [TestCase(0, 10)]
    [TestCase(3, 5.5f)]
    public void The_fewer_barrels_stand_the_less_time_a_word_gets(int broken, float seconds)
    {
        var cage = new BossCage(barriers: 4, lastFactor: 0.5f);
        for (var i = 0; i < broken; i++) cage.Break();
        Assert.That(cage.WordSeconds(10), Is.EqualTo(seconds).Within(0.001f));
    }

    [Test]
    public void Words_knock_barrels_away_lapsed_ones_bring_them_back_and_the_reward_outlives_a_crash()
    {
        Assert.That((game.Shows("Hint"), game.Shows("stars")), Is.EqualTo((true, false)));
        Assert.That(Sight.CentreOf(Sight.FindButton("pause")!).Y / Screen.Height, Is.LessThan(0.97));
        Assert.That(GameWindow.Current.towBossIndicator!.barrel.Get<Image>()!.Color,
            Is.EqualTo(GameWindow.Current.towBossIndicator.Item.GetAll<BossFigure>().Single().barrelColor));
        Assert.That(Round.Boss.bossAvatar, Is.Not.Null);
        var seconds = Timer.fullSingleWordTime;
        Lapse();   // a full cage has no room for another
        // Lapse returns while no input is taken, so the next word must be up before its time is
        // compared.
        game.NextWord();
        Assert.That(Timer.fullSingleWordTime, Is.GreaterThan(seconds), "the next word is easier");
        game.FindWords(2);
        game.NextWord();
        // The lapse left the cage at three, and two found words take it down to one.
        Assert.That((Round.Cage.cageHP, BarrelsShown), Is.EqualTo((1, 1)));
        Lapse();
        game.Draw();
        Assert.That((Round.Cage.cageHP, BarrelsShown), Is.EqualTo((2, 2)));
        game.FindWords();
        // The second of these words breaks the last barrel and wins. It is found inside
        // RunUntilSaved because the crash below must come after the save.
        game.RunUntilSaved(() => game.FindWords());
        game.Do("press Escape");
        Assert.That(game.Shows("Taking a break?"), Is.False);
        Assert.That((Round.GameResults.stars, Round.GameResults.boosterType), Is.EqualTo(((int?)null, "booster_00")));
        game.Crash();
        game.RunUntil(() => Core.IsInitialized && Core.States.CurrentState is MenuState);
        Assert.That((game.Figure("levels"), OwedRewards.HasContainers), Is.EqualTo((1, true)));
    }

    [Test]
    public void A_stuck_player_is_offered_a_bribe_and_after_declining_is_offered_it_again()
    {
        // The first offer takes six lapses, but after a refusal four are enough, so the count does
        // not simply start over.
        Assert.That(LapseUntilOffer(), Is.EqualTo(6));
        // The offer has to wait for an answer: a minute later its button can still be clicked.
        game.Run(60);
        game.Draw();
        game.Click("Fight on");
        game.Run(0.5);
        Assert.That(LapseUntilOffer(), Is.EqualTo(4));
        game.Click("Deal!");
        game.RunUntil(() => game.Shows("Fast asleep"));
        Assert.That((game.Figure("levels"), OwedRewards.HasContainers), Is.EqualTo((1, true)));
    }

    [Test]
    public void A_bribe_counts_even_if_the_game_ends_before_its_video_is_closed()
    {
        LapseUntilOffer();
        game.Adverts = AdvertOutcome.Manual;
        game.Click("Deal!");
        // The video is still open here, so the win must be saved by the time the reward is
        // announced, not when the video closes.
        game.RunUntilSaved(() => game.RunUntil(() => game.Shows("Your reward is ready")));
        game.Crash();
        game.RunUntil(() => Core.IsInitialized && Core.States.CurrentState is MenuState);
        Assert.That((game.Figure("levels"), OwedRewards.HasContainers), Is.EqualTo((1, true)));
    }

    [Test]
    public void A_bribe_whose_video_is_cut_off_lets_the_fight_go_on()
    {
        LapseUntilOffer();
        OutsideWorld.Current.Settings = OutsideWorld.Current.Settings with { Adverts = AdvertOutcome.Cancel };
        game.Click("Deal!");
        game.RunUntil(() => game.Shows("No video, no deal!"));
        // A cancelled video neither counts the level nor leaves the board locked.
        Assert.That((GameManager.TakesInput, game.Figure("levels")), Is.EqualTo((true, 0)));
    }

    [Test]
    public void The_offer_of_a_bribe_ends_with_the_round()
    {
        LapseUntilOffer();
        game.Do("press Escape");
        game.Click("Leave");
        // One frame is all the offer gets to disappear, well before the menu is reached.
        game.RunFrames(1);
        Assert.That(game.Shows("BribeChestWindow"), Is.False);
        game.RunUntil(() => Core.States.CurrentState is MenuState);
        Assert.That((Round.GameResults.result, Timer.IsWordRunning), Is.EqualTo(("quit", false)));
    }

    [Test]
    public void The_offer_of_a_bribe_does_not_reach_into_another_round()
    {
        LapseUntilOffer();
        game.PlayLevel(Fight);
        Assert.That(game.Shows("Psst, Captain!"), Is.False);
    }

    [Test]
    public void A_hint_ends_with_a_word_that_lapses()
    {
        game.Click("Hint");
        game.Run(1);
        Assert.That(game.Shows("rotateParentTransform"));
        Lapse();
        game.NextWord();
        Assert.That((game.Shows("rotateParentTransform"), GameWindow.Current.hintsIndicator.hintsButton.Interactable),
            Is.EqualTo((false, true)));
    }

    [Test]
    public void The_end_of_the_time_for_a_word_is_heard_but_not_in_a_pause()
    {
        // Six to eight seconds before the end the warning must set in: it is silent at 16 s and
        // heard at 18 s.
        game.Run(16);   // of 24 s
        Assert.That(Rounds.IsHeard("endWordTime"), Is.False);
        game.Run(2);
        Assert.That(Rounds.IsHeard("endWordTime"));
        game.Do("press Escape");
        game.RunFrames(2);
        Assert.That(Rounds.IsHeard("endWordTime"), Is.False);
    }

    [Test]
    public void A_fight_that_is_given_to_the_boss_pays_nothing_and_leads_back_to_its_intro([Values] bool triesAgain)
    {
        // The first verdict stands. The second call names the player as winner, yet the result
        // below is still a loss with no reward.
        Round.PlayEndGameEffects(score: null, PlayerStatus.Opponent);
        Round.PlayEndGameEffects(score: null, PlayerStatus.Player);
        game.RunUntil(() => game.Shows("ResultWindow"));
        game.RunUntil(() => !game.Shows("ResultWindow"));
        Assert.That((Round.GameResults.result, SagaStatistics.GetLevelLosingStreak(Fight)), Is.EqualTo(("lose", 1)));
        Assert.That((game.Figure("levels"), OwedRewards.HasContainers), Is.EqualTo((0, false)));
        Assert.That((Round.GameResults.boosterReceived, SagaStatistics.MaxLevel), Is.EqualTo((false, 0)));
        game.Draw();
        if (!triesAgain)
        {
            game.Do("click close in LevelInfoWindow");
            game.RunUntil(() => Core.States.CurrentState is MenuState);
            return;
        }
        game.Do("click Play in LevelInfoWindow");
        game.RunUntil(() => !game.Shows("LevelInfoWindow"));
        // One found word leaves two barrels, which shows that the new attempt began with a full
        // cage of three.
        game.FindWords();
        Assert.That(Round.Cage.cageHP, Is.EqualTo(2));
    }

    /// <summary>
    /// Lets one word run out. NextWord comes first because between words no input is taken either,
    /// and the wait would end at once without a lapse.
    /// </summary>
    private void Lapse()
    {
        game.NextWord();
        game.RunUntil(() => !GameManager.TakesInput, seconds: 40);
    }

    /// <summary>
    /// Returns how many words lapsed before the offer showed, or zero if it is already there. The
    /// limit of ten makes a missing offer fail the caller's count instead of looping for ever, and
    /// the 2 s after a lapse give the offer time to appear.
    /// </summary>
    private int LapseUntilOffer()
    {
        const int Patience = 10;
        var lapses = 0;
        for (; lapses < Patience && !game.Shows("Psst, Captain!"); lapses++)
        {
            Lapse();
            game.Run(2);
        }
        return lapses;
    }
}
