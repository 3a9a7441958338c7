namespace Trelvane.Serialization.Json;

/// <summary>
/// Keeps values of its fields as a tree, so that they outlast a program that does not know their types. A level names
/// its type, and holds the fields of an object, the elements of a list or a single value.
/// </summary>
public interface IGenericDataProvider
{
    PropertyTree GenericData { get; }

    /// <summary>Notes that the tree was changed.</summary>
    void MarkDirty();

    /// <summary>Stores the tree if it was changed.</summary>
    void UpdateIfDirty();

    /// <summary>What is kept for the field, or none. The path leads over field names and positions.</summary>
    PropertyTree? GetGenericData(string path);

    PropertyTree GetOrCreateGenericData(string path);
}
