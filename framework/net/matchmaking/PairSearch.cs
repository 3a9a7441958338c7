using Trelvane.Networking.Client;
using Trelvane.Networking.PhotonCore;

namespace Trelvane.Networking;

/// <summary>How a search for a partner ended: with a room for both, with nobody, or without a relay.</summary>
public sealed record PairResult(string? Room, bool WasRelayReached);

/// <summary>Looks for a partner over a connection of its own. Disposing ends the search and tells nothing.</summary>
internal sealed class PairSearch : IRelayReceiver, IDisposable
{
    private readonly HashSet<PairSearch> open = Stage.Current.Own<NetworkingState>().searches;
    private readonly RelayClient client;
    private readonly string key;
    private readonly double endsAt;
    private readonly Action<PairResult> ended;

    public PairSearch(string appID, CloudRegionCode region, string key, double seconds, Action<PairResult> ended)
    {
        (this.key, endsAt, this.ended) = (key, GameTime.RealNow + seconds, ended);
        client = new RelayClient(Networking.relay, RelayClient.NewSecret(), this);
        client.Connect(appID, PhotonConnection.MatchmakingVersion, region);
        open.Add(this);
    }

    public void Dispose()
    {
        client.Disconnect();
        open.Remove(this);
    }

    public void OnConnectedToMaster() => client.Pair(key, Math.Max(0, endsAt - GameTime.RealNow));

    public void OnPairingEnded(string? room) => End(new PairResult(room, WasRelayReached: true));

    public void OnFailedToConnectToPhoton(DisconnectCause cause) => OnConnectionFail(cause);

    public void OnConnectionFail(DisconnectCause cause) => End(new PairResult(null, WasRelayReached: false));

    private void End(PairResult result)
    {
        Dispose();
        ended(result);
    }
}
