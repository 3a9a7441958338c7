/*
 * Plays one player's story in a single test, from consent through new game plus to a chest on the
 * next day. The steps depend on their order: each takes over the level, the ledger and the screen
 * that the one before has left. Player books pay and prices by its own reckoning, and WaitForIntro
 * ends in Count, which compares those books with the game. A step can therefore kill the game at
 * an awkward moment, and the next WaitForIntro shows whether just the booked amounts were kept.
 */
using Wordtug.Cards;
using Wordtug.Progression;
using Wordtug.Tutorials;

namespace Wordtug.Tests.Life;

/// <summary>One player's whole life, by mouse and keys alone, with the program killed at awkward moments.</summary>
public sealed class LifeRoadTests
{
    private Player player = null!;

    private TestGame Game => player.Game;

    private static IStateReport Seen => Stage.Current.Report!;

    [Test]
    public void From_the_first_start_into_new_game_plus_every_coin_is_accounted_for()
    {
        using var online = Network.Replace(() => true);
        using var game = TestGame.StartUntouched();
        player = new Player(game);
        game.Do("resize 360 640");   // small pictures are quickly drawn

        // SailTo only plays forward, so the level numbers in these steps must not fall from one to
        // the next.
        ConsentAndChooseCaptain();
        LearnFromTheOwl();
        FallShortAndComeBack();
        BeKilledAroundEveryPayment();
        GoShopping();
        BuildADeck();
        SetAnEndlessRecord();
        BeatTheComputer();
        MeetARival();
        BeatTheLastBoss();
        SetSailAgain();
        ComeBackTomorrow();
    }

    private void ConsentAndChooseCaptain()
    {
        player.WaitFor("accept");
        player.Look("consent");
        player.Click("accept");
        player.WaitFor("fox");
        player.IsKilled();
        player.Click("fox");   // nobody asks for consent again
        Game.Run(0.5);
        player.Look("captain");
        player.Click("confirmButton");
        player.IsKilled();
        player.WaitForIntro();
    }

    private void LearnFromTheOwl()
    {
        var pupil = new Pupil(Game);
        pupil.PlayTo("IntroduceHint");
        player.Look("owl");
        player.IsKilled();
        player.WaitForIntro();
        // The owl leads to these wins, so only the booking is left. At Level 1 the pupil plays
        // until the game counts 1 level, then BookWin raises Level to 2; the loop ends at 4.
        while (player.Level < 4)
        {
            pupil.PlayUntil(() => Game.Figure("levels") == player.Level);
            player.BookWin();
        }
        pupil.PlayUntil(() => Tutorial.IsFinished);
        player.Win();
        player.OpenBooster();
    }

    /// <summary>
    /// Level 5 is paid in two parts: Win books its first two stars, and Perfect books the third
    /// while Level stays at 6.
    /// </summary>
    private void FallShortAndComeBack()
    {
        player.Begin();
        player.Dawdle(stars: 2);
        player.Win(stars: 2);
        player.Collect();
        player.WaitForIntro();
        player.Perfect(level: 5);

        player.SailTo(9);
        player.Begin();
        for (var i = 0; i < 3; i++) player.TakeHint();
        player.IsKilled();   // the round is lost, and the hints stay spent
        player.Begin();
        player.TakeHint();   // now for coins
        Game.Run(Game.Figure("time"));
        player.WaitFor("Time’s up!");
        Game.Run(1);
        player.Look("lost");
        // Nothing is booked for the extra time, so the Count before level 10 fails if it has cost
        // anything.
        player.Click("More time");
        Game.NextWord();
        player.Win();   // a full clock has all its stars again
        player.CollectByVideo();
    }

    /// <summary>
    /// Each kill is judged by the next count, mostly that of the following WinLevel. After
    /// WinLevel(10) Level is 11, so WinLevel(11) has nothing to play first and at once compares the
    /// books, with the pay of level 10 in them.
    /// </summary>
    private void BeKilledAroundEveryPayment()
    {
        WinLevel(10);
        player.IsKilled();   // right after the last word

        WinLevel(11);
        player.Collect();
        player.IsKilled(afterSeconds: 0.3);   // the coins are in the air

        WinLevel(12);
        player.Collect();
        player.IsKilled(afterSeconds: 1);   // they have landed, and the window is still there

        WinLevel(13);
        player.IsKilled();   // the boss has hardly given in
        // Nobody clicks Open after the kill, so the booster has to come up by itself. Unpack books
        // its content once, although the window appears twice.
        player.WaitFor("OpenChestWindow");
        player.IsKilled(afterSeconds: 0.8);   // the booster shakes
        player.Unpack();

        WinLevel(14);
        player.CollectByVideo();
        player.IsKilled();   // the video is over, and its coins have not come

        WinLevel(15);
        player.Collect();
        player.IsKilled(afterSeconds: 3.5);   // the map reveals the stars

        WinLevel(19);
        player.Click("Open in LevelInfoWindow");
        // This books the content before it is accepted, so it must already be the player's when
        // the game dies.
        player.SeeRewards();
        player.IsKilled();   // nothing is hauled in, and the next world is not yet seen
    }

    private void GoShopping()
    {
        player.SailTo(24);
        player.Visit("shop");
        player.Buy("Hints", "hints_00");
        player.IsKilled();
        player.WaitForIntro();
        player.Visit("shop");
        player.Buy("Boosters", "booster_00");
        player.Unpack();
        player.Buy("Chests", "chest_00");
        player.IsKilled(afterSeconds: 0.5);   // paid for, and still shut
        // The price is already in the ledger, so the game has to bring the chest back without
        // another click.
        player.SeeRewards();
        player.IsKilled();
        player.WaitForIntro();
    }

