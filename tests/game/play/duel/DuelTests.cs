/*
 * Plays whole duels against the computer, from the menu to the result, and checks score, rope,
 * results and the pace of the opponent. FindWords scores for the player and LoseWords for the
 * opponent, which moves TugOfWar.CurrentScore up or down; a side wins when the score reaches the
 * rope's length on its side. Score, bot and cards are static, so each test starts a game of its
 * own and disposes of it.
 */
using Trelvane;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests;

public sealed class DuelTests
{
    /// <summary>
    /// The identifier of a duel whose rope starts at 3, where the usual one starts at 4.
    /// </summary>
    private const string Short = "MicroPureSkillClash";

    /// <summary>
    /// Looks up the current round at each call, so results must be kept in a variable before
    /// another round starts.
    /// </summary>
    private static GameResults Results => Rounds.Current<ComputerDuel>().GameResults;

    [Test]
    public void A_quick_player_wins_and_the_computer_hurries_from_then_on()
    {
        using var game = TestGame.StartInMenu();
        game.PlayDuel();
        Assert.That(Stage.Current.Report!.Round, Is.EqualTo(new RoundReport("duel", "computer", 0, 0)));
        Assert.That(GameWindow.Current.towIndicator!.opponentLabel.Text, Is.EqualTo("Computer"));

        // With a rope of 4, three words leave the duel open and the fourth wins it.
        game.FindWords(3);
        Assert.That((TugOfWar.CurrentScore, GameManager.IsPlaying), Is.EqualTo((3, true)));
        game.FindWords();
        game.RunUntil(() => game.Shows("You win!"));
        game.Draw();
        game.RunUntil(() => Core.States.CurrentState is MenuState);

        Assert.That((Results.result, Results.wordsFound, Results.wordsFoundEnemy), Is.EqualTo(("win", 4, 0)));
        // The factor is read after a restart, so it must have been saved. A win lowers it from 1
        // to 0.95, which shortens the opponent's searches.
        game.Restart();
        Assert.That(BotTweaker.CurrentSpeedingFactor, Is.EqualTo(0.95f).Within(0.001));
        Assert.That(GameStatistics.TimePlayedInTotal, Is.InRange(5, 20));
    }

    [Test]
    public void An_idle_player_loses_at_a_human_pace()
    {
        using var game = TestGame.StartInMenu();
        game.PlayDuel();

        // One word short of defeat on a rope of 4, which is where the last chance mode must be on.
        game.RunUntil(() => TugOfWar.CurrentScore == -3, seconds: 100);
        Assert.That(Rounds.Current<ComputerDuel>().isLastChanceModeEnabled);
        game.RunUntil(() => !GameManager.IsPlaying, seconds: 45);

        Assert.That((Results.result, Results.wordsFoundEnemy), Is.EqualTo(("lose", 4)));
        Assert.That(Results.levelDuration, Is.InRange(35, 110));
        // A defeat raises the factor, so the next opponent takes longer.
        Assert.That(BotTweaker.CurrentSpeedingFactor, Is.EqualTo(1.05f).Within(0.001));
        game.RunUntil(() => game.Shows("Overboard!"));
        Assert.That(GameWindow.Current.towIndicator!.playerTug.buoy.IsActiveInTree);
        game.RunUntil(() => Core.States.CurrentState is MenuState);
    }

