using System.Numerics;
using Trelvane.Networking;
using Trelvane.Networking.Client;
using Trelvane.Networking.PhotonCore;

namespace Wordtug.Tests.Framework;

public sealed class ViewsTests : OnStage
{
    private const string Buoy = "Test/Buoy", Ball = "Test/Ball", Boat = "Test/Boat";

    private static readonly Quaternion straight = Quaternion.Identity;

    private Listener other = null!;
    private ScriptedPeer peer = null!;

    [SetUp]
    public void ShareBlueprints()
    {
        Share(Buoy, """<NetworkingView syncMode="PositionRotation"/>""");
        Share(Buoy + "Ghost", """<NetworkingView syncMode="PositionRotation"/>""");
        Share(Ball, """<NetworkingView syncMode="RigidbodyPrediction"/><Rigidbody/>""");
        Share(Boat, """<NetworkingView syncMode="SimulatedPhysicsPredition"/><PhotonPlayerInstance view="it"/>""");

        static void Share(string path, string components)
        {
            BlueprintFile.Pretend(path, $"""<item name="it">{components}</item>""");
            Networking.sharedBlueprints.Add(path);
        }
    }

    [Test]
    public void A_record_for_latecomers_is_big_endian_with_the_name_at_its_end()
    {
        var record = new NetworkInstantiateData("ab", new Vector3(1, 2, 3), straight, 2001);
        using var stream = new MemoryStream();
        Assert.That(NetworkInstantiateData.Serialize(stream, record), Is.EqualTo(34));
        var bytes = stream.ToArray();
        Assert.That(Convert.ToHexString(bytes), Does.StartWith("3F80000040000000").And.EndWith("3F800000000007D16162"));
        Assert.That(NetworkInstantiateData.Deserialize(new MemoryStream([.. bytes, 99]), 34), Is.EqualTo(record));
        Assert.That(NetworkInstantiateData.Deserialize(new MemoryStream(bytes), 31), Is.Null);
        Assert.That(NetworkInstantiateData.Deserialize(new MemoryStream(bytes), 35), Is.Null);
    }

    [Test]
    public void A_blueprint_that_is_missing_or_makes_no_item_is_named()
    {
        Meet(isMaster: true);
        BlueprintFile.Pretend("Test/Hollow", """<use blueprint="Test/Nothing"/>""");
        Assert.That(Networking.NetworkInstantiate("Test/Nothing", Vector3.Zero, straight), Is.Null);
        Assert.That(Networking.NetworkInstantiate("Test/Hollow", Vector3.Zero, straight), Is.Null);
        Assert.That(TakeErrors().Single(), Does.EndWith("There is no blueprint 'Test/Nothing'."));
        Assert.That(Log, Does.Contain("Can't load object at path 'Test/Nothing'.")
            .And.Contain("Can't instantiate blueprint at path 'Test/Hollow' in resources."));
    }

    [Test]
    public void An_own_item_is_built_at_the_others_sends_only_changes_and_ends_with_the_connection()
    {
        Meet(isMaster: true);
        peer.Client.Views.Add(new RelayView(1001, 1) { Observed = other });
        Assert.That(Networking.NetworkInstantiate("Test/Missing", default, straight), Is.Null);
        var item = Networking.NetworkInstantiate(Buoy, Vector3.UnitX, straight, alternatePrefix: "Ghost")!;
        Run();
        item.Placement.Position = Vector3.UnitY;
        Run();
        peer.Call("ResendFullSyncData");
        Run();

        Assert.That(other.Built,
            Is.EqualTo(new[] { new NetworkInstantiateData(Buoy + "Ghost", Vector3.UnitX, straight, 1001) }));
        Assert.That(other.Places, Is.EqualTo(new[] { Vector3.UnitX, Vector3.UnitY, Vector3.UnitY }));
        Networking.Disconect();
        Assert.That(item.IsDestroyed);
    }

