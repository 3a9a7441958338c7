/*
 * Checks how long the computer opponent takes to find a word, and how it keeps its cards. The
 * first two tests compute with balance values of their own and need no game. The third plays a
 * duel and times whole searches while pauses, holds, ice and modifiers act on them. Search and
 * Endure do the timing: one starts a search and waits for its word, the other keeps a condition up
 * for some seconds.
 */
using Wordtug.Play;

namespace Wordtug.Tests;

public sealed class BotTests
{
    [TestCase("EEL", WordSetting.Horizontal, true, 2 * 7 * 13)]
    [TestCase("SAIL", WordSetting.Vertical, true, 3 * 7 * 17)]
    [TestCase("CORAL", WordSetting.DiagonalFalling, false, 5 * 11 * 19)]
    [TestCase("ANCHOR", WordSetting.DiagonalRaising, true, 5 * 7 * 23)]
    [TestCase("HARBOUR", WordSetting.Horizontal, false, 2 * 11 * 29)]
    [TestCase("LIFEBUOY", WordSetting.Vertical, false, 3 * 11 * 31)]
    public void Line_direction_and_length_stretch_the_search(string word, WordSetting line, bool isForward, int factor)
    {
        // The factors are different primes, so a product shows exactly which three were used: 2 *
        // 7 * 13 can only be horizontal, forward and three letters.
        var balance = new AIBalanceConfig
        {
            horizontalFactor = 2,
            verticalFactor = 3,
            diagonalFactor = 5,
            forwardFactor = 7,
            backwardFactor = 11,
            letterFactor3minus = 13,
            letterFactor4 = 17,
            letterFactor5 = 19,
            letterFactor6 = 23,
            letterFactor7 = 29,
            letterFactor8plus = 31,
        };
        var placed = new WordInfo { word = word, setting = line, isForward = isForward };

        Assert.That(balance.DifficultyOf(placed), Is.EqualTo(factor));
    }

    [TestCase(TugOfWar.EdgeStatus.None, 10, 20)]
    [TestCase(TugOfWar.EdgeStatus.BotOnEdge, 9, 18)]
    [TestCase(TugOfWar.EdgeStatus.PlayerOnEdge, 13, 24)]
    public void The_end_of_the_rope_changes_the_pace(TugOfWar.EdgeStatus edge, float quickest, float slowest)
    {
        var bot = new BotForMultiplayer
        {
            minimumBotWordFoundTime = 10,
            maximumBotWordFoundTIme = 20,
            minimumWordFoundTimeOnTheEdgeCut = 1,
            maximumWordFoundTimeOnTheEdgeCut = 2,
            minimumWordFoundTimePlayerOnTheEdgeExtend = 3,
            maximumWordFoundTimePlayerOnTheEdgeExtend = 4,
        };

        // The second argument runs from the quickest time at 0 to the slowest at 1. On the bot's
        // edge the cuts give 10 - 1 and 20 - 2, on the player's the extensions give 10 + 3 and 20
        // + 4.
        Assert.That((bot.SecondsToFind(edge, 0), bot.SecondsToFind(edge, 1)), Is.EqualTo((quickest, slowest)));
    }

    [Test]
    public void Cards_pauses_and_tuning_change_how_long_a_search_takes()
    {
        using var game = TestGame.StartInMenu();
        game.PlayDuel();

        Assert.That(Search(game, 2), Is.EqualTo(2).Within(0.3));
        Assert.That(Search(game, 0.5f), Is.EqualTo(1).Within(0.3), "never under a second");
        Assert.That(Search(game, 2, () => Bot.AddSearchingTime(1)), Is.EqualTo(3).Within(0.3));
        Assert.That(Search(game, 2, () => Endure(game, Timer.Hold(), 3)), Is.EqualTo(5).Within(0.4));
        Assert.That(Search(game, 2, () =>
        {
            // Real time goes on during a pause, so the 10 seconds add to the 2 of the search.
            GameManager.Instance.PauseGame();
            Endure(game, new Ending(GameManager.Instance.ResumeGame), 10);
        }), Is.EqualTo(12).Within(0.3));
        Assert.That(Search(game, 2, () =>
        {
            // Ice slows the search without stopping it. After 3 seconds of ice only 0.2 to 0.6 of
            // the 2 seconds are left.
            Bot.isIceActive = true;
            Endure(game, new Ending(() => Bot.isIceActive = false), 3);
        }), Is.InRange(3.2, 3.6));

        (Bot.speedModifiers["Blur"], Bot.speedModifiers["Wand"]) = (0.25f, 2);
        Assert.That(Search(game, 2), Is.EqualTo(4).Within(0.4));
        BotTweaker.CurrentSpeedingFactor = 0.2f;
        // The modifiers set above still apply, so 2.4 is 60 % of 4 seconds, not of 2.
        Assert.That(Search(game, 2), Is.EqualTo(2.4).Within(0.3), "60 % at the least");
    }

    [Test]
    public void An_opponent_keeps_its_cards_unless_they_are_cleared()
    {
        using var game = TestGame.StartInMenu();
        // Copied into a list of its own, so that later calls cannot change what the comparison
        // rests on.
        var dealt = Bot.Initialize("").ToList();
        Assert.That(Bot.Initialize("", clearCards: false), Has.Count.EqualTo(3).And.EqualTo(dealt));
        Assert.That(Bot.Initialize(""), Is.Not.EqualTo(dealt));
    }

    private static double Search(TestGame game, float seconds, Action? meanwhile = null)
    {
        var (start, found) = (GameTime.RealNow, "");
        // Equal bounds leave no room for chance, so the measured time depends only on what the
        // test changes.
        Bot.botInfo!.minimumBotWordFoundTime = Bot.botInfo.maximumBotWordFoundTIme = seconds;
        Bot.StartWordSearching(word => found = word);
        // Runs after the search has begun and may itself let game time pass; that time is part of
        // the result.
        meanwhile?.Invoke();
        game.RunUntil(() => found.Length > 0);
        Assert.That(found, Is.EqualTo(game.HiddenWords()[0]));
        return GameTime.RealNow - start;
    }

    private static void Endure(TestGame game, IDisposable hold, float seconds)
    {
        // The hold ends as soon as the seconds have run, and the search then goes on under normal
        // conditions.
        using (hold) game.Run(seconds);
    }
}
