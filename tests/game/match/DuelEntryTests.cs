using Trelvane;
using Trelvane.Networking;
using Trelvane.Networking.Client;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests.Match;

public sealed class DuelEntryTests : MatchTest
{
    [Test]
    public void Friends_meet_by_a_code_however_it_is_typed()
    {
        var (rival, log) = (new ScriptedRival(isMaster: true, code: "KELP42"), new List<string>());
        void Note(LogLine line) => log.Add(line.Text);
        EngineLog.Written += Note;
        Game.Click("join");
        Assert.That(Game.Shows("findOpponent"), "an empty code only asks for one");
        Game.Do("type oldone");
        Game.Click("roomCode");
        Game.Do("type \"ke-lp ٤7xyz\"");
        Game.Do("press Backspace");
        Game.Do("type 2");
        Game.Do("press Enter");
        Game.RunUntil(() => Game.Shows("Ship ahoy!"));
        Game.Draw();
        Game.NextWord();
        Assert.That(GameManager.Instance.currentScenario, Is.TypeOf<RealtimeDuel>());
        EngineLog.Written -= Note;
        Assert.That(log, Has.None.Contains("KELP42").And.None.Contains(rival.Peer.Room.Name));
    }

    [Test]
    public void A_friend_with_words_in_another_language_is_not_met([Values] bool isOwnRelay)
    {
        ScriptedPeer.Relay.IsOwn = isOwnRelay;
        _ = new ScriptedRival(isMaster: true, code: "KELP", language: "German");
        Game.Click("roomCode");
        Game.Do("type kelp");
        Game.Click("join");
        Game.RunUntil(() => Game.Shows("Waiting for your friend"));
        Assert.That(Game.Shows("Code: KELP"), "a slip of the finger can be seen");
        Assert.That(Game.Shows(isOwnRelay ? "works on this computer only" : "Same code, same word language"));
        ExpectTab(isOwnRelay ? "same word language? README.txt" : "Did you both", Matchmaker.FriendSeconds + 2);
        Game.Click("roomCode");
        Game.Do("press Enter");
        Game.Click("cancel");
        Game.Run(0.1);
        var letter = Core.UI.GetWindow<DuelWindow>()?.roomCode.letters[0];
        Assert.That(letter?.Color.a, Is.EqualTo(1), "the old code counts again, and is not pale");
    }

    [Test]
    public void Where_hardly_anybody_can_answer_the_computer_soon_steps_in_and_the_player_is_told()
    {
        Game.Click("findOpponent");
        Game.Run(3);
        Assert.That(Game.Shows("Scanning the horizon"));
        Game.Draw();
        Game.RunUntil(() => Game.Shows("That’s the computer"), seconds: 2.5);
        Game.NextWord();
        Assert.That(GameManager.Instance.currentScenario, Is.TypeOf<ComputerDuel>());
        Game.WinRound();
        ExpectTab("You won", seconds: 6);
        Networking.relay = new SocketRelay("ws://127.0.0.1:24701");
        Assert.That(Matchmaker.Instance.SearchSeconds, Is.EqualTo(15), "others meet at a relay that was chosen");
    }

    [Test]
    public void The_search_goes_on_in_a_minimised_window()
    {
        Game.Click("findOpponent");
        Game.Do("minimise");
        Game.Run(1);
        var rival = new ScriptedRival(isMaster: true);
        Game.RunUntil(() => rival.Peer.Heard.Contains("paired"), seconds: 2);
    }

    [Test]
    public void Without_a_relay_the_tab_says_so_and_offers_the_computer()
    {
        ScriptedPeer.Relay.IsDown = true;
        Game.Click("findOpponent");
        Game.RunUntil(() => Game.Shows("can’t be reached"));
        Game.Click("startDuel");
        Game.NextWord();
        Assert.That(GameManager.Instance.currentScenario, Is.TypeOf<ComputerDuel>());
    }

    [Test]
    public void A_duel_that_was_only_tried_ends_on_the_map_which_tells_how()
    {
        UnlockModeModule.Instance.IsMultiBribed = false;
        Game.Click("findOpponent");
        Game.NextWord();
        Game.LeaveRound();
        Game.RunUntil(() => Game.Shows("SagaWindow") && Game.Shows("You left the duel"));
        Game.Click("inventory", "playSaga");
        Game.Run(8);
        Assert.That(Game.Shows("You left the duel"), Is.False);
    }

    // The tabs of the saga and the shop. They take no press now, which a click would wait for.
    [TestCase("press Escape"), TestCase("drag from 540,1838 to 540,1838"), TestCase("drag from 970,1838 to 970,1838")]
    public void A_rival_who_is_found_is_played_whatever_is_pressed_meanwhile(string line)
    {
        var rival = new ScriptedRival(isMaster: true);
        Game.Click("findOpponent");
        Game.RunUntil(() => Matchmaker.Instance.IsMeeting);
        Game.Do(line);
        Game.NextWord();
        Game.FindWords();
        Game.RunUntil(() => rival.Rope == -1);
    }

    [TestCase("click cancel"), TestCase("press Escape"), TestCase("click playSaga"), TestCase("click shop")]
    public void A_search_that_the_player_turns_away_from_is_over(string line)
    {
        Game.Click("findOpponent");
        Game.Run(0.5);
        Game.Do(line);
        Game.Run(3);
        var rival = new ScriptedRival(isMaster: true);
        Game.Run(14);
        Assert.That(rival.Peer.Heard, Has.No.Member("paired"));
        Assert.That(IsInMenu && !Game.Shows("MessageDialog"));
    }
}
