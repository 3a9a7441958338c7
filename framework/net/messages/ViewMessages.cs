/*
 * Describes the creation, the end and the movement of networked items, which the records name by
 * the same packed view number. The fields follow one another without tags, so reading depends on
 * keeping the order of writing.
 */
using System.Numerics;

namespace Trelvane.Networking.Messages;

/// <summary>A networked item was built.</summary>
public sealed record NetworkViewCreate : MessageBase
{
    public string blueprintPath = "";
    public int networkViewID = -1;
    public Vector3 position;
    /// <summary>
    /// The default of the struct would be all zeros, which is no rotation, so identity is set
    /// explicitly.
    /// </summary>
    public Quaternion rotation = Quaternion.Identity;

    public override void Serialize(MessageWriter writer)
    {
        // A path of 32768 UTF-8 bytes or more throws here, before any byte of this message is
        // written.
        writer.Write(blueprintPath);
        writer.WritePacked(networkViewID);
        writer.Write(position);
        writer.Write(rotation);
    }

    public override void Deserialize(MessageReader reader)
    {
        blueprintPath = reader.ReadString();
        networkViewID = reader.ReadPacked();
        position = reader.ReadVector3();
        rotation = reader.ReadQuaternion();
    }
}

/// <summary>A networked item has ended.</summary>
public sealed record NetworkViewDestroy : MessageBase
{
    public int networkViewID = -1;

    public override void Serialize(MessageWriter writer) => writer.WritePacked(networkViewID);

    public override void Deserialize(MessageReader reader) => networkViewID = reader.ReadPacked();
}

/// <summary>The state of a networked item.</summary>
public sealed record NetworkViewSyncData : MessageBase
{
    public int networkViewID = -1;
    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;
    public Vector3 velocity;
    public Vector3 angularVelocity;
    public float timestamp = -1;

    /// <summary>
    /// For a view number up to 240 this takes 57 bytes: 1 for the number, 12 for each of the three
    /// vectors, 16 for the rotation and 4 for the stamp.
    /// </summary>
    public override void Serialize(MessageWriter writer)
    {
        writer.WritePacked(networkViewID);
        writer.Write(position);
        writer.Write(rotation);
        writer.Write(velocity);
        writer.Write(angularVelocity);
        writer.Write(timestamp);
    }

    public override void Deserialize(MessageReader reader)
    {
        networkViewID = reader.ReadPacked();
        position = reader.ReadVector3();
        rotation = reader.ReadQuaternion();
        velocity = reader.ReadVector3();
        angularVelocity = reader.ReadVector3();
        timestamp = reader.ReadSingle();
    }
}