    private void BuildADeck()
    {
        player.Visit("inventory", () => CardsTutorial.IsFinished);
        player.Click("allCardsButton");
        Game.Run(1);
        var upgraded = player.Upgrade();
        player.IsKilled();
        player.WaitForIntro();
        Assert.That(Seen.OwnedCards[upgraded], Is.EqualTo(1));

        player.Visit("inventory");
        player.Click("allCardsButton");
        Game.Run(1);
        // PutInDeck turns to the right only while there is a button for it. Going to the left end
        // first keeps one card from being placed twice.
        while (Sight.FindButton("left") is not null)   // the line may open too near its end
        {
            player.Click("left");
            Game.Run(1);
        }
        string[] deck = [player.PutInDeck(0), player.PutInDeck(1), player.PutInDeck(2)];
        player.Look("deck");
        player.IsKilled();
        player.WaitForIntro();
        Assert.That(Seen.Deck, Is.EqualTo(deck).And.Unique);
    }

    private void SetAnEndlessRecord()
    {
        player.SailTo(28);
        player.Visit("endless");
        player.Click("Play in EndlessWindow");
        new Pupil(Game).PlayUntil(() => EndlessTutorial.IsFinished);
        Game.FindWords(5);
        player.WaitFor("Skip word", seconds: 30);
        player.Look("endless-round");
        if (player.Ledger.Balance.Gems >= 2)   // the boosters decide whether any are left
        {
            player.Click("Skip word");
            player.Ledger.Spend(new Purse(Gems: 2), "a skipped word");
        }
        // The player finds no word after this, so the score read here has to be the record when
        // the round ends.
        var record = Seen.Round!.Score;
        player.WaitFor("New high score!", seconds: 120);
        Game.Run(1);
        player.Look("record");
        player.IsKilled();
        player.WaitForIntro();
        player.Visit("endless");
        Assert.That(Player.Read("EndlessWindow", "best").Select(Player.NumberIn).Where(best => best > 0),
            Is.EqualTo([record]));
        player.Click("playSaga", "Play in SagaWindow");
    }

    private void BeatTheComputer()
    {
        player.SailTo(32);
        player.Visit("multiplayer", () => MultiplayerTutorial.IsFinished);
        player.Click("findOpponent");
        player.WaitFor("That’s the computer", seconds: 20);
        Game.FindWords();
        // The chests decide what is in the deck; an eraser would find nothing to erase.
        var card = Seen.Deck.Where(held => held != "Eraser").MinBy(Prices.ManaOf)!;
        var isAttack = CardsManager.GetCard(card)!.type == CardType.Attack;
        player.WaitUntil(() => Seen.Mana >= Prices.ManaOf(card) && Seen.Board is not null, seconds: 60);
        player.Click(card);
        // An attack shows by its name on the opponent. Another card counts as played once mana is
        // below its cost, which the wait before the click had ruled out.
        player.WaitUntil(() => isAttack ? CardPlay.OnOpponent.Contains(card) : Seen.Mana < Prices.ManaOf(card));
        player.Look("duel-computer");
        Game.WinRound();
        player.WaitFor("findOpponent");
        player.WaitFor("You won");
        player.Count();
    }

    private void MeetARival()
    {
        var rival = new ScriptedRival(isMaster: true, code: "KELP");
        player.Click("roomCode");
        Game.Do("type kelp");
        Game.Do("press Enter");
        Game.NextWord();
        rival.FindWord();
        Game.RunUntil(() => rival.Rope == 1);
        Game.NextWord();
        player.Look("duel-rival");
        Assert.That(Seen.Round, Is.EqualTo(new RoundReport("duel", "player", 0, -1)));
        // The rival has the first word, and the player finds the other five. Each search waits
        // until the word before it is decided.
        for (var word = 2; word <= 6; word++)
        {
            Game.FindWords();
            Game.RunUntil(() => rival.WordsDecided == word);
        }
        player.WaitFor("findOpponent");
        player.WaitFor("You won");
        player.Look("duel-won");
        player.Count();
        player.Click("playSaga", "Play in SagaWindow");
    }

    private void BeatTheLastBoss()
    {
        WinLevel(Voyage.Levels);
        player.OpenBooster();
        player.WaitFor("New voyage+");
        player.IsKilled();   // the offer comes again
        player.WaitFor("New voyage+");
        Game.Run(1);
        player.Look("new-voyage");
        player.Count();
    }

    private void SetSailAgain()
    {
        player.Click("Set sail");
        player.IsKilled(afterSeconds: 0.5);
        // Level is 68 here: (68 - 1) % 67 is 0, the first stop again, and (68 - 1) / 67 is 1, so
        // its pay is that of the second voyage.
        player.SailTo(Voyage.Levels + 5);
    }

    private void ComeBackTomorrow()
    {
        using var tomorrow = Game.RestartLater(seconds: 24 * 60 * 60);
        player.WaitForIntro();
        player.Visit("shop");
        // Nothing is spent in the ledger for this chest. Its rewards must outlast the kill, and
        // the shop must then count down instead of offering it again.
        player.Click("chest_timed");
        player.SeeRewards();
        player.IsKilled();
        player.WaitForIntro();
        player.Visit("shop");
        Assert.That(Game.Shows("Free in"));
    }

    /// <summary>
    /// Leaves the win booked but not collected, so the caller chooses how to collect or when to be
    /// killed. Level must not be past the given one, or SailTo plays nothing and a later level is
    /// won instead.
    /// </summary>
    private void WinLevel(int level)
    {
        player.SailTo(level);
        player.Begin();
        player.Win();
    }
}
