/*
 * Plays the game's Networking against scripted peers on an in-memory relay, from connecting
 * through a match to leaving, reconnecting and playing offline. Listen hooks the events and writes
 * each as a short text into told, and most checks compare Story, the joined texts, so order and
 * repetition count too. Time passes only through Run, in frames of a sixtieth of a second. Whoever
 * enters a room first is its master and has id 1, so the order of ConnectToDuel and a peer's Join
 * decides the roles.
 */
using Trelvane.Networking;
using Trelvane.Networking.Client;
using Trelvane.Networking.PhotonCore;

namespace Wordtug.Tests.Framework;

public sealed class NetworkingTests : OnStage
{
    /// <summary>
    /// A peer needs this version to meet connections made by room or at random; the peer's default
    /// version is for duels.
    /// </summary>
    private const string DirectVersion = "game,2,1.0";

    private readonly List<string> told = [];

    private string Story => string.Join(", ", told);

    /// <summary>
    /// NUnit runs the base class's BeginStage first, so the listeners are added once this test's
    /// stage has begun.
    /// </summary>
    [SetUp]
    public void Listen()
    {
        told.Clear();
        Networking.ConnectionStateChangedEvent.Listen((_, to) => told.Add($"{to}"));
        Networking.PlayerConnectedEvent.Listen(player => told.Add($"came {player.actorID}"));
        Networking.PlayerDisconectedEvent.Listen(player => told.Add($"left {player.actorID}"));
        Networking.MatchmakingSuccessEvent.Listen(() => told.Add("full"));
        Networking.StartGameRecivedEvent.Listen(mode => told.Add($"start {mode}"));
        Networking.DisconectedEvent.Listen(told.Add);
        Networking.onMessageRecived.Listen((id, first, _, _) =>
            told.Add($"{id} {first} from {Networking.messageSender?.actorID}"));
    }

    [Test]
    public void As_master_the_game_meets_starts_talks_and_sees_the_other_leave()
    {
        ConnectToDuel();
        var peer = new ScriptedPeer(delaySeconds: 0.2).Join("duel");
        Run(1.5);
        Networking.StartGame();
        // Message 20 goes to the others only, so it is missing from the game's own story, while 21
        // comes back to its sender as well.
        Networking.SendMessage(NetworkTargets.Others, 20, 0, 1.5f);
        Networking.SendMessage(NetworkTargets.All, 21, "all");
        Run(2.5);

        Assert.That(peer.Messages, Is.EqualTo(new PeerMessage[] { new(20, 0, 1.5f), new(21, "all") }));
        // Both clocks count the relay's time from the same start, so the peer's delay of 0.2
        // seconds does not set them apart.
        Assert.That(new[] { Networking.timestamp, peer.Timestamp }, Is.All.EqualTo(2.5).Within(0.002));
        Assert.That(peer.Room.Properties.Get("_StartGameTime"), Is.EqualTo(peer.StartTime));
        // Starting the match closes the room to newcomers.
        Assert.That((peer.Room.IsOpen, peer.Room.Players[0].Properties.Get("ping")), Is.EqualTo((false, 0)));

        // Sending flushes at once, so the message arrives ahead of the departure. In a duel, that
        // departure then ends the game's own connection too.
        peer.Send(11, "bye");
        peer.Client.Disconnect();
        Run();
        Assert.That(Story, Is.EqualTo("InLobby, InRoom, came 1, came 2, full, InGame, start Normal, 21 all from 1, "
            + "11 bye from 2, left 2, NotConnected, Player disconected during matchmaking"));
        Assert.That((Networking.myID, Networking.timestamp, Networking.players.Length), Is.EqualTo((-1, 0f, 0)));
    }

    [Test]
    public void A_derived_connection_hears_the_relay_first_and_still_takes_remote_calls()
    {
        var peer = new ScriptedPeer(version: DirectVersion).Join("room");
        // This connection is not opened through Networking, so the listeners of Listen stay silent
        // and the story holds only what is added here.
        var connection = new SceneItem("connector").Add<CountingConnection>();
        connection.messageRecived += (id, _, _, _) => told.Add($"{id}");
        connection.Connect("wordtug", "game", "2", "room");
        Run();
        connection.SendTimes();
        peer.Send(11);
        Run();
        Assert.That((connection.Greetings, Story), Is.EqualTo((1, "11")));
    }

    [Test]
    public void A_player_without_a_seat_has_no_properties()
    {
        var player = new Trelvane.Networking.PhotonCore.Player();
        // Without a seat a set value is refused with false and not kept, so reading gives null and
        // the ping stays 0.
        Assert.That((player.SetPlayerProperty("ping", 5), player.GetPlayerProperty("ping"), player.ping),
            Is.EqualTo((false, (object?)null, 0f)));
    }

