namespace Trelvane.Data.Configuration;

/// <summary>How property values become text.</summary>
public enum SerializationFormat
{
    Binary = 0,
    Json = 1,
}

/// <summary>How one container keeps its properties.</summary>
public sealed class DataContainerDefinition
{
    public string? providerTypeName;
    public string? formatterTypeName;
    public SerializationFormat serializationFormat = SerializationFormat.Binary;
    public bool enableProfileSupport = true;

    /// <summary>What the game uses unless told otherwise, and what always works.</summary>
    public static DataContainerDefinition CreateDefault() => new()
    {
        providerTypeName = "Trelvane.Data.PlayerPrefsDataProvider",
        formatterTypeName = "Trelvane.Data.StringContainerToDictionaryProviderFormatter",
    };

    /// <summary>The same data as it was before the last save.</summary>
    public DataContainerDefinition OfBackup() => new()
    {
        providerTypeName = typeof(PlayerPrefsBackupDataProvider).FullName,
        formatterTypeName = formatterTypeName,
        serializationFormat = serializationFormat,
        enableProfileSupport = enableProfileSupport,
    };
}
