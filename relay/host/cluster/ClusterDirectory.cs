using System.Threading.Tasks;
using MessagePack;

namespace Wordtug.Relay.Hosting;

/// <summary>The directory of a cluster: a grain for each room's home, and one for each lobby.</summary>
internal sealed class ClusterDirectory(
    IGrainFactory grains, Reservations reservations, ClusterSettings cluster, ILogger<ClusterDirectory> log)
        : IDirectory
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    public async ValueTask<string?> FindOtherHome(string roomKey) =>
        await Ask(grains.GetGrain<IHomeGrain>(roomKey).Locate()) is var home
            && home != cluster.PublicAddress ? home : null;

    public bool IsHomeOf(string roomKey) => reservations.Has(roomKey);

    public void List(string lobbyKey, Listing listing) =>
        grains.GetGrain<ILobbyGrain>(lobbyKey).List(MessagePackSerializer.Serialize(listing)).Ignore();

    public ValueTask<string?> Find(string lobbyKey, int maxPlayers, string filter) =>
        Ask(grains.GetGrain<ILobbyGrain>(lobbyKey).Find(maxPlayers, filter));

    public ValueTask<string?> Pair(string lobbyKey, string asker, bool isLast) =>
        Ask(grains.GetGrain<ILobbyGrain>(lobbyKey).Pair(asker, isLast));

    private async ValueTask<T?> Ask<T>(Task<T> call)
    {
        try
        {
            return await call.WaitAsync(patience);
        }
        catch (Exception failure)
        {
            // Only the kind: the cluster's own warnings tell the rest.
            log.LogWarning("The directory gave no answer: {Kind}", failure.GetType().Name);
            return default;
        }
    }
}