    [Test]
    public void As_joiner_the_game_cannot_start_does_not_time_out_and_is_started()
    {
        var peer = new ScriptedPeer().Join("duel");
        Run();
        // The peer is already in the room and is its master, so the game's own StartGame below
        // must have no effect.
        ConnectToDuel();
        Networking.StartGame();
        // Beyond the 20 seconds or so after which a lonely player is disconnected; with two in the
        // room that limit must not apply.
        Run(21);
        peer.StartGame();
        Run();
        Assert.That(Story, Is.EqualTo("InLobby, InRoom, came 1, came 2, full, InGame, start Normal"));
        Assert.That((peer.Messages.Count, Networking.GetMasterClient()?.actorID), Is.EqualTo((0, 1)));

        Networking.BecomeMasterClient();
        Run();
        Assert.That((Networking.isMasterClient, peer.Client.IsMaster), Is.EqualTo((true, false)));
    }

    [Test]
    public void A_start_from_anybody_but_the_master_and_calls_of_wrong_types_are_dropped()
    {
        var peer = Meet();
        peer.StartGame();
        // The id is a text where an int belongs, so the call must not reach the listeners.
        peer.Call("MessageRecived", "7", null, null, null);
        peer.Call("RecivedInput", 1, 1f);
        // A peer must not be able to end the game's connection by naming its method.
        peer.Call("Disconect");
        // A ping that is not a number reads as 0.
        peer.Client.LocalPlayer.Properties.Set("ping", "fast");
        Run();
        Assert.That((Story, Networking.players[1].ping), Is.EqualTo(("", 0f)));
    }

    [TestCase("alone", "Matchmaking timeout")]
    [TestCase("full", "Failed to join Room during matchmaking")]
    [TestCase("down", "NobodyAnswers")]
    [TestCase("frozen", "DisconnectByServerTimeout")]
    [TestCase("region", "Unknown region 'Atlantis'")]
    public void Every_failure_is_told_once_as_a_disconnect(string trouble, string reason)
    {
        ScriptedPeer.Relay.IsDown = trouble == "down";
        // Two peers take both seats of "duel" before the game asks for one.
        if (trouble == "full") Array.ForEach([new ScriptedPeer(), new ScriptedPeer()], peer => peer.Join("duel"));
        Run();
        ConnectToDuel(trouble == "region" ? "Atlantis" : "eu");
        // Frozen only after connecting, so this is a silence on a standing connection and not a
        // failed attempt.
        if (trouble == "frozen") ScriptedPeer.GameLink.IsFrozen = true;
        Run(19);
        // At 19.5 seconds after connecting only the lonely player still waits; the other troubles
        // have ended already. One more second passes the limit for it too.
        Assert.That(Networking.hasConnection, Is.EqualTo(trouble == "alone"));
        Run(1);
        Assert.That(told.Where(line => line == reason), Has.Exactly(1).Items, Story);
        Assert.That((told[^1], Networking.hasConnection), Is.EqualTo((reason, false)));
    }

    [Test]
    public void A_new_duel_closes_the_old_one_silently_and_is_not_deafened_by_its_end()
    {
        var old = Meet();
        new ScriptedPeer().Join("next");
        // There is no Disconect before it: the old connection ends with a change of state but
        // without a reason, and the listeners must go on hearing the new one.
        Networking.ConnectUsingZEPHQ("wordtug", "eu", "next", 2);
        Run();
        Assert.That(Story, Is.EqualTo("NotConnected, InLobby, InRoom, came 1, came 2, full"));
        Assert.That(old.Heard[^1], Is.EqualTo("left 1"));
    }

    [Test]
    public void A_connection_that_a_listener_begins_outlives_the_departure_that_caused_it()
    {
        var old = Meet();
        // The listener connects anew in the middle of handling the departure. The disconnect that
        // normally follows a departure must then not hit the new connection.
        Networking.PlayerDisconectedEvent.Listen(_ => Networking.ConnectUsingZEPHQ("wordtug", "eu", "next", 2));
        old.Link.Cut();
        Run();
        Assert.That(Networking.connectionState, Is.EqualTo(ConnectionStatus.InRoom));
    }

    [Test]
    public void A_connection_of_an_unknown_mode_enters_no_room_and_changes_no_master()
    {
        // 9 is no defined mode, so the connection gets as far as the lobby and then only logs that
        // it does not know what to do.
        Stage.Current.Own<NetworkingState>().Open((ConnectionMode)9).Connect("wordtug", "game", "2", "room");
        Run();
        Networking.BecomeMasterClient();
        Assert.That(Networking.connectionState, Is.EqualTo(ConnectionStatus.InLobby));
        Assert.That(Log, Does.Contain("Connection mode: 9 Not Recognized!"));
        Assert.That(TakeErrors().Single(), Does.StartWith("Changing master client supported only"));
    }

