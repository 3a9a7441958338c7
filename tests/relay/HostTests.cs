using System.Diagnostics;
using System.Net.WebSockets;
using System.Threading.Tasks;
using Trelvane.Networking.Client;
using Wordtug.Relay.Wire;

namespace Wordtug.Tests.Relay;

public sealed class HostTests : OverSockets
{
    private RunningProgram host = null!;

    [OneTimeSetUp]
    public void StartHost() => host = RunningProgram.Relay(RunningProgram.FreePort()).Listening();

    [OneTimeTearDown]
    public void StopHost()
    {
        host.Dispose();
        Assert.That(host.Output, Does.Match(@"^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d ").And.Not.Contains("Exception"));
    }

    [Test]
    public void Two_pair_exchange_a_large_message_and_hear_the_last_one_before_the_departure()
    {
        var (one, other) = (PeerAt(host.Address).Search("key"), PeerAt(host.Address).Search("key"));
        Talk(one, other);
        var board = new string('x', 100_000);
        one.Send(7, board);
        RunUntil(() => other.Messages.Count == 2);
        one.Send(13);
        one.Client.Disconnect();
        RunUntil(() => other.Room.Players.Count == 1);
        Assert.That(other.Messages[1..], Is.EqualTo(new PeerMessage[] { new(7, board), new(13) }));
    }

    [TestCase("damaged")]
    [TestCase("text")]
    [TestCase("endless")]
    [TestCase("flood")]
    public void An_offender_is_closed_and_the_duel_in_its_room_goes_on(string offence)
    {
        var (one, other) = (Seated(offence), Seated(offence));
        using var offender = RawGuest(offence);
        RunUntil(() => one.Heard.Contains("came 3"));
        _ = Task.Run(async () =>
        {
            var (bytes, times) = offence switch
            {
                "damaged" => ([0xC1], 1),
                "endless" => (new byte[100_000], 3),
                "flood" => (new ClaimMaster().ToBytes(), 5000),
                _ => ("hello"u8.ToArray(), 1),
            };
            var kind = offence == "text" ? WebSocketMessageType.Text : WebSocketMessageType.Binary;
            for (var i = 0; i < times; i++) await offender.SendAsync(bytes, kind, offence != "endless", default);
        });

        RunUntil(() => one.Heard.Contains("left 3"), seconds: 9);   // after 10 s its silence would close it too
        Talk(one, other);
    }

    [Test]
    public void A_reader_that_never_reads_is_dropped_and_holds_nobody_up()
    {
        var (one, other) = (Seated("deaf"), Seated("deaf"));
        using var deaf = RawGuest("deaf");
        RunUntil(() => one.Heard.Contains("came 3"));
        // No single sender may send enough to fill an outbox and the system's buffers before it.
        var ballast = new RemoteCall(0, Target: 3, View: 1, "x", [new byte[200_000]]).ToBytes();
        var senders = new List<ClientWebSocket>();
        while (senders.Count < 28 && !one.Heard.Contains("left 3"))
        {
            Send(deaf, new Probe(0).ToBytes());
            senders.Add(RawGuest("deaf"));
            for (var i = 0; i < 3; i++) Send(senders[^1], ballast);
            Stage.Current.Frame(0);
        }

        RunUntil(() => one.Heard.Contains("left 3"), seconds: 9);
        senders.ForEach(sender => sender.Dispose());
        Talk(one, other);
    }

    [Test]
    public void A_web_page_is_refused()
    {
        using var page = new ClientWebSocket { Options = { Proxy = null, CollectHttpResponseDetails = true } };
        page.Options.SetRequestHeader("Origin", "https://example.org");
        Assert.Throws<AggregateException>(
            () => Task.Run(() => page.ConnectAsync(new Uri(host.Address), default)).Wait());
        Assert.That((int)page.HttpStatusCode, Is.EqualTo(403));
    }

    [TestCase(0, "--local", "true")]
    [TestCase(1)]
    [TestCase(2, "--redis", "somewhere")]
    [TestCase(2, "--url", "ws://0.0.0.0:24700")]
    [TestCase(2, "ws://0.0.0.0:24700")]
    [TestCase(2, "--public")]
    public void A_second_relay_on_a_taken_port_ends_and_says_why_unless_a_game_started_it(
        int code, params string[] words)
    {
        using var second = RunningProgram.Relay(host.Port, words);
        second.Process.WaitForExit();
        Assert.That(second.Process.ExitCode, Is.EqualTo(code), second.Output);
        Assert.That(second.Output.Trim(), code switch
        {
            0 => Is.Empty,
            1 => Does.Match("^The relay cannot run: .*in use.$"),   // in one line
            _ => Does.Contain("Options: "),
        });
    }

    [Test]
    public void Where_nobody_answers_the_link_starts_a_relay_once_and_waits_for_it()
    {
        var (port, started) = (RunningProgram.FreePort(), new List<RunningProgram>());
        var hello = new Hello(Packet.WireVersion, "app", "1", "eu", RelayClient.NewSecret()).ToBytes();
        var lonely = PeerAt(RunningProgram.AddressOf(port));
        RunUntil(() => lonely.Story == "failed NobodyAnswers");
        try
        {
            var link = new SocketLink(new Uri(RunningProgram.AddressOf(port)), hello, () =>
            {
                started.Add(RunningProgram.Relay(port, "--local", "true"));
                return started[0].Listening() is not null;
            });
            RunUntil(() => link.Inbox.IsGreeted);
            started.Single().Dispose();
            RunUntil(() => link.Inbox.Failure == DisconnectCause.DisconnectByServer);
        }
        finally
        {
            started.ForEach(program => program.Dispose());
        }
    }

    [Test]
    public void A_computer_that_slept_knows_that_the_line_stood_still_and_goes_on_with_its_own_relay()
    {
        var (one, other) = (Seated("night"), Seated("night"));
        var inbox = one.Client.Link!.Inbox;
        var (dusk, awake) = (SteadyClock.Seconds, Stopwatch.StartNew());
        Assert.That(inbox.HasStalled, Is.False);
        using var night = SteadyClock.Replace(() => dusk + 60 + awake.Elapsed.TotalSeconds);
        Assert.That(inbox.HasStalled);
        RunUntil(() => !inbox.HasStalled);
        Talk(one, other);
    }

    private static void Send(ClientWebSocket socket, byte[] packet) =>
        Task.WaitAny(Task.Run(() => socket.SendAsync(packet, WebSocketMessageType.Binary, true, default)));

    private ScriptedPeer Seated(string room)
    {
        var peer = PeerAt(host.Address).Then(client => client.JoinOrCreateRoom(room, new()));
        RunUntil(() => peer.Client.Room is not null);
        return peer;
    }

    /// <summary>A socket that takes a seat and never reads.</summary>
    private ClientWebSocket RawGuest(string room)
    {
        var socket = new ClientWebSocket { Options = { Proxy = null } };
        Task.Run(() => socket.ConnectAsync(new Uri(host.Address), default)).Wait();
        Send(socket, new Hello(Packet.WireVersion, "wordtug", "1", "eu", RelayClient.NewSecret()).ToBytes());
        Send(socket, new EnterRoom(Entrance.Join, room, new(), []).ToBytes());
        return socket;
    }
}
