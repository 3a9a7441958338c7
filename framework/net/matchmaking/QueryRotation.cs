/*
 * Keeps the index of the current query and the deadline of the wait, and turns both into calls on
 * the client. RunCurrentQuery asks for a matching room and OpenRoom creates one from the player's
 * own parameters. BeginWaiting then sets the deadline that Advance checks. When it passes, Advance
 * leaves the room for the next query, or disconnects after the last.
 */
using Trelvane.Networking.Client;
using Wordtug.Relay.Wire;

namespace Trelvane.Networking.PhotonCore;

/// <summary>Runs the queries of a setup: finds or opens a room, waits in it, and goes on to the next query.</summary>
internal sealed class QueryRotation(RelayClient client, MatchmakingSetup customMatchmakingSetup)
{
    private int currentQuerry;
    private double? waitEndsAt;

    private MatchmakingQuerry Query => customMatchmakingSetup.querries[currentQuerry];

    public void RunCurrentQuery()
    {
        if (customMatchmakingSetup.querries.Count == 0) Networking.Disconect();
        else client.JoinRandomRoom(customMatchmakingSetup.bucket, Networking.defaultMaxPlayers, Query.querryRaw);
    }

    public void OpenRoom()
    {
        EngineLog.Info(Query.querryRaw);
        // Each column is named like its id, such as C0, because the filter texts of conditions use
        // the same names.
        var columns = customMatchmakingSetup.parameters
            .Select(pair => new Property(pair.Key.ToString(), RelayValues.Pack(pair.Value.Value))).ToArray();
        client.CreateRoom("", new RoomOptions
        {
            Lobby = customMatchmakingSetup.bucket,
            MaxPlayers = Networking.defaultMaxPlayers,
            Properties = columns,
            ShownInLobby = [.. columns.Select(column => column.Name)],
        });
    }

    /// <summary>Only the wait inside a room counts against a query.</summary>
    public void BeginWaiting() => waitEndsAt = GameTime.Now + Query.TTL;

    public void Advance()
    {
        if (waitEndsAt is not { } end || GameTime.Now <= end) return;
        waitEndsAt = null;
        EngineLog.Info($"Finished querry: {currentQuerry}");
        if (currentQuerry + 1 < customMatchmakingSetup.querries.Count)
        {
            // The increment inside this log text is what moves to the next query; RunCurrentQuery
            // must be called again to search with it.
            EngineLog.Info($"Begin querry: {++currentQuerry}");
            client.LeaveRoom();
            return;
        }
        EngineLog.Info($"Last querry finished: {currentQuerry}");
        Networking.Disconect();
    }
}
