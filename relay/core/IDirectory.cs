using System.Threading.Tasks;

namespace Wordtug.Relay;

/// <summary>What all nodes share: each room's home, and the lobbies. A silent directory answers none.</summary>
public interface IDirectory
{
    /// <summary>
    /// Reserves a room's name on some node unless it is, and answers that node's address if it is another.
    /// </summary>
    ValueTask<string?> FindOtherHome(string roomKey);

    /// <summary>Whether the name is reserved on this node; it opens no other rooms.</summary>
    bool IsHomeOf(string roomKey);

    /// <summary>Tells a lobby about a room, without waiting.</summary>
    void List(string lobbyKey, Listing listing);

    /// <inheritdoc cref="Lobby.Find"/>
    ValueTask<string?> Find(string lobbyKey, int maxPlayers, string filter);

    /// <inheritdoc cref="Lobby.Pair"/>
    ValueTask<string?> Pair(string lobbyKey, string asker, bool isLast);
}
