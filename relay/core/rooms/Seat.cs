using Wordtug.Relay.Wire;

namespace Wordtug.Relay;

/// <summary>A player's place in a room. Only its room touches it, under its lock.</summary>
internal sealed class Seat(Room room, int actor, string secret)
{
    private readonly HashSet<byte> groups = [];

    public Room Room => room;

    public int Actor => actor;

    public PropertyTable Properties { get; } = new();

    /// <summary>None while the seat is held for a player who is away.</summary>
    public IOutlet? Outlet { get; private set; }

    public bool IsActive => Outlet is not null;

    public long LeftAt { get; private set; }

    public Occupant AsOccupant => new(actor, IsActive, Properties.ToArray());

    public bool BelongsTo(string otherSecret) => secret == otherSecret;

    public bool Receives(byte group) => group == 0 || groups.Contains(group);

    public void Switch(byte group, bool isOn) => _ = isOn ? groups.Add(group) : groups.Remove(group);

    /// <summary>Gives the seat to a connection, and closes the stale one that may still hold it.</summary>
    public void Occupy(IOutlet outlet)
    {
        Outlet?.Close();
        Outlet = outlet;
        groups.Clear();
    }

    public void Vacate(long now) => (Outlet, LeftAt) = (null, now);
}

/// <summary>The answer of a room to a player at its door: a seat, or why not.</summary>
internal readonly record struct Admission(Seat? Seat, Refusal? Refusal)
{
    public static implicit operator Admission(Seat seat) => new(seat, null);

    public static implicit operator Admission(Refusal refusal) => new(null, refusal);
}
