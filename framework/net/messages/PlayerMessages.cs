namespace Trelvane.Networking.Messages;

/// <summary>Tells a new player its number and those of all players.</summary>
public sealed record ConnectingInfo : MessageBase
{
    public int myID = -1;
    public int[] playersIDs = [];

    public override void Serialize(MessageWriter writer)
    {
        writer.WritePacked(myID);
        writer.Write(playersIDs);
    }

    public override void Deserialize(MessageReader reader)
    {
        myID = reader.ReadPacked();
        playersIDs = reader.ReadInts();
    }
}

/// <summary>A player came.</summary>
public sealed record PlayerConnected : MessageBase
{
    public int playerID = -1;

    public override void Serialize(MessageWriter writer) => writer.WritePacked(playerID);

    public override void Deserialize(MessageReader reader) => playerID = reader.ReadPacked();
}

/// <summary>A player left.</summary>
public sealed record PlayerDisconected : MessageBase
{
    public int playerID = -1;

    public override void Serialize(MessageWriter writer) => writer.WritePacked(playerID);

    public override void Deserialize(MessageReader reader) => playerID = reader.ReadPacked();
}

/// <summary>A property of a player or of the room has a new value.</summary>
public sealed record PropertyChanged : MessageBase
{
    public bool playerProperty;
    public int playerID = -1;
    public string propertyName = "";
    public object? propertyValue;

    /// <exception cref="InvalidOperationException">The value is missing or has no tag; nothing was written.</exception>
    public override void Serialize(MessageWriter writer)
    {
        if (propertyValue is null || !CustomMessages.CanWrite(propertyValue))
            throw new InvalidOperationException($"The property '{propertyName}' has no value that can be written.");
        writer.Write(playerProperty);
        writer.Write(playerID);
        writer.Write(propertyName);
        CustomMessages.WriteAsType(propertyValue, writer);
    }

    public override void Deserialize(MessageReader reader)
    {
        playerProperty = reader.ReadBoolean();
        playerID = reader.ReadInt32();
        propertyName = reader.ReadString();
        propertyValue = CustomMessages.GetNextValue(reader);
    }
}
