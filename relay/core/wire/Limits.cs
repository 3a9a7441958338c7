/*
 * Holds the relay's limits and checks decoded packets against them. Packet.Read passes each packet
 * to Allow and gives none when it says false, so code behind Read can count on the fields checked
 * here. The private helpers treat a missing value as a failure, because MessagePack can leave a
 * field null whatever its declared type.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Wordtug.Relay.Wire;

/// <summary>What one client may ask of a node. A breach closes the offender alone.</summary>
public static class Limits
{
    public const int HelloMilliseconds = 5_000, SilenceMilliseconds = 10_000, TtlMilliseconds = 600_000;
    public const int PacketBytes = 256 * 1024, OutboxBytes = 2 * 1024 * 1024;
    /// <summary>
    /// An Allowance with a share of 1 and a burst of 10 seconds holds at most 1,000 packets and
    /// 655,360 bytes, enough for one packet of the full PacketBytes.
    /// </summary>
    public const int PacketsPerSecond = 100, BytesPerSecond = 64 * 1024, BurstSeconds = 10;
    /// <summary>
    /// Names and values share TableBytes: 64 names of 128 bytes take 8,192 of the 16,384, and leave
    /// as much for the values.
    /// </summary>
    public const int NameBytes = 128, SecretLength = 32, TableEntries = 64, TableBytes = 16 * 1024;
    public const int FilterBytes = 1024, FilterDepth = 16, Players = 32;
    public const int ConnectionsPerAddress = 64, Connections = 20_000, Rooms = 20_000;

    /// <summary>
    /// Rooms without an active player on a node, or seats held in them. No duel needs one, and filling a node costs
    /// little.
    /// </summary>
    public const int DesertedRooms = 1_000;

    /// <summary>Whether a packet has all its fields, each within its limit.</summary>
    public static bool Allow([NotNullWhen(true)] Packet? packet) => packet switch
    {
        null => false,
        PropertyChange change => IsTable(change.Entries),
        RemoteCall call => IsName(call.Method) && AreValues(call.Arguments),
        ViewState state => AreValues(state.Values),
        Hello hello => IsName(hello.AppId) && IsName(hello.GameVersion) && IsName(hello.Region)
            && hello.Secret is { Length: SecretLength },
        EnterRoom enter => Enum.IsDefined(enter.Entrance) && IsName(enter.Name) && AreOptions(enter.Options)
            && IsTable(enter.PlayerProperties),
        FindRoom find => IsName(find.Lobby) && Fits(find.Filter, FilterBytes),
        AskPair ask => IsName(ask.Key),
        Moved moved => moved.Address is not null,
        Entered entered => IsName(entered.Name) && IsTable(entered.Properties)
            && entered.Occupants?.All(IsOccupant) == true && entered.Occupants.Any(one => one.Actor == entered.Actor),
        Found found => IsName(found.Room),
        SeatTaken taken => IsOccupant(taken.Occupant),
        _ => true,
    };

    /// <summary>Whether these properties fit into one table.</summary>
    public static bool IsTable(IReadOnlyList<Property>? entries)
    {
        // A null list fails this pattern too, so the loop runs on at most 64 entries.
        if (entries is not { Count: <= TableEntries }) return false;
        var bytes = 0;
        for (var i = 0; i < entries.Count; i++)
        {
            var (name, value) = entries[i];
            // An empty value passes, since it is the packed none that deletes a property; only a
            // missing one fails.
            if (!IsName(name) || value is null) return false;
            bytes += Encoding.UTF8.GetByteCount(name) + value.Length;
        }
        return bytes <= TableBytes;
    }

    /// <summary>
    /// The pattern comes first: a null ShownInLobby fails its length check, so All is not reached.
    /// A MaxPlayers of 0 passes, and the room reads it as Players.
    /// </summary>
    private static bool AreOptions(RoomOptions? options) => options is
    {
        MaxPlayers: >= 0 and <= Players,
        PlayerTtlMilliseconds: >= 0 and <= TtlMilliseconds,
        EmptyRoomTtlMilliseconds: >= 0 and <= TtlMilliseconds,
        ShownInLobby.Length: <= TableEntries,
    } && IsName(options.Lobby) && IsTable(options.Properties) && options.ShownInLobby.All(IsName);

    private static bool IsOccupant(Occupant? member) => member is not null && IsTable(member.Properties);

    private static bool AreValues(byte[]?[]? values) => values is not null && Array.IndexOf(values, null) < 0;

    private static bool IsName(string? name) => Fits(name, NameBytes);

    /// <summary>
    /// Counts UTF-8 bytes, not characters: 64 letters of two bytes each fill a name of 128. Empty
    /// text fits.
    /// </summary>
    private static bool Fits(string? text, int bytes) => text is not null && Encoding.UTF8.GetByteCount(text) <= bytes;
}
