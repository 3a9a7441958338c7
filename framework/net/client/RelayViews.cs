using Wordtug.Relay.Wire;

namespace Trelvane.Networking.Client;

/// <summary>The views of one client: their ids, their remote calls, their states and the interest groups.</summary>
public sealed class RelayViews
{
    public const float SendSeconds = 0.1f;

    private readonly RelayClient client;
    private readonly Dictionary<int, RelayView> views = [];
    private readonly HashSet<byte> groups = [];
    private int lastNumber;
    private double sentAt;

    internal RelayViews(RelayClient client) => this.client = client;

    /// <summary>False when the id is taken.</summary>
    public bool Add(RelayView view) => views.TryAdd(view.Id, view);

    public void Remove(RelayView view)
    {
        if (views.GetValueOrDefault(view.Id) == view) views.Remove(view.Id);
    }

    /// <summary>A free id of a creator, or of the scene. They go round, as a peer may still know a freed one.</summary>
    public int AllocateId(int creator)
    {
        for (var tries = 0; tries < RelayView.IdsPerActor; tries++)
        {
            lastNumber = lastNumber % (RelayView.IdsPerActor - 1) + 1;
            var id = creator * RelayView.IdsPerActor + lastNumber;
            if (id != RelayView.ConnectionId && !views.ContainsKey(id)) return id;
        }
        throw new InvalidOperationException($"All view ids of creator {creator} are taken.");
    }

    /// <summary>Runs a marked method of a view at all others. Outside a room nothing is sent.</summary>
    public void CallOthers(int view, string method, params object?[] arguments) =>
        client.Room?.Send(NewCall(RemoteCall.Others, view, method, arguments));

    /// <summary>The same at everybody; the sender's copy runs at once.</summary>
    public void CallAll(int view, string method, params object?[] arguments)
    {
        if (client.Room is not { } room) return;
        var call = NewCall(RemoteCall.Others, view, method, arguments);
        room.Send(call);
        Run(call, client.LocalPlayer);
    }

    /// <summary>The same at one player.</summary>
    public void Call(RelayPlayer player, int view, string method, params object?[] arguments) =>
        client.Room?.Send(NewCall(player.Actor, view, method, arguments));

    public bool IsGroupOn(byte group) => group == 0 || groups.Contains(group);

    /// <summary>Turns both sending and receiving of a group's states on or off.</summary>
    public void SwitchGroup(byte group, bool isOn)
    {
        if (isOn ? groups.Add(group) : groups.Remove(group)) client.Room?.Send(new GroupSwitch(group, isOn));
    }

    public void ForgetSent()
    {
        foreach (var view in views.Values) view.ForgetSent();
    }

    internal void BeginRoom()
    {
        foreach (var group in groups) client.Send(new GroupSwitch(group, IsOn: true));
        ForgetSent();
    }

    internal void Run(RemoteCall call, RelayPlayer sender)
    {
        if (views.GetValueOrDefault(call.View) is not { } view
            || RelayValues.UnpackAll(call.Arguments) is not { } arguments
            || !RemoteMethods.TryRun(view.Targets, call.Method, arguments, sender))
            EngineLog.Warning($"A call of player {sender.Actor} fits no method of view {call.View} and was dropped.");
    }

    internal void Show(ViewState state)
    {
        if (views.GetValueOrDefault(state.View) is not { Observed: { } observed } view) return;
        if (state.Sender == WriterOf(view) && RelayValues.UnpackAll(state.Values) is { } values)
            observed.OnPhotonSerializeView(new RelayStream(IsWriting: false, [.. values]));
        else EngineLog.Warning($"A state of view {view.Id} from player {state.Sender} was dropped.");
    }

    internal void SendWhenDue()
    {
        if (client.Room is null || GameTime.RealNow - sentAt < SendSeconds - GameTime.RealDelta / 2) return;
        sentAt = GameTime.RealNow;
        foreach (var view in views.Values)
            if (view.Observed is { } observed && WriterOf(view) == client.LocalPlayer.Actor && IsGroupOn(view.Group))
                SendIfChanged(view, observed);
    }

    private static RemoteCall NewCall(int target, int view, string method, object?[] arguments) =>
        new(Sender: 0, target, view, method, Array.ConvertAll(arguments, RelayValues.Pack));

    // Only its creator knows a scene view as its own; to all others it is the master's.
    private int? WriterOf(RelayView view) =>
        view.CreatorId == RelayView.Scene ? client.Room?.MasterActor : view.OwnerId;

    private void SendIfChanged(RelayView view, IRelayObservable observed)
    {
        var stream = new RelayStream(IsWriting: true, []);
        observed.OnPhotonSerializeView(stream);
        byte[][] state = [.. stream.Values.Select(RelayValues.Pack)];
        byte[] bytes = [.. state.SelectMany(value => value)];
        if (bytes.AsSpan().SequenceEqual(view.LastSent)) return;
        view.LastSent = bytes;
        client.Send(new ViewState(Sender: 0, view.Id, view.Group, state));
    }
}
