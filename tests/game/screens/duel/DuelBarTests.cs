/*
 * Plays duels and reads the tug-of-war bar by the places of its tugs, the colours of its floats
 * and the jaws at its ends. Places, Floats and Jaws turn the live bar into short values, so they
 * need a running duel and a bar at rest. The tests therefore wait for the sound of a shove and
 * then run ShoveSeconds before they look.
 */
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Screens;
using static Wordtug.Tests.Rounds;

namespace Wordtug.Tests;

public sealed class DuelBarTests
{
    /// <summary>
    /// Game time from the sound of a shove until the tugs lie still and can be measured.
    /// </summary>
    private const double ShoveSeconds = 1.7;

    private static TugOfWarIndicator Bar => GameWindow.Current.towIndicator!;

    // From the middle of the bar: the player's tug, the mark, and the opponent's tug.
    private static float[] Places =>
        [.. from part in (Placement[])[Bar.playerTug.boat, Bar.lane.mark, Bar.opponentTug.boat]
            select MathF.Round(Bar.Placement.ToLocal(part.Position).X)];

    /// <summary>
    /// A jaw shows when the mark is one step from losing the duel on that side.
    /// </summary>
    private static (bool Left, bool Right) Jaws => (Bar.lane.leftBound.jaw.IsActive, Bar.lane.rightBound.jaw.IsActive);

    // P for a float of the player, O for one of the opponent.
    private static string Floats => string.Concat(
        from core in Bar.lane.cores
        where core.Item.IsActiveInTree && Math.Abs(core.Placement.Position.X - Bar.lane.mark.Position.X) > 0.01
        select core.Color == ColorsManager.GameColors.playerBackground ? 'P' : 'O');

    [Test]
    public void The_captains_clash_before_the_first_word_can_be_found()
    {
        using var game = TestGame.StartInMenu();
        StartDuel();

        game.RunUntil(() => game.Shows("versus"));
        game.Draw();
        Assert.That((GameManager.TakesInput, IsHeard("multiplayerCollision")), Is.EqualTo((false, true)));
        Assert.That(game.Shows("Classic Duel"));
        Assert.That(Bar.opponentLabel.Text, Is.Not.Empty.And.Not.EqualTo(Bar.playerLabel.Text));

        game.NextWord();
        Assert.That(game.Shows("versus"), Is.False);
        Assert.That(game.Problems, Is.Empty);
    }

    [Test]
    public void Without_a_winner_the_tugs_just_sail_to_a_score()
    {
        using var game = TestGame.StartInMenu();
        game.PlayDuel("MicroPureSkillClash");
        // One step without a winner ends where a found word would take the tugs, at 98 from the
        // middle.
        Bar.MoveIndicator(0, 1, PlayerStatus.None);
        game.Run(1.1);
        Assert.That(Places, Is.EqualTo((float[])[-20, 98, 216]));
        Bar.InitializePosition();
        Assert.That((Places[0], Places[2]), Is.EqualTo((-678, 678)));
    }

    [Test]
    public void The_tug_of_a_boss_fight_lies_in_the_water_beside_the_barrels()
    {
        using var game = TestGame.StartInMenu();
        game.PlayLevel("Tutorial-Level4");
        game.Run(1);
        var bar = GameWindow.Current.towBossIndicator!;
        Assert.That(bar.tug.Placement.Position.Y, Is.EqualTo(bar.barrel.Placement.Position.Y).Within(0.3));
    }

    [Test]
    public void Every_word_shoves_the_tugs_and_the_shark_waits_for_whoever_is_at_the_end([Values] bool isArabic)
    {
        using var game = TestGame.StartInMenu(language: isArabic ? "Arabic" : "English");
        game.PlayDuel("MicroPureSkillClash");

        game.FindWords();
        game.RunUntil(() => IsHeard("towHit"), seconds: 1);
        game.Run(ShoveSeconds);
        // Each word is a step of 98. At rest the three lie at -118, 0 and 118, so one found word
        // gives -20, 98 and 216.
        Assert.That(Places, Is.EqualTo((float[])[-20, 98, 216]));
        Assert.That((Floats, Jaws), Is.EqualTo(("PPPO", (false, false))));

        game.LoseWords(3);
        game.RunUntil(() => IsHeard("towHitNegative"), seconds: 1);
        game.Run(ShoveSeconds);
        // Three steps back from 98 put the mark at 98 - 3 * 98 = -196.
        Assert.That(Places, Is.EqualTo((float[])[-314, -196, -78]));
        Assert.That((Floats, Jaws), Is.EqualTo(("OOOO", (true, false))));

        // Two found, one lost and one found bring the mark from -2 to 0. The rope has been
        // shortened by then, which leaves one float on either side.
        game.FindWords(2);
        game.LoseWords();
        game.FindWords();
        game.RunUntil(() => IsHeard("towReduce"), seconds: 1);
        game.Run(ShoveSeconds);
        game.Draw();
        Assert.That((Floats, Jaws), Is.EqualTo(("PO", (false, false))));
        Assert.That(Bar.lane.rope.points[^1].X, Is.EqualTo(248));

        // On the shortened rope two steps from the middle are enough to win.
        game.FindWords(2);
        game.RunUntil(() => IsHeard("towHitLast"), seconds: 1);
        game.RunUntil(() => Bar.opponentTug.buoy.IsActiveInTree, seconds: 1);
    }

    [Test]
    public void Cards_show_on_the_bar()
    {
        using var game = TestGame.StartInMenu();
        game.PlayDuel();
        (CardsManager.scoreMultiplier, CardsManager.isGuardianAngelActive) = (2, true);

        Bar.ShowMultiScoreEffect();
        Bar.ShowGuardianAngelEffect();
        Bar.FreezeOpponent(3);
        game.LoseWords();
        game.RunUntil(() => IsHeard("Angel"), seconds: 1);
        game.Run(ShoveSeconds);
        game.Draw();
        // The angel takes the blow, so the lost word leaves the tugs in the middle.
        Assert.That(Places, Is.EqualTo((float[])[-118, 0, 118]));
        Assert.That((game.Shows("×2"), game.Shows("angel"), Bar.opponentTug.frost.Alpha), Is.EqualTo((true, true, 1)));

        Bar.HideGuardianAngelEffect();
        game.Run(ShoveSeconds);
        // The two runs add up to 3.4 seconds, more than the 3 of the freeze, so the frost has gone
        // by itself.
        Assert.That((game.Shows("angel"), Bar.opponentTug.frost.Alpha), Is.EqualTo((false, 0)));
    }
}
