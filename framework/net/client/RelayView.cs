namespace Trelvane.Networking.Client;

/// <summary>
/// An address that is the same on all clients of a room: for remote calls, and for the state of one object.
/// </summary>
/// <param name="targets">The objects whose marked methods can be called.</param>
public sealed class RelayView(int id, int ownerId, params object[] targets)
{
    /// <summary>A view's id is its creator's number times this, plus a number of its own.</summary>
    public const int IdsPerActor = 1000;

    public const int ConnectionId = 1, FirstSceneId = 2;

    /// <summary>As creator or owner: the scene, for which the master stands in.</summary>
    public const int Scene = 0;

    public int Id => id;

    public int OwnerId => ownerId;

    public int CreatorId => id / IdsPerActor;

    /// <summary>The interest group that its state is sent in; 0 is always on.</summary>
    public byte Group { get; set; }

    public IRelayObservable? Observed { get; init; }

    internal object[] Targets => targets;

    internal byte[]? LastSent { get; set; }

    /// <summary>Sends the state at the next turn even if it has not changed.</summary>
    public void ForgetSent() => LastSent = null;
}

/// <summary>An object whose owner writes its state ten times a second, and whose copies read it.</summary>
public interface IRelayObservable
{
    void OnPhotonSerializeView(RelayStream stream);
}

/// <summary>The values of a view's state. What is read comes from a peer: check the types.</summary>
public sealed record RelayStream(bool IsWriting, List<object?> Values);
