using Trelvane.Networking;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Tests.Match;

public sealed class DepartureTests : MatchTest
{
    private const string CalledOff = "fell through", RivalLeft = "jumped ship";

    [Test]
    public void A_rival_who_goes_while_searching_leaves_a_usable_tab([Values] bool isFrozen)
    {
        var rival = new ScriptedRival(isMaster: false);
        Game.Click("findOpponent");
        Game.RunUntil(() => rival.Peer.Heard.Contains("paired"));
        Lose(rival, isFrozen);
        ExpectTab(CalledOff, seconds: 8);
    }

    // Before the round is asked for, while its state is entered, and when it waits for the start.
    [TestCase(true, 0.1), TestCase(false, 0.1), TestCase(false, 0.95), TestCase(false, 1.05), TestCase(true, 2.5)]
    public void A_rival_who_is_killed_while_loading_leaves_a_usable_tab(bool isGameMaster, double seconds)
    {
        UnlockModeModule.Instance.GrantTrial(MainMode.Multiplayer);
        UnlockModeModule.Instance.IsMultiBribed = false;
        var rival = Load(isGameMaster);
        Game.Run(seconds);
        Lose(rival, isFrozen: false);
        ExpectTab(CalledOff);
        Game.Run(2);
        Assert.That(IsInMenu && GameManager.Instance.IsBetweenRounds);
        Assert.That(UnlockModeModule.Instance.IsOpen(MainMode.Multiplayer), "the trial is for a duel that is played");
        Meet();
        Assert.That(UnlockModeModule.Instance.IsOpen(MainMode.Multiplayer), Is.False);
    }

    [TestCase(true, 11), TestCase(false, 20)]
    public void A_rival_who_never_gets_ready_is_given_up(bool isFrozen, double seconds)
    {
        Load(isGameMaster: true).Peer.Link.IsFrozen = isFrozen;
        ExpectTab(CalledOff, seconds);
    }

    [TestCase(false, false, 2), TestCase(true, false, 12), TestCase(true, true, 6)]
    public void A_rival_who_goes_in_mid_round_has_lost(bool isFrozen, bool findsWord, double seconds)
    {
        Lose(Meet(), isFrozen);
        if (findsWord) Game.FindWords();
        ExpectTab(RivalLeft, seconds);
    }

    // The rival waits 5 s for an answer, and has won by then.
    [Test]
    public void Who_was_cut_off_does_not_win_when_the_rival_is_gone(
        [Values(6, 9)] double seconds, [Values] bool findsWord, [Values] bool hearsTheRival)
    {
        var rival = Meet();
        var line = ScriptedPeer.GameLink;
        (line.IsFrozen, line.IsMute) = (!hearsTheRival, true);
        if (findsWord) Game.FindWords();
        else rival.FindWord();
        for (var second = 0; second < 5; second++)
        {
            rival.Send(MatchMessage.Ready);   // whatever comes, it proves the rival's line and not one's own
            Game.Run(1);
        }
        rival.Peer.Client.Disconnect();
        Game.Run(seconds - 5);
        (line.IsFrozen, line.IsMute) = (false, false);
        ExpectTab("line went dead");
    }

    // Its stamp comes before any other, but the rival has stopped waiting for it.
    [Test]
    public void A_guardian_angel_wins_no_duel_for_who_was_cut_off()
    {
        var rival = Meet();
        (CardsManager.isGuardianAngelActive, CardsManager.scoreMultiplier) = (true, 4);
        ScriptedPeer.GameLink.IsFrozen = true;
        rival.FindWord();
        Game.Run(4);
        Game.FindWords();
        Game.Run(1);
        rival.Peer.Client.Disconnect();
        Game.Run(1);
        ScriptedPeer.GameLink.IsFrozen = false;
        ExpectTab("line went dead");
    }

    [Test]
    public void A_short_stall_ends_nothing()
    {
        var rival = Meet();
        ScriptedPeer.GameLink.IsFrozen = true;
        Game.FindWords();
        Game.Run(3);
        ScriptedPeer.GameLink.IsFrozen = false;
        Game.NextWord();
        Assert.That((TugOfWar.CurrentScore, rival.Rope), Is.EqualTo((1, -1)));
    }

    [TestCase(MatchMessage.Update, false), TestCase(MatchMessage.UpdateReceived, true)]
    public void A_rival_who_keeps_the_next_word_waiting_has_lost(MatchMessage withheld, bool rivalFinds)
    {
        var rival = Meet();
        rival.Withheld.Add(withheld);
        if (rivalFinds) rival.FindWord();
        else Game.FindWords();
        ExpectTab(RivalLeft, seconds: 6);
    }

    [Test]
    public void A_rival_who_goes_after_the_result_does_not_touch_the_next_round([Values] bool isFrozen)
    {
        var rival = Meet();
        rival.Withheld.Add(MatchMessage.Finished);
        Game.FindWords(4);
        Game.RunUntil(() => !GameManager.IsPlaying);
        Game.PlayLevel("Tutorial-Level1");
        Assert.That(Networking.hasConnection);
        Lose(rival, isFrozen);
        Game.Run(12);
        Assert.That((GameManager.TakesInput, Networking.hasConnection), Is.EqualTo((true, false)));
    }

    [TestCase(true, "You won"), TestCase(false, "You lost")]
    public void A_rival_who_goes_with_the_last_word_does_not_change_the_result(bool wins, string line)
    {
        var rival = Meet();
        for (var words = 1; words <= 4; words++)
        {
            Game.NextWord();
            if (wins) Game.FindWords();
            else rival.FindWord();
            Game.RunUntil(() => Math.Abs(TugOfWar.CurrentScore) == words);
        }
        rival.Peer.Link.Cut();
        ExpectTab(line, seconds: 6);
    }

    [Test]
    public void Leaving_and_a_dead_line_are_told_as_what_they_are()
    {
        var (rival, reasons) = (Meet(), new List<string>());
        Networking.DisconectedEvent.Listen(reasons.Add);
        Game.LeaveRound();
        ExpectTab("You left");
        Assert.That(reasons, Is.EqualTo((string[])["manual disconnect"]));
        Game.RunUntil(() => rival.Peer.Heard.Contains("left 1"));

        Meet(isGameMaster: false);
        ScriptedPeer.GameLink.Cut();
        ExpectTab("line went dead");
    }

    [Test]
    public void Naming_a_winner_or_a_bonus_neither_sends_nor_ends_anything()
    {
        var (rival, protocol) = (Meet(), WSNetworking.Instance);
        var sent = rival.Peer.Messages.Count;
        protocol.SetWinner();
        protocol.SendBonusItemID("hint");
        Game.Run(1);
        Assert.That((rival.Peer.Messages.Count, protocol.GameInProgress), Is.EqualTo((sent, true)));
    }

    [Test]
    public void A_region_that_does_not_exist_leads_back_to_the_tab()
    {
        WSNetworking.Instance.OnMatchmakingDone("room", "atlantis");
        ExpectTab(CalledOff);
    }

    private static void Lose(ScriptedRival rival, bool isFrozen)
    {
        if (isFrozen) rival.Peer.Link.IsFrozen = true;
        else rival.Peer.Link.Cut();
    }

    private ScriptedRival Load(bool isGameMaster)
    {
        var rival = new ScriptedRival(isMaster: !isGameMaster) { Withheld = { MatchMessage.Ready } };
        Game.Click("findOpponent");
        Game.RunUntil(() => WSNetworking.Instance.GameInProgress);
        return rival;
    }
}
