namespace Trelvane.Serialization.Json;

/// <summary>An object that says itself how it looks in JSON.</summary>
public interface ICustomJsonSerialization
{
    PropertyTree Serialize();

    void Deserialize(PropertyTree tree);
}
