/*
 * Tests what a relay node and its clients do with packets that are malformed, forged, too large or
 * too many, and with peers that hoard seats, table entries or connections. Before each test Meet
 * seats a victim and an offender in one room. A test sends raw packets over a peer's Link or acts
 * through its client, calls Run so that they are carried and answered, and then reads what the
 * peers heard. The node behind the peers is reached through ScriptedPeer.Relay.
 */
using Trelvane.Networking.Client;
using Wordtug.Relay;
using Wordtug.Relay.Wire;

namespace Wordtug.Tests.Relay;

public sealed class BreachTests : OnStage
{
    private ScriptedPeer victim = null!, offender = null!;

    /// <summary>
    /// Each case is a list of packets sent in order, for some breaches lie in one packet and others
    /// in the sum: four calls of 200,000 bytes make 800,000. The cast to object keeps the byte[][]
    /// one argument; without it the array would be spread over several.
    /// </summary>
    private static IEnumerable<TestCaseData> Breaches => new (string Name, byte[][] Packets)[]
    {
        ("no MessagePack", [[0xC1]]),
        ("no packet", [[0xC0]]),
        ("a missing field", [[0x92, 22, 0x92, 0, 0xC0]]),
        ("a length without bytes", [[0x92, 22, 0x92, 0, 0xDD, 0x7F, 0xFF, 0xFF, 0xFF]]),
        ("a packet of the node", [new MasterChanged(2).ToBytes()]),
        ("a second room", [new EnterRoom(Entrance.Create, "", new(), []).ToBytes()]),
        ("a long name", [new AskPair(new string('x', 129), false).ToBytes()]),
        ("a large table", [new PropertyChange(0, [new("x", new byte[17_000])]).ToBytes()]),
        ("a large packet", [Call(263_000)]),
        ("too many packets", [.. Enumerable.Repeat(new Probe(0).ToBytes(), 1100)]),
        ("too many bytes", [.. Enumerable.Repeat(Call(200_000), 4)]),
    }.Select(breach => new TestCaseData((object)breach.Packets).SetArgDisplayNames(breach.Name));

    /// <summary>
    /// The order of joining matters: the victim comes first and the offender is actor 2, which
    /// "left 2" and "5 from 2" rely on.
    /// </summary>
    [SetUp]
    public void Meet()
    {
        (victim, offender) = (new ScriptedPeer().Join("room"), new ScriptedPeer().Join("room"));
        Run();
    }

    /// <summary>
    /// The victim's last news must be that actor 2 left, so it has not lost its own connection.
    /// </summary>
    [TestCaseSource(nameof(Breaches))]
    public void A_breach_closes_the_offender_alone(byte[][] packets)
    {
        foreach (var packet in packets) offender.Link.Send(packet);
        Run();
        Assert.That((victim.Heard[^1], offender.Heard[^1]), Is.EqualTo(("left 2", "lost DisconnectByServer")));
    }

    /// <summary>
    /// An exception from either reader fails the test; damaged bytes may only be refused or read as
    /// something else.
    /// </summary>
    [Test]
    public void No_damage_to_a_packet_is_more_than_a_refusal()
    {
        var dice = new Random(3);
        byte[][] sound =
        [
            new EnterRoom(Entrance.Join, "room", new() { ShownInLobby = ["C0"] }, [new("a", [1])]).ToBytes(),
            new Entered("room", 1, 1, true, true, [], [new Occupant(1, true, [])]).ToBytes(), Call(3),
            Values.Pack(new[] { "a", "b" }), Values.Pack(new CustomValue(65, [1, 2])),
        ];
        var refused = 0;
        for (var i = 0; i < 1500; i++)
        {
            // Works on a copy, so that each round damages one byte of a sound packet and the
            // damage does not add up.
            var bytes = sound[i % sound.Length].ToArray();
            bytes[dice.Next(bytes.Length)] = (byte)dice.Next(256);
            // The single & makes both readers run on the bytes, even when the first has already
            // accepted them.
            if (Packet.Read(bytes) is null & !Values.TryUnpack(bytes, out _)) refused++;
        }
        // Some damage must be refused, and some must still be readable, since a changed byte can
        // leave a valid packet. Either extreme would mean that the test proves little.
        Assert.That(refused, Is.InRange(100, 1400));
    }

    [Test]
    public void A_forged_sender_is_stamped_over_and_calls_that_fit_no_marked_method_are_dropped()
    {
        var witness = new Witness();
        victim.Client.Views.Add(new RelayView(7, RelayView.Scene, witness));
        // Claims to come from actor 1 although the offender, actor 2, sends it.
        RemoteCall good = new(Sender: 1, RemoteCall.Others, View: 7, "Note", [Values.Pack(5)]);
        // The other calls differ from the good one in a single respect: the view, the method, the
        // number of arguments, the type (a long for an int) or the bytes. The good one goes last,
        // so its arrival also shows that the others did not end the connection.
        RemoteCall[] calls =
        [
            good with { View = 8 }, good with { Method = "Unmarked" }, good with { Arguments = [] },
            good with { Arguments = [Values.Pack(5L)] }, good with { Arguments = [[]] },
            good with { Arguments = [[3]] }, good,
        ];
        foreach (var call in calls) offender.Link.Send(call.ToBytes());
        Run();
        Assert.That(witness.Notes, Is.EqualTo(new[] { "5 from 2" }));
    }