    [Test]
    public void A_last_message_still_arrives_and_without_a_connection_there_are_only_warnings()
    {
        var peer = Meet();
        // No frame passes between sending and disconnecting, so the message must be flushed before
        // the link closes.
        Networking.SendMessage(NetworkTargets.Others, 13);
        Networking.Disconect();
        // A second disconnect and a send without a connection may warn but not log an error, as
        // EndStage would fail the test.
        Networking.Disconect();
        Networking.SendMessage(NetworkTargets.Others, 43, 1f);
        Run();
        Assert.That(Story, Is.EqualTo("NotConnected, manual disconnect"));
        Assert.That(peer.Messages, Is.EqualTo(new[] { new PeerMessage(13) }));
        Assert.That(Log, Is.SupersetOf(new[] { "No connection available", "No connection avalible" }));
    }

    [Test]
    public void A_search_tells_its_room_or_nobody_or_no_relay_and_an_ended_one_nothing()
    {
        var results = new List<PairResult>();
        var peer = new ScriptedPeer().Search("English");
        Networking.Pair("wordtug", "none", "English", 15, results.Add);
        Networking.Pair("wordtug", "none", "German", 15, results.Add);
        // Disposing ends the search, so no result may ever come from it.
        Networking.Pair("wordtug", "none", "Spanish", 15, results.Add).Dispose();
        Run(14.5);
        // After 14.5 of 15 seconds only the pair has an answer. One more second gives the German
        // search a null room with true, whereas a relay that is down gives null with false.
        Assert.That(results, Is.EqualTo(new[] { new PairResult(peer.Room.Name, true) }));
        Run(1);
        ScriptedPeer.Relay.IsDown = true;
        Networking.Pair("wordtug", "none", "English", 15, results.Add);
        Run();
        Assert.That(results[1..], Is.EqualTo(new PairResult[] { new(null, true), new(null, false) }));
    }

    [Test]
    public void Inputs_execute_once_and_only_when_their_time_has_come()
    {
        // Supplies the empty input into which a received int is unpacked.
        Networking.getInputInstance = () => new Key();
        Networking.executeInput.Listen((player, input) => told.Add($"{((Key)input).Code} of {player.actorID}"));
        var peer = Meet();
        peer.Client.LocalPlayer.Properties.Set("ping", 80);
        Networking.StartGame();
        Run(1);
        told.Clear();
        Assert.That(Networking.inputDelay, Is.EqualTo(0.12f).Within(0.001));

        Networking.AddInput(new Key { Code = 9 });
        // The match clock is at about 1. Input 1 is half a second late and is dropped, 2 is only
        // 0.2 late and still runs, and 3 must wait until 2, which the first half second does not
        // reach.
        foreach (var (code, time) in new[] { (1, 0.5f), (2, 0.8f), (3, 2f) }) peer.Call("RecivedInput", code, time);
        Run();
        Assert.That(Story, Is.EqualTo("2 of 2, 9 of 1"));
        peer.Client.LocalPlayer.Properties.Set("ping", 500);
        Run(1);
        Assert.That((Story, Networking.inputDelay), Is.EqualTo(("2 of 2, 9 of 1, 3 of 2", 0.2f)));
    }

    [Test]
    public void Travel_times_are_averaged_over_ten()
    {
        var peer = Meet();
        Networking.StartGame();
        Run(1);
        // Each call claims to have left 0.1 seconds before the next frame, in which it arrives.
        // Three such values over ten places give 0.3 / 10 = 0.03, while the 0.05 is taken as the
        // peer reports it.
        for (var i = 0; i < 3; i++) peer.Call("ReciveToTT", peer.Timestamp + 1 / 60f - 0.1f, 0.05f);
        Run();
        var player = (Player)Networking.players[1];
        Assert.That(new[] { player.averageFromTT, player.averageToTT }, Is.EqualTo(new[] { 0.03, 0.05 }).Within(0.001));
    }

