/*
 * Binds an item to a relay view and carries its state between clients. Initialize hooks the
 * connection's events and, in a mode with views, registers a RelayView that has this object as its
 * observed one. When the relay writes, OnPhotonSerializeView hands out the current state; when it
 * reads, the received state lands in lastObjectData. Each fixed step derives from that the state
 * to show and raises setPosition, whose listeners do the moving. Showing and hiding go another
 * way, through the connection's internal messages.
 */
using System.Numerics;
using Trelvane.Networking.Client;
using Trelvane.Networking.Messages;
using Trelvane.Networking.PhotonCore;

namespace Trelvane.Networking;

/// <summary>
/// Makes its item a networked one: gives it an id and an owner, and keeps its state alike on all clients.
/// </summary>
public sealed class NetworkingView : FrameBehaviour, INetworkingView, IRelayObservable
{
    /// <summary>
    /// The first two stand in for a view id and ask Initialize to allocate a real one.
    /// </summary>
    private const int NewOwnView = -1, NewSceneView = -2, Unbound = -1, ActivityMessage = 1000;

    // An older state says nothing about now, and a peer's stamp must not make the prediction endless.
    private const float LongestPredictionSeconds = 10;

    /// <summary>
    /// The first holds the last known state, the second is a working copy that is overwritten in
    /// each predicted step. Listeners of setPosition get these very objects, so whoever wants to
    /// keep a state must copy it.
    /// </summary>
    private readonly NetworkObjectData lastObjectData = new(), data = new();
    private IConnection? myConnection;
    /// <summary>
    /// Stays null in a mode without views, and then the ids read as Unbound.
    /// </summary>
    private RelayView? photonView;

    public event Action<NetworkObjectData>? setPosition;
    public event Action? gainControll;

    public SyncMode syncMode { get; set; }

    public float rigidbodyForwardPrediction { get; set; } = 0.2f;

    public Rigidbody? myRigidbody { get; set; }

    public CalculatePhysics? calculatePhysics { get; set; }

    /// <summary>The blueprint that the other clients build it from.</summary>
    public string blueprintName { get; private set; } = "";

    public int viewID => photonView?.Id ?? Missing();

    public int ownerID => photonView?.OwnerId ?? Missing();

    public int creatorID => photonView?.CreatorId ?? Unbound;

    public bool isMine => ownerID == Networking.myID;

    /// <summary>
    /// The creator decides here, not the owner, which for a scene view made on this client is the
    /// local player.
    /// </summary>
    public bool isScene => HasViews ? creatorID == RelayView.Scene : ownerID == Networking.sceneObjectPlayerID;

    /// <summary>
    /// A scene view that the scene still owns falls to whoever is master, so control can change
    /// without a change of owner.
    /// </summary>
    public bool isControlledByMe => isMine || (isScene && ownerID == RelayView.Scene && Networking.isMasterClient);

    private static bool HasViews => Networking.connectionMode is ConnectionMode.Photon or ConnectionMode.Matchmaking;

    /// <summary>
    /// The body may sit on another item than the view, and then its place is the one that counts.
    /// </summary>
    private Placement Body => myRigidbody?.Placement ?? Placement;

    /// <summary>
    /// Each actor has a block of ids, and the division drops the rest: ids from 2 * IdsPerActor to
    /// just below 3 * IdsPerActor give owner 2.
    /// </summary>
    public static int ViewIDToOwnerID(int viewID) => viewID / RelayView.IdsPerActor;

    /// <summary>Binds a new view of the local player; its item ends with the connection.</summary>
    public void Initialize(IConnection connection, string blueprintName) =>
        BindNew(NewOwnView, connection, blueprintName);

    /// <summary>The same for a new view of the scene.</summary>
    public void InitializeAsSceneObject(IConnection connection, string blueprintName) =>
        BindNew(NewSceneView, connection, blueprintName);

    /// <summary>Binds the copy of a view that another client made.</summary>
    public void Initialize(int viewID, IConnection connection, string blueprintName) =>
        Initialize(viewID, ViewIDToOwnerID(viewID), connection, blueprintName);

    public void Initialize(int viewID, int ownerID, IConnection connection, string blueprintName)
    {
        if (connection is not PhotonConnection { Client.Views: var views } relayConnection)
        {
            Exceptions.Throw(new ArgumentException($"A {connection.GetType().Name} carries no views."));
            return;
        }
        (this.blueprintName, myConnection) = (blueprintName, connection);
        // Hooked before the mode is checked, so that even a view without a RelayView hears
        // messages and is cleaned up by the action below.
        relayConnection.internalMessageRecived += TakeActivity;
        connection.masterClientChanged += NoticeMaster;
        UntilDestroyed.Add(() =>
        {
            relayConnection.internalMessageRecived -= TakeActivity;
            connection.masterClientChanged -= NoticeMaster;
            connection.ViewDestroyed(this);
        });
        if (!HasViews)
        {
            EngineLog.Info("Connection mode not recognized");
            return;
        }
        // A new view draws its id from the block of the scene or of its owner; the copy of another
        // client's view must keep the id it was given, or messages would miss it.
        var id = viewID switch
        {
            NewSceneView => views.AllocateId(RelayView.Scene),
            NewOwnView => views.AllocateId(ownerID),
            _ => viewID,
        };
        var bound = photonView = new RelayView(id, ownerID) { Observed = this };
        if (Networking.allowConnectAfterGameStart) bound.Group = PhotonConnection.ConnectAfterStartGroup;
        views.Add(bound);
        UntilDestroyed.Add(() => views.Remove(bound));
        // Gives the fixed steps a pose to show before the first state arrives.
        FillLastObjectData();
    }

