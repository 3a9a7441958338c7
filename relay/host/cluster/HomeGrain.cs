using System.Threading;
using System.Threading.Tasks;
using Orleans.Placement;

namespace Wordtug.Relay.Hosting;

/// <summary>The home of one room, by the room's key.</summary>
public interface IHomeGrain : IGrainWithStringKey
{
    /// <summary>The public address of the node on which the room's name is reserved.</summary>
    Task<string> Locate();
}

/// <summary>
/// Reserves a room's name on the node that first asked for it, for as long as the room lives. No packet of a duel
/// passes through it.
/// </summary>
[PreferLocalPlacement]
public sealed class HomeGrain(RelayNode node, Reservations reservations, ClusterSettings cluster) : Grain, IHomeGrain
{
    // Long enough for a client that was sent here to arrive.
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    private IGrainTimer? watch;

    private string RoomKey => this.GetPrimaryKeyString();

    public Task<string> Locate()
    {
        watch?.Change(patience, patience);
        return Task.FromResult(cluster.PublicAddress);
    }

    public override Task OnActivateAsync(CancellationToken cancellationToken)
    {
        reservations.Add(RoomKey);
        watch = this.RegisterGrainTimer(
            EndWithRoom, new GrainTimerCreationOptions(patience, patience) { KeepAlive = true });
        return Task.CompletedTask;
    }

    // The reservation ends first, so that the room cannot be opened again in between.
    public override Task OnDeactivateAsync(DeactivationReason reason, CancellationToken cancellationToken)
    {
        reservations.Remove(RoomKey);
        node.EndRoom(RoomKey);
        return Task.CompletedTask;
    }

    private Task EndWithRoom()
    {
        if (!node.HasRoom(RoomKey)) DeactivateOnIdle();
        return Task.CompletedTask;
    }
}