    [TestCase(true, "InGame, start Reconnecting")]
    [TestCase(false, "NotConnected, manual disconect")]
    public void A_silent_disconnect_keeps_the_way_back_into_a_match(bool isOtherThere, string end)
    {
        Networking.allowReconnecting = true;
        Networking.ConnectUsingPhotonToRoomRegion("wordtug", "game", "table", "us", "2");
        Run();
        var peer = new ScriptedPeer(version: DirectVersion, region: CloudRegionCode.us).Join("table");
        Run();
        Networking.StartGame();
        Networking.Disconect("away", isSilent: true);
        Run(1);
        // The start closed the room, so it must be opened for the way back. If the peer leaves
        // instead, there is no match to return to.
        if (isOtherThere) peer.Room.SetDoor(isOpen: true);
        else peer.Client.Disconnect();
        Networking.Reconnect();
        Run(1);

        Assert.That(Story, Does.EndWith(end).And.Not.Contain("away"));
        Assert.That(Networking.IsReconectingPossible(), Is.EqualTo(isOtherThere));
        // The match clock runs on during the absence: one second away and one after returning make
        // 2.
        Assert.That(Networking.timestamp, Is.EqualTo(isOtherThere ? 2 : 0).Within(0.002));
    }

    [Test]
    public void A_direct_connect_opens_a_room_regains_its_held_seat_and_forgets_one_that_is_gone()
    {
        (Networking.slotReservationTimeInSeconds, Networking.enableDisconnectForOnPhotonJoinRoomFailed) = (3, true);
        // There is nothing to return to yet, and the call must do no harm.
        Networking.Reconnect();
        ConnectToAnyRoom();
        var peer = new ScriptedPeer(version: DirectVersion).Then(client => client.JoinRandomRoom());
        ConnectToAnyRoom();
        Assert.That(Log, Does.Contain("Connection allready exists"));
        // Returning within the 3 reserved seconds gives the same seat and id 1, though the peer
        // has meanwhile become master.
        Networking.Disconect();
        ConnectToAnyRoom();
        Assert.That(Networking.myID, Is.EqualTo(1));

        Networking.Disconect();
        // Longer than the reservation, so the seat is gone: the next attempt at the remembered
        // room fails, is told as a disconnect, and the room is forgotten.
        Run(4);
        ConnectToAnyRoom();
        Assert.That(peer.Story, Is.EqualTo("lobby, joined, master 2, away 1, back 1, away 1, left 1"));
        Assert.That((told[^1], Preferences.GetText("#PhotonLastRoom")), Is.EqualTo(("OnPhotonJoinRoomFailed", "")));
    }

    [Test]
    public void Offline_play_needs_no_relay()
    {
        (ScriptedPeer.Relay.IsDown, Networking.offlineMode, Networking.waitForServerTimeResponse) = (true, true, true);
        ConnectToAnyRoom();
        // No frame runs before the check, so an offline start must take effect at once, even with
        // waitForServerTimeResponse set.
        Networking.StartGame();
        Assert.That(Story, Is.EqualTo("InLobby, InRoom, came 1, InGame, start Normal"));
        Assert.That(Preferences.Has("#PhotonLastRoom"), Is.False);
    }

    [Test]
    public void A_minimised_headless_game_keeps_its_connection()
    {
        using var game = TestGame.Start();
        var peer = new ScriptedPeer().Join("duel");
        Networking.ConnectUsingZEPHQ("wordtug", "none", "duel", 2);
        game.RunUntil(() => Networking.players.Length == 2);
        // Fifteen seconds minimised, after which both sides must still count two players.
        foreach (var line in new[] { "minimise", "wait 15", "restore", "wait 1" }) game.Do(line);
        Assert.That(new[] { Networking.players.Length, peer.Room.Players.Count }, Is.All.EqualTo(2));
    }

    private static void ConnectToDuel(string region = "eu")
    {
        Networking.ConnectUsingZEPHQ("wordtug", region, "duel", 2);
        Run();
    }

    private static void ConnectToAnyRoom()
    {
        Networking.ConnectUsingPhoton("wordtug", "game", "2");
        Run();
    }

    /// <summary>
    /// Brings the game in as master with id 1 and then a peer with id 2. It clears the story, so a
    /// test sees only what happens after the meeting.
    /// </summary>
    private ScriptedPeer Meet()
    {
        ConnectToDuel();
        var peer = new ScriptedPeer().Join("duel");
        Run();
        told.Clear();
        return peer;
    }

    /// <summary>
    /// An input whose compressed form is its code itself, so tests can send plain ints and
    /// recognise them on arrival.
    /// </summary>
    private sealed class Key : NetworkInputData
    {
        public int Code { get; set; }

        public override int GetCompressedInput() => Code;

        public override void DecompresInput(int compressedInput) => Code = compressedInput;
    }

    private sealed class CountingConnection : PhotonConnection
    {
        public int Greetings { get; private set; }

        public override void OnConnectedToMaster()
        {
            Greetings++;
            // The base has to run too, since it carries the connection on from here into the room.
            base.OnConnectedToMaster();
        }
    }
}
