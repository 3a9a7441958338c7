using System.Threading.Tasks;
using MessagePack;
using Orleans.Concurrency;

namespace Wordtug.Relay.Hosting;

/// <summary>One <see cref="Lobby"/> for the whole cluster, by its key.</summary>
public interface ILobbyGrain : IGrainWithStringKey
{
    /// <summary>Takes a <see cref="Listing"/> as MessagePack, because the rules know no Orleans.</summary>
    [OneWay]
    Task List(byte[] listing);

    Task<string?> Find(int maxPlayers, string filter);

    Task<string?> Pair(string asker, bool isLast);
}

/// <summary>Keeps a lobby in memory only: when its node is lost, rooms and askers soon tell the next one.</summary>
[CollectionAgeLimit(Minutes = 2)]
public sealed class LobbyGrain : Grain, ILobbyGrain
{
    private readonly Lobby lobby = new(NodeWorld.Milliseconds, NodeWorld.NewName);

    public Task List(byte[] listing)
    {
        lobby.List(MessagePackSerializer.Deserialize<Listing>(listing));
        return Task.CompletedTask;
    }

    public Task<string?> Find(int maxPlayers, string filter) => Task.FromResult(lobby.Find(maxPlayers, filter));

    public Task<string?> Pair(string asker, bool isLast) => Task.FromResult(lobby.Pair(asker, isLast));
}
