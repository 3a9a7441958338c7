using Trelvane.Serialization.Json;

namespace Trelvane;

/// <summary>A node that keeps values next to its fields whose types the program may not know.</summary>
public abstract class SerializedConfigNode : ConfigNode, IGenericDataProvider
{
    [DontSerializeToJson] public string serializedGenericData = "";

    private PropertyTree? genericData;
    private bool isDirty;

    public PropertyTree GenericData => genericData ??= Json.GetPropertyTreeFromJson(serializedGenericData);

    public void MarkDirty() => isDirty = true;

    public void UpdateIfDirty()
    {
        if (isDirty && genericData is not null) serializedGenericData = Json.GetJsonFromPropertyTree(genericData);
        isDirty = false;
    }

    public PropertyTree? GetGenericData(string path) => GenericDataTree.Find(GenericData, path);

    public PropertyTree GetOrCreateGenericData(string path) => GenericDataTree.FindOrCreate(GenericData, path);
}
