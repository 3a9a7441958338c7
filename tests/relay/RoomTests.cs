using System.Numerics;
using System.Threading.Tasks;
using Trelvane.Networking.Client;
using Wordtug.Relay;
using Wordtug.Relay.Wire;

namespace Wordtug.Tests.Relay;

public sealed class RoomTests : OnStage
{
    private const string Secret = "0123456789abcdef0123456789abcdef";

    [Test]
    public void Players_are_numbered_and_the_lowest_becomes_master_before_a_departure_is_told()
    {
        var (first, second, third) = (Enter(), Enter(), Enter());
        third.Room.ClaimMaster();
        Run();
        third.Client.LeaveRoom();
        Run();
        first.Link.Cut();
        Run();
        var fourth = Enter();

        Assert.That(
            second.Story, Is.EqualTo("lobby, joined, came 3, master 3, master 1, left 3, master 2, left 1, came 4"));
        Assert.That(fourth.Room.Players.Select(player => player.Actor), Is.EqualTo(new[] { 2, 4 }));
        Assert.That((third.Heard[^1], third.Client.LocalPlayer.Actor), Is.EqualTo(("lobby", -1)));
        Assert.That(first.Heard[^1], Is.EqualTo("lost DisconnectByServer"));
    }

    [Test]
    public void A_full_closed_or_taken_room_refuses_and_an_empty_one_ends()
    {
        var owner = Enter(new RoomOptions { MaxPlayers = 1 });
        var (full, taken) = (Enter(), new ScriptedPeer().Then(client => client.CreateRoom("room", new())));
        owner.Room.SetDoor(isOpen: false);
        Run();
        var closed = Enter();
        owner.Client.Disconnect();
        Run();

        Assert.That(new[] { full.Heard[^1], taken.Heard[^1], closed.Heard[^1] },
            Is.EqualTo(new[] { "refused RoomFull", "not created NameTaken", "refused RoomClosed" }));
        Assert.That(Enter().Client.LocalPlayer.Actor, Is.EqualTo(1));
    }

    [Test]
    public void Clients_of_another_app_version_or_region_never_meet()
    {
        ScriptedPeer[] peers = [new(), new(appId: "other"), new(version: "2"), new(region: CloudRegionCode.us)];
        foreach (var peer in peers) peer.Join("room");
        Run();
        Assert.That(peers.Select(peer => peer.Room.Players.Count), Is.All.EqualTo(1));
    }

    [Test]
    public void Values_keep_their_exact_type_and_calls_their_order()
    {
        object?[] values =
        [
            null, true, (byte)1, (short)1, 1, 1L, 1f, 1.0, "ä", new[] { true }, new byte[] { 1 }, new short[] { 1 },
            new[] { 1 }, new[] { 1L }, new[] { 1f }, new[] { 1.0 }, new[] { "a" }, Vector2.One, Vector3.UnitY,
            Quaternion.Identity,
        ];
        var (sender, receiver) = (Enter(), Enter());
        foreach (var value in values) sender.Send(1, value);
        sender.Client.Disconnect();
        Run();

        Assert.That(receiver.Messages.Select(message => message.First), Is.EqualTo(values));
        Assert.That(receiver.Messages.Select(message => message.First?.GetType()),
            Is.EqualTo(values.Select(value => value?.GetType())));
        Assert.That(sender.Messages, Is.Empty);
    }

    [Test]
    public void Properties_that_two_set_at_once_end_alike_and_a_joiner_gets_them()
    {
        var (slow, quick) = (Enter(), Enter());
        slow.Link.DelaySeconds = 0.1;
        slow.Room.Properties.Set("colour", "red");
        quick.Room.Properties.Set("colour", "blue");
        quick.Room.Properties.Set("gone", 1);
        quick.Room.Properties.Set("gone", null);
        Assert.That(quick.Room.Properties.Get("colour"), Is.EqualTo("blue"));
        Run();
        var late = new ScriptedPeer().Then(client =>
        {
            client.LocalPlayer.Properties.Set("before", 1);
            client.JoinOrCreateRoom("room", new());
            client.LocalPlayer.Properties.Set("meanwhile", 2);
        });
        Run();

        Assert.That(new[] { slow, quick, late }.Select(peer => peer.Room.Properties.Get("colour")),
            Is.All.EqualTo("red"));
        Assert.That(late.Story, Is.EqualTo("lobby, joined, room colour"));
        Assert.That(quick.Room.Players[2].Properties.All.Keys, Is.EqualTo(new[] { "before", "meanwhile" }));
    }

