using System.Numerics;

namespace Trelvane.Networking;

/// <summary>The state of a networked item; the stamps are seconds of the match clock.</summary>
public sealed class NetworkObjectData
{
    public float sendTimestamp, reciveTimestamp;
    public Vector3 position, velocity, angularVelocity, predictedPosition;
    public Quaternion rotation = Quaternion.Identity;

    public NetworkObjectData GetCopy() => (NetworkObjectData)MemberwiseClone();

    public void CopyTo(NetworkObjectData destination)
    {
        (destination.sendTimestamp, destination.reciveTimestamp) = (sendTimestamp, reciveTimestamp);
        (destination.position, destination.rotation) = (position, rotation);
        (destination.velocity, destination.angularVelocity) = (velocity, angularVelocity);
        destination.predictedPosition = predictedPosition;
    }

    /// <summary>Whether a peer's numbers are a place and a turn at all.</summary>
    internal static bool IsPose(Vector3 position, Quaternion rotation) =>
        float.IsFinite(position.LengthSquared() + rotation.LengthSquared());
}