    /// <summary>Shows or hides the item on all clients; one that is shown can take its place along.</summary>
    public void SetNetworkActive(bool active, bool resetPosition)
    {
        // The local item changes at once and the others when the message arrives. A client that
        // controls the view ignores the message, so the call belongs on the controlling side.
        Item.IsActive = active;
        var message = new InternalMessage { messageID = ActivityMessage, parameter1 = viewID, parameter2 = active };
        // Without a pose parameters 3 and 4 stay unset, and the receivers leave the item where it
        // is.
        if (active && resetPosition)
        {
            FillLastObjectData();
            (message.parameter3, message.parameter4) = (lastObjectData.position, lastObjectData.rotation);
        }
        (myConnection as IConnectionInternal)?.SendInternalMessage(message);
    }

    /// <summary>
    /// Takes the item's present pose as the last known state, stamped with now; velocities and the
    /// time of receipt stay as they were.
    /// </summary>
    public void FillLastObjectData() => Keep(Networking.timestamp, Body.Position, Body.Rotation);

    public void NetworkViewSyncDataRecived(NetworkViewSyncData received)
    {
        // A NaN or an infinity in any of the three vectors survives the sum, so one check covers
        // them all. A bad state is dropped before anything of the last good one is overwritten.
        var allVectors = received.position + received.velocity + received.angularVelocity;
        if (!NetworkObjectData.IsPose(allVectors, received.rotation)) return;
        Keep(received.timestamp, received.position, received.rotation);
        // Extrapolate counts the age of a state from here, by this client's own clock.
        lastObjectData.reciveTimestamp = Networking.timestamp;
        if (syncMode != SyncMode.RigidbodyPrediction) return;
        (lastObjectData.velocity, lastObjectData.angularVelocity) = (received.velocity, received.angularVelocity);
    }

    public void ResendFullSyncData() => photonView?.ForgetSent();

    public void OnPhotonSerializeView(RelayStream stream)
    {
        // Both clients need the same sync mode: Read accepts only the exact number and types of
        // values that StateToSend lists for it, and anything else ends in the warning.
        if (!Enum.IsDefined(syncMode)) EngineLog.Info("Not recognized sync mode");
        else if (stream.IsWriting) stream.Values.AddRange(StateToSend());
        else if (Read(stream.Values) is { } received) NetworkViewSyncDataRecived(received);
        else EngineLog.Warning($"A state does not fit view {viewID} and was dropped.");
    }

    internal NetworkInstantiateData Describe() => new(blueprintName, Body.Position, Body.Rotation, viewID);

    protected override void OnStarted()
    {
        // Initialize must have run by now, or the body is not made kinematic. Without that flag
        // the body would move itself by its own velocity, against the predicted states.
        if (syncMode != SyncMode.RigidbodyPrediction) return;
        if ((myRigidbody ??= Item.Get<Rigidbody>()) is not { } body)
            EngineLog.Error("choosed rigidbody sync method but no rigidbody found on the object");
        else if (myConnection is not null && !isControlledByMe && Networking.overrideKinematicFlag)
            body.isKinematic = true;
    }

    protected override void OnFixedStep()
    {
        // Simulated physics runs on the controlling client too, since there it is what moves the
        // item. In the other modes the controlling client gets nothing to show, as its item is
        // already where it should be.
        var shown = syncMode switch
        {
            SyncMode.SimulatedPhysicsPredition => Simulate(),
            SyncMode.RigidbodyPrediction when !isControlledByMe => Extrapolate(),
            SyncMode.PositionRotation when !isControlledByMe => lastObjectData,
            _ => null,
        };
        if (shown is not null) setPosition?.Invoke(shown);
        // Comes after setPosition, so that the pose the listeners have just applied becomes the
        // start of the next simulation, which then covers only the time since this step.
        if (isControlledByMe && syncMode is SyncMode.PositionRotation or SyncMode.SimulatedPhysicsPredition)
            FillLastObjectData();
    }

    private int Missing()
    {
        // Silent before Initialize, when having no id is normal.
        if (myConnection is not null && !HasViews) EngineLog.Warning("can't recognize connection mode");
        return Unbound;
    }

