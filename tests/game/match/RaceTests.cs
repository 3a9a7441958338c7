using Trelvane.Networking;
using Trelvane.Networking.Client;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Tests.Match;

public sealed class RaceTests : MatchTest
{
    [Test]
    public void The_earlier_stamp_takes_a_word_that_both_found([Values] bool isGameMaster)
    {
        var rival = Meet(isGameMaster, delaySeconds: 0.2);
        Assert.That(WSNetworking.Instance.IsMaster, Is.EqualTo(isGameMaster));
        Assert.That(Rounds.Current<RealtimeDuel>().OpponentAvatarId, Is.EqualTo("panda"));
        Assert.That(rival.Peer.Room.Players.Select(player => player.Properties.Get(WSNetworking.AvatarProperty)),
            Is.EquivalentTo(new[] { "panda", AvatarsManager.ChosenAvatarId }));

        Contest(0.25f, "0.25 s faster", rope: 1, isHiddenByGame: false);
        Contest(-0.5f, "0.50 s slower", rope: 0, isHiddenByGame: true);
        Contest(0, "0.00 s slower", rope: 0, isHiddenByGame: isGameMaster);

        void Contest(float rivalLaterBy, string text, int rope, bool isHiddenByGame)
        {
            var updates = rival.Got(MatchMessage.Update).Count();
            rival.ContestsBy = rivalLaterBy;
            Game.FindWords();
            Game.RunUntil(() => Game.Shows(text));
            ExpectColors(isOwn: rivalLaterBy >= 0);
            Game.NextWord();
            Assert.That((TugOfWar.CurrentScore, rival.Rope), Is.EqualTo((rope, -rope)));
            Assert.That(rival.Got(MatchMessage.Update).Count() - updates, Is.EqualTo(isHiddenByGame ? 1 : 0));
        }
    }

    [Test]
    public void A_copied_profile_can_play_its_original() =>
        Meet(new ScriptedRival(isMaster: true, secret: RelayClient.SecretFor(Networking.relay)));

    [Test]
    public void Both_ropes_agree_after_every_word() => PlayDuels(2);

    [Test, Explicit("A long soak.")]
    public void Both_ropes_agree_after_every_word_of_a_hundred_duels([Values("English", "Arabic")] string language)
    {
        TearDown();
        OpenTab(seed: 2, language);
        PlayDuels(100);
    }

    [Test]
    public void A_word_found_while_the_letters_still_fall_here_counts_when_they_rest()
    {
        var rival = Meet();
        rival.FindWord();
        Game.RunUntil(() => rival.Got(MatchMessage.Update).Any());
        rival.FindWord();
        Game.RunUntil(() => rival.WordsDecided == 2, seconds: 3);
        Assert.That((TugOfWar.CurrentScore, rival.Rope), Is.EqualTo((-2, 2)));
    }

    [Test]
    public void Two_games_that_are_sent_the_same_show_the_same_letters_even_on_the_largest_board()
    {
        ScriptedRival.Setup.gridSize = 12;
        var board = MatchPayload.Write(new EndlessWordsearch(ScriptedRival.Setup));
        var first = Play();
        TearDown();
        OpenTab(seed: 2);
        ScriptedRival.Setup.gridSize = 12;
        Assert.That(Play(), Is.EqualTo(first).And.Length.EqualTo(12));

        // Short words leave more gaps than the queue has letters, so those that follow it are compared too.
        string[] Play()
        {
            var rival = Meet(
                new ScriptedRival(isMaster: true) { Board = MatchPayload.ReadBoard(board, ScriptedRival.Setup)! });
            Assert.That(rival.Got(MatchMessage.BoardReceived).Count(), Is.EqualTo(1));
            var beyondTheQueue = Enumerable.Range(0, 150).Select(_ => RandomLettersQueue.GetRandomLetter());
            return [.. Rows.Select(row => row + string.Concat(beyondTheQueue))];
        }
    }

