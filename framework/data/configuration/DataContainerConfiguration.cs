using Trelvane.Serialization.Json;

namespace Trelvane.Data.Configuration;

/// <summary>When a container saves by itself.</summary>
public enum SavingMode
{
    /// <summary>When the game pauses or quits.</summary>
    Minimal = 0,

    /// <summary>At every change too.</summary>
    Aggresive = 1,

    /// <summary>Only when it is asked.</summary>
    ManualOnly = 2,
}

/// <summary>One container of properties.</summary>
public class DataContainerConfiguration
{
    public string? key;
    public bool initializeAutomatically = true;

    /// <summary>Part of every key under which the container is stored.</summary>
    public string? uniqueDataIdentifier;

    public SavingMode savingMode = SavingMode.Minimal;
    public bool enableSaveBatching;

    /// <summary>Seconds of real time in which requests are collected.</summary>
    public float saveBatchingDuration = 0.0333f;

    public bool serializeOnThread = true;
    public bool initializeConflictingContainers;
    public List<PropertyDefinition> propertiesDefinitions = [];
    public List<GeneratedPropertiesDefinition> generatedPropertiesDefinitions = [];

    /// <summary>The oldest first; older ones tell where earlier versions of the game kept their data.</summary>
    public List<DataContainerDefinition> dataContainerDefinitionHistory = [];

    public DataContainerDefinition? CurrentDataContainerDefinition => dataContainerDefinitionHistory?.LastOrDefault();

    public PropertyDefinition? FindProperty(string propertyKey) =>
        propertiesDefinitions.Find(definition => definition.key == propertyKey)
        ?? generatedPropertiesDefinitions.SelectMany(group => group.propertiesDefinitions)
            .FirstOrDefault(definition => definition.key == propertyKey);
}

/// <summary>A container that a tool made.</summary>
public sealed class GeneratedDataContainerConfiguration : DataContainerConfiguration
{
    [DontSerializeToJson] public string? generatorId;
}