    [Test]
    public void Only_its_secret_regains_a_held_seat_until_the_time_is_up()
    {
        var keeper = Enter(new RoomOptions { MaxPlayers = 2, PlayerTtlMilliseconds = 5000 });
        var owner = Enter(secret: Secret);
        owner.Client.LocalPlayer.Properties.Set("score", 7);
        Run();
        owner.Link.Cut();
        var (thief, squatter) = (Rejoin(secret: null), Enter());
        keeper.Room.SetDoor(isOpen: false);
        var back = Rejoin(Secret);
        var (twin, fresher) = (Enter(secret: Secret), Rejoin(Secret));

        Assert.That(new[] { thief, squatter, twin, back }.Select(peer => peer.Heard[^1]), Is.EqualTo(
            new[] { "refused NoSeat", "refused RoomFull", "refused AlreadySeated", "lost DisconnectByServer" }));
        Assert.That((fresher.Client.LocalPlayer.Actor, fresher.Client.LocalPlayer.Properties.Get("score")),
            Is.EqualTo((2, 7)));

        fresher.Client.Disconnect();
        Run(4.5);
        Assert.That(keeper.Story, Is.EqualTo("lobby, joined, came 2, away 2, back 2, away 2"));
        Run(1);
        Assert.That(keeper.Heard[^1], Is.EqualTo("left 2"));
    }

    [Test]
    public void Ten_seconds_of_silence_are_a_loss_on_both_sides_and_idleness_is_none()
    {
        var (idle, frozen) = (Enter(), Enter());
        Run(15);
        frozen.Link.IsFrozen = true;
        Run(8.5);
        Assert.That(idle.Room.Players, Has.Count.EqualTo(2));
        Run(2);
        Assert.That((idle.Heard[^1], frozen.Heard[^1]), Is.EqualTo(("left 2", "lost DisconnectByServerTimeout")));
    }

    [Test]
    public void A_relay_that_is_down_or_silent_fails_the_connect_once()
    {
        var silent = new ScriptedPeer();
        silent.Link.IsFrozen = true;
        ScriptedPeer.Relay.IsDown = true;
        var refused = new ScriptedPeer();
        Run(5.5);
        Assert.That(new[] { silent.Story, refused.Story }, Is.All.EqualTo("failed NobodyAnswers"));
    }

    [Test]
    public void Clocks_agree_whatever_the_delay()
    {
        var (near, far) = (new ScriptedPeer().Join("room"), new ScriptedPeer(delaySeconds: 0.2).Join("room"));
        Run(2);
        Assert.That(far.Client.ServerTime, Is.EqualTo(near.Client.ServerTime).Within(2));
        Assert.That(far.Client.RoundTripMilliseconds, Is.EqualTo(400).Within(20));
    }

    [Test]
    public void The_clock_wraps_and_is_corrected_gradually_and_forwards()
    {
        var clock = new ServerClock();
        for (var i = 0; i < 5; i++) clock.Learn(sentAt: 0, int.MaxValue - 50, now: 100);
        Assert.That(clock.Read(101, isSteady: true), Is.EqualTo(int.MinValue));

        clock.Learn(sentAt: 200, int.MinValue, now: 200);   // a better probe: the clock is 99 ms ahead
        Assert.That(clock.Read(201, isSteady: true), Is.EqualTo(int.MinValue + 95));
        Assert.That(clock.Read(5200, isSteady: true), Is.EqualTo(int.MinValue + 5000));
    }

    [TestCase("ws://a", "ws://home", "joined")]
    [TestCase("ws://a", "ws://a", "refused RoomGone")]
    [TestCase("wss://a", "ws://home", "refused RoomGone")]
    [TestCase("ws://a", "file:///home", "refused RoomGone")]
    public void A_client_follows_its_room_but_not_for_ever_nor_out_of_encryption(string entry, string to, string heard)
    {
        var peer = new ScriptedPeer(relay: new TwoNodes(entry, to)).Join("room");
        Run(1.5);
        Assert.That(peer.Story, Is.EqualTo($"lobby, {heard}"));
    }

    private static ScriptedPeer Enter(RoomOptions? options = null, string? secret = null) =>
        Settled(new ScriptedPeer(secret: secret).Then(client => client.JoinOrCreateRoom("room", options ?? new())));

    private static ScriptedPeer Rejoin(string? secret) =>
        Settled(new ScriptedPeer(secret: secret).Then(client => client.RejoinRoom("room")));

    private static ScriptedPeer Settled(ScriptedPeer peer)
    {
        Run();
        return peer;
    }

    /// <summary>An entry whose directory has every room elsewhere, and a node at every other address.</summary>
    private sealed class TwoNodes(string entry, string home) : IRelay, IDirectory
    {
        public string Address => entry;

        public ILink Open(string address, byte[] hello) =>
            new MemoryRelay(address == entry ? this : null).Open(address, hello);

        public ValueTask<string?> FindOtherHome(string roomKey) => new(home);

        public bool IsHomeOf(string roomKey) => false;

        public void List(string lobbyKey, Listing listing) { }

        public ValueTask<string?> Find(string lobbyKey, int maxPlayers, string filter) => default;

        public ValueTask<string?> Pair(string lobbyKey, string asker, bool isLast) => default;
    }
}