    [Test]
    public void A_guardian_angel_blocks_a_word_on_either_side_and_wins_a_contest()
    {
        var rival = Meet();
        rival.IsGuarded = true;
        Game.FindWords();
        Game.NextWord();
        CardsManager.ApplyCard("GuardianAngel", 0);
        rival.FindWord();
        Game.RunUntil(() => rival.WordsDecided == 2);
        Assert.That((TugOfWar.CurrentScore, rival.Rope), Is.EqualTo((0, 0)));

        (rival.IsGuarded, rival.ContestsBy) = (false, 0.001f);
        Game.FindWords();
        Game.NextWord();
        Assert.That(rival.Got(MatchMessage.WordFound).Last().Second, Is.EqualTo(0f));
        Assert.That((TugOfWar.CurrentScore, rival.Rope), Is.EqualTo((1, -1)));

        CardsManager.RemoveAllEffectsFromList();
        (rival.IsGuarded, rival.ContestsBy) = (true, 0);
        Game.FindWords();
        Game.RunUntil(() => rival.WordsDecided == 4);
        ExpectColors(isOwn: false);
        Assert.That((TugOfWar.CurrentScore, rival.Rope), Is.EqualTo((0, 0)));
    }

    [Test]
    public void A_double_score_that_has_begun_on_one_side_only_moves_both_ropes_alike()
    {
        var rival = Meet(delaySeconds: 0.2);
        rival.Send(MatchMessage.Card, "DoubleScore", 0);
        Game.Run(3.9);
        rival.FindWord(multiplier: 2);
        Game.RunUntil(() => rival.WordsDecided == 1);
        Assert.That((TugOfWar.CurrentScore, rival.Rope), Is.EqualTo((-2, 2)));

        Game.NextWord();
        CardsManager.UseCard("DoubleScore");
        Game.RunUntil(() => CardsManager.scoreMultiplier == 2);
        Game.FindWords();
        Game.NextWord();
        Assert.That((TugOfWar.CurrentScore, rival.Rope), Is.EqualTo((0, 0)));
    }

    [Test]
    public void A_double_score_that_either_side_has_washed_off_counts_for_neither([Values(1, 5)] double after)
    {
        var rival = Meet();
        CardsManager.UseCard("DoubleScore");
        Wash(() =>
        {
            rival.Send(MatchMessage.Effect, "Eraser", 8);
            rival.Send(MatchMessage.EffectRemoved, "DoubleScore");
            rival.Send(MatchMessage.EffectRemoved, "Eraser");
        });
        rival.Send(MatchMessage.Card, "DoubleScore", 0);
        Wash(() => CardsManager.ApplyCard("Eraser", 8));

        void Wash(Action wash)
        {
            Game.Run(after);
            wash();
            Game.Run(5);
            Assert.That((CardsManager.scoreMultiplier, Game.Shows("multiscoreBadge")), Is.EqualTo((1, false)));
        }
    }

    [Test]
    public void A_double_score_that_a_word_on_its_way_has_ended_over_there_ends_here_too()
    {
        var rival = Meet();
        rival.Send(MatchMessage.Card, "DoubleScore", 0);
        rival.Send(MatchMessage.EffectRemoved, "DoubleScore");
        Game.Run(5);
        Assert.That((CardPlay.OnPlayer.Length, CardsManager.scoreMultiplier), Is.EqualTo((0, 1)));
    }

    [Test]
    public void A_double_score_that_is_answered_by_another_goes_on_counting_and_shows_it()
    {
        var rival = Meet();
        rival.Send(MatchMessage.Card, "DoubleScore", 8);
        Game.RunUntil(() => CardsManager.scoreMultiplier == 3);
        CardsManager.UseCard("DoubleScore");
        Game.Run(2);
        Assert.That(Game.Shows("×3"));
        Game.FindWords();
        Game.NextWord();
        Game.Run(0.3);
        Assert.That((TugOfWar.CurrentScore, rival.Rope, Game.Shows("multiscoreBadge")), Is.EqualTo((3, -3, false)));
    }

