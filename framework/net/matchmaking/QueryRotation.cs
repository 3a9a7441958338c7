using Trelvane.Networking.Client;
using Wordtug.Relay.Wire;

namespace Trelvane.Networking.PhotonCore;

/// <summary>Runs the queries of a setup: finds or opens a room, waits in it, and goes on to the next query.</summary>
internal sealed class QueryRotation(RelayClient client, MatchmakingSetup setup)
{
    private int currentQuerry;
    private double? waitEndsAt;

    public void RunCurrentQuery()
    {
        if (setup.querries.Count == 0) Networking.Disconect();
        else client.JoinRandomRoom(setup.bucket, Networking.defaultMaxPlayers, setup.querries[currentQuerry].querryRaw);
    }

    public void OpenRoom()
    {
        EngineLog.Info(setup.querries[currentQuerry].querryRaw);
        Property[] columns =
            [.. setup.parameters.Select(pair => new Property(pair.Key.ToString(), RelayValues.Pack(pair.Value.Value)))];
        client.CreateRoom("", new RoomOptions
        {
            Lobby = setup.bucket,
            MaxPlayers = Networking.defaultMaxPlayers,
            Properties = columns,
            ShownInLobby = [.. columns.Select(column => column.Name)],
        });
    }

    /// <summary>Only the wait inside a room counts against a query.</summary>
    public void BeginWaiting() => waitEndsAt = GameTime.Now + setup.querries[currentQuerry].TTL;

    public void Advance()
    {
        if (waitEndsAt is not { } end || GameTime.Now <= end) return;
        waitEndsAt = null;
        EngineLog.Info($"Finished querry: {currentQuerry}");
        if (currentQuerry + 1 < setup.querries.Count)
        {
            EngineLog.Info($"Begin querry: {++currentQuerry}");
            client.LeaveRoom();
            return;
        }
        EngineLog.Info($"Last querry finished: {currentQuerry}");
        Networking.Disconect();
    }
}