    [Test]
    public void A_table_that_another_has_filled_costs_nobody_the_connection()
    {
        // Takes all the entries that a table may have, so the victim's own finds no place and
        // reads back as null.
        for (var i = 0; i < Limits.TableEntries; i++) offender.Room.Properties.Set($"junk {i}", i);
        Run();
        victim.Room.Properties.Set("mine", 1);
        Run();
        Assert.That(victim.Room.Properties.Get("mine"), Is.Null);
    }

    [Test]
    public void A_client_that_is_made_to_answer_too_much_answers_slowly()
    {
        // Three answers to each of 400 messages make 1200. Sent at once they would exceed the 1100
        // packets that count as a breach above, so they must be spread out, and Run(20) leaves
        // time for that.
        victim.MessageCame += message => Array.ForEach([1, 2, 3], id => victim.Send(id));
        for (var i = 0; i < 400; i++) offender.Send(0);
        Run(20);
        Assert.That((victim.Room.Players.Count, offender.Messages.Count), Is.EqualTo((2, 1200)));
    }

    [Test]
    public void An_address_has_64_connections_and_one_that_does_not_greet_is_closed()
    {
        var node = ScriptedPeer.Relay.Node;
        var outlet = new IdleOutlet();
        Visitor?[] admitted = [.. Enumerable.Range(0, 65).Select(_ => node.Admit(outlet, "10.0.0.1"))];
        // The first null stands at index 64, so 64 were admitted and the 65th was not. The count
        // is kept per address, as the next line shows.
        Assert.That(Array.IndexOf(admitted, null), Is.EqualTo(64));
        Assert.That(node.Admit(outlet, "10.0.0.2"), Is.Not.Null);

        // All visitors share one outlet, and none has greeted. It must still be open after 4.5
        // seconds and closed by 5.5.
        Run(4.5);
        Assert.That(outlet.IsClosed, Is.False);
        Run(1);
        Assert.That(outlet.IsClosed);
        // Departing gives the place back, and must be finished before the address tries again.
        admitted[0]?.Depart().AsTask().Wait();
        Assert.That(node.Admit(outlet, "10.0.0.1"), Is.Not.Null);
    }

    [Test]
    public void Rooms_that_are_left_empty_take_no_place_from_others([Values(1, 2)] int heldSeats)
    {
        const int RoomsOfOneClient = 400;   // within its burst of packets
        var options = new RoomOptions
        {
            PlayerTtlMilliseconds = Limits.TtlMilliseconds,
            EmptyRoomTtlMilliseconds = Limits.TtlMilliseconds,
        };
        ScriptedPeer[] offenders = [];
        // The limit is counted in seats, and this goes one room beyond it. Were it 10, two seats a
        // room would make 6 rooms and 12 seats, and ending the oldest would bring that back to 10.
        for (var i = 0; i <= Limits.DesertedRooms / heldSeats; i++)
        {
            // Fresh clients take over every 400 rooms. At two packets a room each sends 800, below
            // the 1100 that would close it.
            if (i % RoomsOfOneClient == 0)
                offenders = [.. Enumerable.Range(0, heldSeats).Select(_ => new ScriptedPeer())];
            foreach (var hoarder in offenders)
            {
                hoarder.Link.Send(new EnterRoom(Entrance.JoinOrCreate, $"hoard {i}", options, []).ToBytes());
                hoarder.Link.Send(new LeaveRoom().ToBytes());
            }
        }
        Run();
        var (ended, kept) = (new ScriptedPeer(), new ScriptedPeer());
        ended.Then(client => client.RejoinRoom("hoard 0"));
        kept.Then(client => client.RejoinRoom("hoard 1"));
        Run();
        // The oldest room has been ended to make way. The next one still stands, and refuses only
        // because this peer never had a seat in it.
        Assert.That((ended.Heard[^1], kept.Heard[^1]), Is.EqualTo(("refused RoomGone", "refused NoSeat")));
    }

    [Test]
    public void A_stopping_node_takes_nobody_and_lets_duels_go_on()
    {
        // Must be connected before the node begins to stop: it shows that a peer outside any room
        // is sent away, while the pair from Meet stays.
        var waiting = new ScriptedPeer();
        Run();
        ScriptedPeer.Relay.Node.IsStopping = true;
        var late = new ScriptedPeer();
        Run();
        Assert.That((waiting.Heard[^1], late.Story), Is.EqualTo(("lost DisconnectByServer", "failed NobodyAnswers")));
        Assert.That(victim.Room.Players, Has.Count.EqualTo(2));
    }

    /// <summary>
    /// The size is that of the argument alone; the packet is a little larger.
    /// </summary>
    private static byte[] Call(int bytes) => new RemoteCall(0, RemoteCall.Others, 1, "x", [new byte[bytes]]).ToBytes();

    private sealed class Witness
    {
        public List<string> Notes { get; } = [];

        [Remote]
        public void Note(RelayPlayer sender, int number) => Notes.Add($"{number} from {sender.Actor}");

        /// <summary>
        /// Negates the number, so a call that wrongly got here would show as "-5 from 2".
        /// </summary>
        public void Unmarked(RelayPlayer sender, int number) => Note(sender, -number);
    }

    /// <summary>
    /// Drops what it is sent and remembers only that it was closed.
    /// </summary>
    private sealed class IdleOutlet : IOutlet
    {
        public bool IsClosed { get; private set; }

        public void Send(byte[] packet) { }

        public void Close() => IsClosed = true;
    }
}