    private void BindNew(int kind, IConnection connection, string name)
    {
        Initialize(kind, connection.myID, connection, name);
        // Only views made here listen for the disconnect; copies of other clients' views are bound
        // without it.
        UntilDestroyed.Add(Networking.DisconectedEvent.Listen(_ => Item.Destroy()));
    }

    private void Keep(float timestamp, Vector3 position, Quaternion rotation)
    {
        lastObjectData.sendTimestamp = timestamp;
        (lastObjectData.position, lastObjectData.rotation) = (position, rotation);
    }

    /// <summary>
    /// The order of values is the wire format, and Read must match it. A rigidbody mode without a
    /// body sends nothing.
    /// </summary>
    private object?[] StateToSend() => syncMode switch
    {
        SyncMode.PositionRotation => [Body.Position, Body.Rotation],
        SyncMode.RigidbodyPrediction when (myRigidbody ??= Item.Get<Rigidbody>()) is { } body =>
            [Networking.timestamp, Body.Position, Body.Rotation, body.velocity, body.angularVelocity],
        SyncMode.SimulatedPhysicsPredition => [Networking.timestamp, Placement.Position, Placement.Rotation],
        _ => [],
    };

    /// <summary>
    /// The plain pose carries no stamp, so the previous one is kept.
    /// </summary>
    private NetworkViewSyncData? Read(List<object?> values) => (syncMode, values) switch
    {
        (SyncMode.PositionRotation, [Vector3 place, Quaternion turn]) =>
            new() { timestamp = lastObjectData.sendTimestamp, position = place, rotation = turn },
        (SyncMode.RigidbodyPrediction, [float sent, Vector3 place, Quaternion turn, Vector3 speed, Vector3 spin]) =>
            new() { timestamp = sent, position = place, rotation = turn, velocity = speed, angularVelocity = spin },
        (SyncMode.SimulatedPhysicsPredition, [float sent, Vector3 place, Quaternion turn]) =>
            new() { timestamp = sent, position = place, rotation = turn },
        _ => null,
    };

    // The physics may change the state that it is handed, so it gets a copy.
    private NetworkObjectData Simulate()
    {
        lastObjectData.CopyTo(data);
        var state = data;
        var elapsed = Math.Min(Networking.timestamp - data.sendTimestamp, LongestPredictionSeconds);
        // Replays the time since the last state in fixed steps, the last one cut short: with a
        // step of 0.02 s, 0.05 s become 0.02, 0.02 and 0.01. Each step gets the input due at its
        // own time. A stamp in the future gives no steps, and without physics the copy comes back
        // unchanged.
        for (var offset = 0f; offset < elapsed && calculatePhysics is { } physics; offset += GameTime.FixedStep)
            state = physics(
                state, InputAt(lastObjectData.sendTimestamp + offset), Math.Min(GameTime.FixedStep, elapsed - offset));
        return state;
    }

    private NetworkObjectData Extrapolate()
    {
        lastObjectData.CopyTo(data);
        // The physics advances the state by a single step here; the rest of the gap is bridged by
        // the straight line below.
        var state = calculatePhysics?.Invoke(data, InputAt(Networking.timestamp), GameTime.FixedStep) ?? data;
        var age = Networking.timestamp - state.reciveTimestamp;
        // With a velocity of 5, an age of 0.1 s and a forward prediction of 0.2 s, the predicted
        // position lies 5 * 0.3 = 1.5 units ahead.
        state.predictedPosition = Math.Abs(age) < LongestPredictionSeconds
            ? state.position + state.velocity * (age + rigidbodyForwardPrediction)
            : state.position;
        return state;
    }

    /// <summary>
    /// Finds the input in force at a time, relying on stamps that ascend. With inputs at 1.0, 1.5
    /// and 2.0, time 1.7 counts two as due and gives the one at 1.5. Before the first, or for an
    /// unknown player, it is an empty input, or none in a game without inputs.
    /// </summary>
    private NetworkInputData? InputAt(float timestamp)
    {
        var inputs = Networking.GetPlayer(ownerID)?.input.input ?? [];
        var due = 0;
        while (due < inputs.Count && inputs[due].executeTimestamp <= timestamp) due++;
        return due > 0 ? inputs[due - 1] : Networking.getInputInstance?.Invoke();
    }

    private void TakeActivity(InternalMessage message)
    {
        if (message is not { messageID: ActivityMessage, parameter1: int id, parameter2: bool active }
            || id != viewID || isControlledByMe) return;
        // The pose is set before the item is shown, so that it does not appear at its old place
        // first. A pose that is not finite is skipped, but the item is still shown.
        if (active && message is { parameter3: Vector3 position, parameter4: Quaternion rotation }
            && NetworkObjectData.IsPose(position, rotation))
        {
            (Body.Position, Body.Rotation) = (position, rotation);
            FillLastObjectData();
        }
        Item.IsActive = active;
    }

    private void NoticeMaster(IPlayer master)
    {
        // The event reaches every client, but only the new master's own scene views react.
        if (isScene && master.actorID == Networking.myID) gainControll?.Invoke();
    }
}
