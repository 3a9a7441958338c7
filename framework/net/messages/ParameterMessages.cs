/*
 * Both records leave their layout to CustomMessages, which stores which values are present, then
 * the id, then those values with their tags.
 */
namespace Trelvane.Networking.Messages;

/// <summary>A message of the game, with up to three values.</summary>
public sealed record PublicMessage : MessageBase
{
    public int messageID = -1;
    public object? parameter1, parameter2, parameter3;

    /// <summary>
    /// With an id of 7 and only "a" as a value this takes 10 bytes: 1 for presence, 5 for the
    /// tagged id and 4 for the tagged text.
    /// </summary>
    public override void Serialize(MessageWriter writer) =>
        CustomMessages.WriteParameters(writer, messageID, parameter1, parameter2, parameter3);

    public override void Deserialize(MessageReader reader)
    {
        // The count must equal the number of values that Serialize passes. An absent value comes
        // back as null.
        var values = CustomMessages.ReadParameters(reader, 3, out messageID);
        (parameter1, parameter2, parameter3) = (values[0], values[1], values[2]);
    }
}

/// <summary>A message of the networking layer to itself, with up to four values.</summary>
public sealed record InternalMessage : MessageBase
{
    public int messageID = -1;
    public object? parameter1, parameter2, parameter3, parameter4;

    public override void Serialize(MessageWriter writer) =>
        CustomMessages.WriteParameters(writer, messageID, parameter1, parameter2, parameter3, parameter4);

    public override void Deserialize(MessageReader reader)
    {
        var values = CustomMessages.ReadParameters(reader, 4, out messageID);
        (parameter1, parameter2, parameter3, parameter4) = (values[0], values[1], values[2], values[3]);
    }
}