    [Test]
    public void A_peers_body_is_kinematic_predicted_and_switched_by_its_owner()
    {
        var view = BuiltByPeer(Ball);
        var predicted = Vector3.Zero;
        view.setPosition += state => predicted = state.predictedPosition;
        other.State = [1f, Vector3.UnitY, straight, Vector3.UnitX, Vector3.Zero];
        Run(1.1);
        Assert.That((view.myRigidbody?.isKinematic, view.isControlledByMe), Is.EqualTo((true, false)));
        Assert.That(new[] { predicted.X, predicted.Y }, Is.EqualTo(new[] { 1.22, 1 }).Within(0.08));

        peer.Call("InternalMessageRecived", 1000, 2001, false, Vector3.UnitZ, straight);
        Run();
        Assert.That((view.Item.IsActive, view.Placement.Position), Is.EqualTo((false, Vector3.Zero)));
        peer.Call("InternalMessageRecived", 1000, 2001, true, Vector3.UnitZ, straight);
        Run();
        Assert.That((view.Item.IsActive, view.Placement.Position), Is.EqualTo((true, Vector3.UnitZ)));
    }

    [Test]
    public void An_own_body_moves_and_tells_when_it_is_shown_anew()
    {
        Meet(isMaster: true);
        var view = Networking.NetworkInstantiate(Ball, default, straight)!.Get<NetworkingView>()!;
        view.Item.Get<Rigidbody>()!.velocity = Vector3.UnitX;
        Run(1);
        view.SetNetworkActive(true, resetPosition: true);
        Run();
        Assert.That(other.ShownAt.X, Is.EqualTo(1).Within(0.03));
    }

    [Test]
    public void More_moving_items_than_the_relay_allows_states_do_not_hold_messages_up()
    {
        Meet(isMaster: true);
        for (var i = 0; i < 30; i++) Networking.NetworkInstantiate(Ball, default, straight);
        Run(20);
        Networking.SendMessage(NetworkTargets.Others, 1);
        Run(1);
        Assert.That(peer.Messages, Has.Count.EqualTo(1));
    }

    [TestCase(0f, 1.5)]
    [TestCase(-1e30f, 10)]
    public void Simulated_physics_runs_from_the_sent_state_to_now_but_never_endlessly(float sentAt, double seconds)
    {
        var view = BuiltByPeer(Boat);
        Networking.StartGame();
        var sailed = 0f;
        view.calculatePhysics = (state, _, delta) =>
        {
            state.position.X += delta;
            return state;
        };
        view.setPosition += state => sailed = state.position.X;
        other.State = [sentAt, Vector3.Zero, straight];
        Run(1.5);
        Assert.That(sailed, Is.EqualTo(seconds).Within(0.04));
        Assert.That(view.Item.Get<PhotonPlayerInstance>()?.myPlayer?.actorID, Is.EqualTo(2));
    }

    [Test]
    public void A_peer_builds_only_shared_blueprints_under_its_own_ids_and_moves_only_its_own()
    {
        var view = BuiltByPeer(Buoy);
        var shown = Vector3.One;
        view.setPosition += state => shown = state.position;
        other.State = [new Vector3(float.NaN), straight];
        var items = Stage.Current.Scenes.Active.Roots.Count;
        foreach (var (path, id) in new[] { ("Windows/GameWindow", -1), (Buoy, 1005), (Buoy, 5), (Buoy, 2001) })
            peer.Call("NetworkInstantiateInternal", path, Vector3.Zero, straight, id);
        Networking.SyncObjects();
        peer.Call("SyncRequestResponceRecived", new NetworkInstantiateData(Buoy, default, straight, 2002));
        Run();
        Assert.That((Stage.Current.Scenes.Active.Roots.Count, shown), Is.EqualTo((items, Vector3.Zero)));
    }