    [Test]
    public void The_computer_searches_longer_for_a_hard_word_and_under_attack_and_paces_itself_near_the_ends()
    {
        using var game = TestGame.StartInMenu();
        var balance = WSResourcesManager.aIBalanceConfig;
        // With all factors at 1 a word's line, direction and length no longer matter, and the
        // seconds below follow from the figures set here.
        balance.horizontalFactor = balance.verticalFactor = balance.diagonalFactor = 1;
        balance.letterFactor3minus = balance.letterFactor4 = balance.letterFactor5 = 1;
        balance.letterFactor6 = balance.letterFactor7 = balance.letterFactor8plus = 1;
        balance.forwardFactor = balance.backwardFactor = 1;
        var mirror = CardsManager.GetCard("Mirror")!;
        (mirror.botWordSearchingSpeedModifier, mirror.botWordSearchingTimeAdded) = (1, 3);
        game.PlayDuel();
        var bot = Bot.botInfo!;
        bot.minimumBotWordFoundTime = bot.maximumBotWordFoundTIme = 4;
        bot.minimumWordFoundTimeOnTheEdgeCut = bot.maximumWordFoundTimeOnTheEdgeCut = 2;
        bot.minimumWordFoundTimePlayerOnTheEdgeExtend = bot.maximumWordFoundTimePlayerOnTheEdgeExtend = 5;

        game.FindWords(3);
        // The score is 3, so the opponent is at its edge and 4 seconds are cut by 2. Each search
        // then costs the player a point, which moves the score away from the end.
        Assert.That(Search(), Is.EqualTo(2).Within(0.3), "about to lose");
        Assert.That(Search(), Is.EqualTo(4).Within(0.3));
        // The card adds its 3 seconds to the usual 4.
        Assert.That(Search(() => CardsManager.SendCard("Mirror", 0)), Is.EqualTo(7).Within(0.3), "attacked");
        balance.forwardFactor = balance.backwardFactor = 3;
        Assert.That(Search(), Is.EqualTo(12).Within(0.3), "a hard word");
        balance.forwardFactor = balance.backwardFactor = 1;
        // Four searches have taken the score from 3 to -1. Two more lost words make it -3, next to
        // the player's end, and the search takes 4 + 5 seconds.
        game.LoseWords(2);
        Assert.That(Search(), Is.EqualTo(9).Within(0.3), "about to win");

        double Search(Action? meanwhile = null)
        {
            game.NextWord();
            var (start, score) = (GameTime.RealNow, TugOfWar.CurrentScore);
            meanwhile?.Invoke();
            // A found word shows only as a drop in the score, so the player must not score in the
            // meantime.
            game.RunUntil(() => TugOfWar.CurrentScore < score, seconds: 15);
            return GameTime.RealNow - start;
        }
    }

    [Test]
    public void An_even_duel_shortens_the_rope()
    {
        using var game = TestGame.StartInMenu();
        game.PlayDuel(Short);

        // Each turn gives one word to either side and brings the score back to 0. The rope still
        // has its length after six words and has lost one after eight.
        for (var i = 0; i < 4; i++)
        {
            Assert.That(TugOfWar.CurrentLength, Is.EqualTo(3));
            game.FindWords();
            game.LoseWords();
        }

        Assert.That((TugOfWar.CurrentScore, TugOfWar.CurrentLength), Is.EqualTo((0, 2)));
        // On the shortened rope two words are enough to win.
        game.FindWords(2);
        Assert.That(Results.result, Is.EqualTo("win"));
    }

    [Test]
    public void A_guardian_angel_takes_the_word_but_holds_the_rope()
    {
        using var game = TestGame.StartInMenu();
        game.PlayDuel();
        // Both sides are protected, so each word is counted in the results but moves nothing.
        Bot.isGuardianAngelActive = CardsManager.isGuardianAngelActive = true;

        game.FindWords();
        Assert.That(TugOfWar.CurrentScore, Is.Zero);
        game.LoseWords();

        Assert.That((TugOfWar.CurrentScore, GameVariables.CurrentOpponentScore), Is.EqualTo((0, 0)));
        Assert.That((Results.wordsFound, Results.wordsFoundEnemy), Is.EqualTo((1, 1)));
    }

    [Test]
    public void A_multiplier_that_has_ended_counts_for_one_more_word()
    {
        using var game = TestGame.StartInMenu();
        game.PlayDuel();
        (CardsManager.scoreMultiplier, CardsManager.shouldResetScoreMultipier) = (2, true);

        game.FindWords(2);

        // The first word still counts double and the second once, 2 + 1. That stays below the 4
        // that would end the duel.
        Assert.That(TugOfWar.CurrentScore, Is.EqualTo(3));
    }

    [Test]
    public void A_duel_that_is_left_leaves_no_opponent_behind()
    {
        using var game = TestGame.StartInMenu();
        game.PlayDuel(Short);
        game.LoseWords();
        game.NextWord();
        // Kept here because Results would look for a duel after the level has started.
        var left = Results;

        game.LeaveRound();
        game.PlayLevel("Tutorial-Level1");
        // Long enough for an opponent left over from the duel to find a word in the level.
        game.Run(18);

        // Leaving counts as neither win nor defeat, so the pace stays at 1.
        Assert.That((left.result, BotTweaker.CurrentSpeedingFactor), Is.EqualTo(("quit", 1)));
        Assert.That(Rounds.Current<Classic>().GameResults.wordsFoundEnemy, Is.Null);
        game.LeaveRound();
        game.PlayDuel();
        Assert.That((TugOfWar.CurrentScore, TugOfWar.CurrentLength), Is.EqualTo((0, 4)));
    }
}
