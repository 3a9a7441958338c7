using System.Security.Cryptography;
using System.Text;
using Wordtug.Relay.Wire;

namespace Wordtug.Relay;

/// <summary>The clients of one app, game version and region. Their rooms, lobbies and pairs are theirs alone.</summary>
internal sealed class Realm(Hello hello)
{
    // With the lengths, no name can pose as part of the next one.
    private readonly string prefix =
        $"{hello.AppId.Length}:{hello.AppId}{hello.GameVersion.Length}:{hello.GameVersion}"
        + $"{hello.Region.Length}:{hello.Region}";

    public string RoomKey(string name) => KeyOf("room", name);

    public string LobbyKey(string name) => KeyOf("lobby", name);

    public string PairKey(string key) => KeyOf("pair", key);

    // The directory's database and log hold the keys; a room's name or a player's code must not stand there.
    private string KeyOf(string kind, string name) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{prefix}{kind}:{name}")));
}