    [Test]
    public void The_master_tells_a_latecomer_its_items_and_sends_their_state_only_to_their_group()
    {
        Networking.allowConnectAfterGameStart = true;
        Meet(isMaster: true);
        peer.Client.Views.Add(new RelayView(2, RelayView.Scene) { Observed = other });
        Networking.NetworkInstantiate(Buoy, Vector3.UnitX, straight, sceneObject: true);
        Networking.NetworkInstantiate(Buoy, Vector3.UnitY, straight)?.Destroy();
        Run();
        other.Built.Clear();
        peer.Call("SyncRequestRecived", 2);
        Run();
        Assert.That(other.Built, Is.EqualTo(new[] { new NetworkInstantiateData(Buoy, Vector3.UnitX, straight, 2) }));
        Assert.That(other.Places, Is.Empty);

        peer.Client.Views.SwitchGroup(10, isOn: true);
        peer.Call("ResendFullSyncData");
        Run();
        Assert.That(other.Places, Is.EqualTo(new[] { Vector3.UnitX }));
    }

    [Test]
    public void A_latecomer_starts_fetches_the_items_and_takes_over_those_of_the_scene()
    {
        var told = new List<string>();
        Networking.allowConnectAfterGameStart = true;
        Networking.StartGameRecivedEvent.Listen(mode => told.Add($"{mode}"));
        Networking.syncFinished.Listen(success => told.Add($"synced {success}"));
        Networking.ObjectInstantiatedEvent.Listen(view => view.gainControll += () => told.Add($"gained {view.viewID}"));
        Meet(isMaster: false);
        peer.Room.Properties.Set("_StartGameTime", peer.Client.ServerTime);
        peer.Call("NetworkInstantiateInternal", Buoy, Vector3.Zero, straight, 1001);
        Run();
        Networking.SyncObjects();
        Run(10.5);
        Assert.That(Networking.viewsList, Is.Empty);
        Assert.That(Networking.NetworkInstantiate(Buoy, default, straight, sceneObject: true), Is.Null);

        Networking.SyncObjects();
        NetworkInstantiateData scene = new(Buoy, default, straight, 7);
        peer.Call("SyncRequestResponceRecived", scene, scene, scene with { viewID = 1001 });
        Run();
        peer.Client.Disconnect();
        Run();
        Assert.That(told, Is.EqualTo(new[] { "ConnectingAfterStart", "synced False", "synced True", "gained 7" }));
        Assert.That(Networking.viewsList.Values.Select(view => view.isControlledByMe),
            Is.EqualTo(new[] { true, false }));
    }

    private void Meet(bool isMaster)
    {
        other = new Listener();
        peer = new ScriptedPeer(version: "game,2,1.0", listener: other);
        if (!isMaster) peer.Join("room");
        Run();
        Networking.ConnectUsingPhotonToRoom("wordtug", "game", "room", "2");
        Run();
        if (isMaster) peer.Join("room");
        Run();
    }

    private NetworkingView BuiltByPeer(string blueprint)
    {
        Meet(isMaster: true);
        peer.Client.Views.Add(new RelayView(2001, 2) { Observed = other });
        peer.Call("NetworkInstantiateInternal", blueprint, Vector3.Zero, straight, 2001);
        Run();
        return (NetworkingView)Networking.viewsList[2001];
    }

    /// <summary>The peer's side of one view, and of the calls about views.</summary>
    private sealed class Listener : IRelayObservable
    {
        public object?[] State { get; set; } = [];

        public List<Vector3> Places { get; } = [];

        public List<NetworkInstantiateData> Built { get; } = [];

        public Vector3 ShownAt { get; private set; }

        public void OnPhotonSerializeView(RelayStream stream)
        {
            if (stream.IsWriting) stream.Values.AddRange(State);
            else Places.Add(stream.Values.OfType<Vector3>().First());
        }

        [Remote]
        private void NetworkInstantiateInternal(RelayPlayer sender, string name, Vector3 place,
            Quaternion turn, int id) =>
            Built.Add(new NetworkInstantiateData(name, place, turn, id));

        [Remote]
        private void SyncRequestResponceRecived(RelayPlayer sender, params NetworkInstantiateData[] records) =>
            Built.AddRange(records);

        [Remote]
        private void InternalMessageRecived(RelayPlayer sender, int id, int view, bool active,
            Vector3 place, object turn) =>
            ShownAt = place;
    }
}
