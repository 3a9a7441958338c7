using Wordtug.Relay.Wire;

namespace Wordtug.Relay;

/// <summary>The clients of one app, game version and region. Their rooms, lobbies and pairs are theirs alone.</summary>
internal sealed class Realm(Hello hello)
{
    // With the lengths, no name can pose as part of the next one.
    private readonly string prefix =
        $"{hello.AppId.Length}:{hello.AppId}{hello.GameVersion.Length}:{hello.GameVersion}"
        + $"{hello.Region.Length}:{hello.Region}";

    public string RoomKey(string name) => $"{prefix}room:{name}";

    public string LobbyKey(string name) => $"{prefix}lobby:{name}";

    public string PairKey(string key) => $"{prefix}pair:{key}";
}