    [Test]
    public void Cards_cross_in_both_directions()
    {
        PlayerCards.UnlockCard("Ice");
        PlayerCards.SetCardOnSlot(0, "Ice");
        var rival = Meet();
        Game.PlayCard("Ice");
        Expect((42, "Ice"), (40, "Ice"));
        Assert.That(CardPlay.OnOpponent, Is.EqualTo(["Ice"]));
        rival.Send(MatchMessage.EffectRemoved, "Ice");
        rival.Send(MatchMessage.Effect, "Shield", 0);
        rival.Send(MatchMessage.Card, "Mirror", 1);
        rival.Send(MatchMessage.Card, "Mirror", 1);
        Expect();   // the rival shows it already, and goes on showing it
        Assert.That(CardPlay.OnOpponent, Is.EqualTo(["Shield"]));
        Assert.That(CardPlay.OnPlayer, Is.EqualTo(["Mirror"]));

        CardsManager.RemoveAllEffectsFromList();
        CardsManager.UseCard("MagicShield");
        Expect((44, "Mirror"), (42, "MagicShield"), (41, "MagicShield"));
        rival.Send(MatchMessage.Card, "Blur", 0);
        rival.Send(MatchMessage.ManaRegenerationFactor, 1.5f);
        Game.Run(0.2);
        Assert.That(rival.Peer.Messages[0], Is.EqualTo(new PeerMessage(44, "Blur")));
        Assert.That(Mana.manaRegenerationFactor, Is.EqualTo(1.5f));

        void Expect(params (int, string)[] messages)
        {
            Game.Run(0.2);
            Assert.That(rival.Peer.Messages.Where(one => one.Id >= 40).Select(one => (one.Id, (string)one.First!)),
                Is.EqualTo(messages));
            rival.Peer.Messages.Clear();
        }
    }

    [Test]
    public void Neither_the_quit_question_nor_a_minimised_window_stops_the_duel()
    {
        var rival = Meet();
        Game.Do("minimise");
        rival.FindWord();
        Game.Run(7);
        Game.Do("restore");
        Assert.That((rival.Rope, GameManager.TakesInput, Game.Shows("MessageDialog")), Is.EqualTo((1, true, false)));

        Game.Do("press Escape");
        Game.RunUntil(() => Game.Shows("The duel goes on"));
        rival.FindWord();
        Game.RunUntil(() => rival.Rope == 2, seconds: 1);
        rival.Peer.Link.Cut();
        ExpectTab("jumped ship");
    }

    [Test]
    public void The_question_whether_to_leave_goes_with_the_duel_even_while_it_comes_up([Values] bool isLost)
    {
        var rival = Meet();
        if (!isLost) rival.Peer.Client.Disconnect();
        Game.Run(isLost ? 0 : 0.4);   // a departure ends the duel after half a second
        Game.Do("press Escape");
        if (isLost) rival.FindWord(multiplier: 4);
        ExpectTab(isLost ? "You lost" : "jumped ship", seconds: 8);
    }

    // A rival's colour is coral.
    private static void ExpectColors(bool isOwn)
    {
        var loop = BoardGrid.Instance.foundWordsIndicator.indicatorsParent.GetAll<Indicator>().Last().fill.Color;
        var word = GameWindow.Current.wordList.singleWord.foundWordBackground.middleBox.Color;
        Assert.That((loop.b > loop.r, word.b > word.r), Is.EqualTo((isOwn, isOwn)), $"{loop}, {word}");
    }

    private void PlayDuels(int count)
    {
        var dice = new Random(5);
        for (var duel = 0; duel < count; duel++)
        {
            var rival = Meet(isGameMaster: duel % 2 == 0, delaySeconds: 0.2);
            for (var words = 1; GameManager.IsPlaying; words++)
            {
                var move = dice.Next(6);
                rival.ContestsBy = move switch { 0 => -0.1f, 1 => 0.1f, 2 => 0, _ => null };
                if (move is 3 or 4) rival.FindWord(multiplier: dice.Next(1, 3));
                if (move != 3) Game.FindWords();   // at 4 both search by themselves, and the messages may cross
                Game.RunUntil(() => rival.WordsDecided == words && (GameManager.TakesInput || !GameManager.IsPlaying));
                Assert.That(TugOfWar.CurrentScore, Is.EqualTo(-rival.Rope), $"duel {duel}, word {words}");
            }
            ExpectTab(rival.Rope < 0 ? "You won" : "You lost", seconds: 6);
            rival.Peer.Client.Disconnect();
        }
    }
}
