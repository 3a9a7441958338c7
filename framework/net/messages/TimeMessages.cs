/*
 * Carries clock readings, the start of the match and timed inputs as bare fields without names or
 * tags. Each Deserialize must therefore read in exactly the order of its Serialize, and a change
 * to one needs the same change in the other.
 */
namespace Trelvane.Networking.Messages;

/// <summary>Asks for the server's time.</summary>
public sealed record Ping : MessageBase
{
    public float timestamp = -1;
    /// <summary>
    /// The default of -1 is legal but long: packed, it takes five bytes, where a number from 0 to
    /// 240 takes one.
    /// </summary>
    public int playerID = -1;

    public override void Serialize(MessageWriter writer)
    {
        writer.Write(timestamp);
        writer.WritePacked(playerID);
    }

    public override void Deserialize(MessageReader reader)
    {
        timestamp = reader.ReadSingle();
        playerID = reader.ReadPacked();
    }
}

/// <summary>Hands a ping's stamp back with the server's time.</summary>
public sealed record Pong : MessageBase
{
    public int playerID = -1;
    public float timestamp = -1;
    public float serverTime = -1;

    public override void Serialize(MessageWriter writer)
    {
        // The player comes before the stamp here, the reverse of a ping, so the two layouts cannot
        // be read for one another.
        writer.WritePacked(playerID);
        writer.Write(timestamp);
        writer.Write(serverTime);
    }

    public override void Deserialize(MessageReader reader)
    {
        playerID = reader.ReadPacked();
        timestamp = reader.ReadSingle();
        serverTime = reader.ReadSingle();
    }
}

/// <summary>The match began at this server time.</summary>
public sealed record StartGame : MessageBase
{
    /// <summary>
    /// A whole number, unlike the float times of the other records, so it can be packed.
    /// </summary>
    public int startGameTime;

    public override void Serialize(MessageWriter writer) => writer.WritePacked(startGameTime);

    public override void Deserialize(MessageReader reader) => startGameTime = reader.ReadPacked();
}

/// <summary>One input of a player, and when it executes.</summary>
public sealed record InputData : MessageBase
{
    public int playerID = -1;
    public float executeTimestamp = -1;
    public int compressedInput;

    public override void Serialize(MessageWriter writer)
    {
        writer.WritePacked(playerID);
        writer.Write(executeTimestamp);
        // Packing makes the size depend on the value: 200 takes one byte, 1000 takes two and a
        // negative number five.
        writer.WritePacked(compressedInput);
    }

    public override void Deserialize(MessageReader reader)
    {
        playerID = reader.ReadPacked();
        executeTimestamp = reader.ReadSingle();
        compressedInput = reader.ReadPacked();
    }
}
