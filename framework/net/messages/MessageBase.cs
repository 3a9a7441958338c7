namespace Trelvane.Networking.Messages;

/// <summary>A record for a transport of bytes: its fields one after another; its type code travels beside it.</summary>
public abstract record MessageBase
{
    public abstract void Serialize(MessageWriter writer);

    public abstract void Deserialize(MessageReader reader);
}
