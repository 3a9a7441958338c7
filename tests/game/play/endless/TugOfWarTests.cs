/*
 * Feeds strings of points to the static TugOfWar rules and checks score, rope length and winner.
 * Reset must come before the first point, since the score is kept between calls.
 */
using Wordtug.Play;

namespace Wordtug.Tests.Play;

public sealed class TugOfWarTests
{
    // P and O are points of the player and the opponent, D one of the player that counts twice, - a blocked one.
    [TestCase(4, 0, "PPP", 3, 4, null)]
    [TestCase(4, 0, "PPPP", 4, 4, PlayerStatus.Player)]
    [TestCase(4, 0, "PPD", 4, 4, PlayerStatus.Player)]
    [TestCase(4, -5, "", -3, 4, null)]
    [TestCase(4, -5, "O", -4, 4, PlayerStatus.Opponent)]
    [TestCase(2, 0, "OO", -2, 2, PlayerStatus.Opponent)]
    [TestCase(4, 0, "POPOPOPO--", 0, 3, null)]
    [TestCase(4, 0, "POPOPO-PPP", 3, 4, null)]
    [TestCase(4, 0, "POPOPO-PPPO", 2, 3, null)]
    public void Points_pull_the_rope_and_every_tenth_shortens_it_unless_the_score_is_at_an_end(
        int startLimit, int handicap, string points, int score, int length, PlayerStatus? winner)
    {
        using var game = TestGame.Empty();
        // A handicap of -5 at limit 4 starts at -3, one short of defeat.
        TugOfWar.Reset(new TOWSetup { startLimit = startLimit }, handicap);
        PlayerStatus? last = null;
        foreach (var point in points)
            last = TugOfWar.ScorePointAndCheckWinner(StatusOf(point), multiplier: point == 'D' ? 2 : 1);
        // In "POPOPO-PPP" the tenth try leaves the score at 3, where a rope of 3 would already
        // decide the game, so it stays at 4. One more O gives 2, and now it shortens.
        Assert.That((TugOfWar.CurrentScore, TugOfWar.CurrentLength, last), Is.EqualTo((score, length, winner)));
    }

    private static PlayerStatus StatusOf(char point) =>
        point switch { 'O' => PlayerStatus.Opponent, '-' => PlayerStatus.NonePlayerTry, _ => PlayerStatus.Player };
}
