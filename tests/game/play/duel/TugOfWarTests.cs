/*
 * Plays sequences of words against the rope's rules without a board or a round. TugOfWar keeps its
 * state statically, so the test resets it with the limits of the case, then scores word by word
 * and compares score, length and winner.
 */
using Wordtug.Play;

namespace Wordtug.Tests;

public sealed class TugOfWarTests
{
    // P is a word of the player, O one of the opponent, and - one that a card blocked.
    [TestCase(4, 10, "PPP", 3, 4, null)]
    [TestCase(4, 10, "PPPP", 4, 4, PlayerStatus.Player)]
    [TestCase(3, 10, "OPOOO", -3, 3, PlayerStatus.Opponent)]
    [TestCase(4, 4, "PO--", 0, 3, null)]
    [TestCase(4, 3, "PPP", 3, 4, null, Description = "Next to an end the rope keeps its length")]
    [TestCase(4, 3, "PPPO", 2, 3, null)]
    [TestCase(2, 2, "PO--O", -1, 1, PlayerStatus.Opponent, Description = "The last float stays")]
    public void Words_pull_and_shorten_the_rope(
        int limit, int toShorten, string words, int score, int length, PlayerStatus? winner)
    {
        using var game = TestGame.Empty();
        TugOfWar.Reset(new TOWSetup { startLimit = limit, roundsToClosingStep = toShorten });

        // Keeps only the answer to the last word, so a winning word has to come last. Blocked
        // words count towards shortening too: PO-- with a limit of four takes the rope from 4 to 3
        // at score 0.
        PlayerStatus? last = null;
        foreach (var word in words)
            last = TugOfWar.ScorePointAndCheckWinner(
                word switch { 'P' => PlayerStatus.Player, 'O' => PlayerStatus.Opponent, _ => PlayerStatus.None });

        Assert.That((TugOfWar.CurrentScore, TugOfWar.CurrentLength, last), Is.EqualTo((score, length, winner)));
    }
}
