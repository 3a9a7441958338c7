/*
 * Checks the round's clock and the single word's clock, and the holds that stop one or both. Timer
 * is static, so SetUp starts a new empty game and sets both clocks again, to 30 and 20 seconds. In
 * these tests the clocks move only through Timer.Advance, while running the game moves what
 * depends on game time.
 */
using Wordtug.Play;

namespace Wordtug.Tests.Play;

public sealed class TimerTests
{
    private TestGame game = null!;

    [SetUp]
    public void SetUp()
    {
        game = TestGame.Empty();
        Timer.StartCountdownTimer(30, _ => { });
        Timer.StartSingleWordTimer(20, _ => { });
    }

    [TearDown]
    public void TearDown() => game.Dispose();

    [Test]
    public void Stopped_clocks_keep_what_they_showed()
    {
        Timer.Advance(2);
        Timer.StopTimer();
        Timer.Advance(2);
        Assert.That((Timer.time, Timer.fullTime, Timer.singleWordTime), Is.EqualTo((28f, 30f, 18f)));
    }

    // What is left of the round's 30 seconds, of the word's 20, and what the round has lasted.
    [TestCase("none", 26, 16, 4)]
    [TestCase("master", 30, 16, 4)]
    [TestCase("tutorial", 30, 20, 4)]
    [TestCase("consent", 30, 20, 4)]
    [TestCase("all", 30, 20, 0)]
    [TestCase("for a while", 28, 18, 2)]
    public void Each_hold_stops_its_clocks(string hold, int round, int word, int tracked)
    {
        if (hold == "master") Timer.PauseMasterTimer();
        Timer.IsPausedByTutorial = hold == "tutorial";
        Timer.constentShown = hold == "consent";
        Timer.isPaused = hold == "all";
        if (hold == "for a while") Timer.PauseTimerForTime(2.5f);
        for (var second = 0; second < 4; second++)
        {
            // Both calls are needed: the game's second wears down the 2.5 s hold and Advance moves
            // the clocks. That hold covers the first two advances, so the last two count and leave
            // 28, 18 and 2.
            game.Run(1);
            Timer.Advance(1);
        }
        Assert.That(((int)Timer.time, (int)Timer.singleWordTime, Timer.timeTracked),
            Is.EqualTo((round, word, tracked)));
    }

    [Test]
    public void The_clocks_run_again_only_when_the_last_hold_has_ended()
    {
        var video = Timer.Hold();
        // Setting the flag twice makes one hold, so a single false ends it. Neither the disposed
        // hold nor resuming a master clock that was not paused may lift it.
        Timer.IsPausedByTutorial = Timer.IsPausedByTutorial = true;
        video.Dispose();
        Timer.ResumeMasterTimer();
        Timer.Advance(1);
        Assert.That((Timer.time, Timer.singleWordTime), Is.EqualTo((30f, 20f)));
        Timer.IsPausedByTutorial = false;
        Timer.Advance(1);
        Assert.That((Timer.time, Timer.singleWordTime), Is.EqualTo((29f, 19f)));
    }

    [TestCase(20, 16, 0.333f, 0.866f, 26)]
    [TestCase(2, 18, 0.933f, 1, 30)]
    public void A_quick_word_gives_its_time_to_the_round(float seconds, float word, float from, float to, float left)
    {
        // With the word's clock stopped, the next advance takes time from the round alone.
        Timer.StopSingleWordTimer();
        Timer.Advance(seconds);
        Timer.StartSingleWordTimer(word, _ => { });
        SavedTime? told = null;
        Timer.SavedTimeAdded.Listen(time => told = time);
        // In the first case 10 s are left and the word adds its 16, so the share of the full 30
        // goes from 0.333 to 0.866. In the second, 28 + 18 is held to 30.
        Timer.AddSavedTime(0.5f);
        Assert.That(told!.Value.From, Is.EqualTo(from).Within(0.001f));
        Assert.That(told.Value.To, Is.EqualTo(to).Within(0.001f));
        Assert.That(Timer.time, Is.EqualTo(left));
    }
}
