/*
 * Holds the settings of the data containers, with defaults that give one local container and one
 * internal one. The container lists can be changed freely until GetAllDataContainers is first
 * called; from then on it returns the list it made, while PatchedContainers is put together anew
 * at each use. UpgradeVersion brings outdated provider names in the settings up to date.
 */
using Trelvane.Utility;

namespace Trelvane.Data.Configuration;

/// <summary>Which containers keep the player's data, and how.</summary>
[FormerlyKnownAs("Trelvane.Data.Config.DataConfigNode")]
public sealed class DataConfigNode : ConfigNode, IVersionedConfigNode
{
    public const int CurrentVersion = 1;
    public const string ConfigKey = "data";

    public int version = CurrentVersion;
    public bool allowClear = true;
    public string? defaultDataContainerKey = "Local";
    public string? defaultLocalDataContainerKey = "Local";
    public string? defaultCloudDataContainerKey;
    public List<DataContainerConfiguration> dataContainers =
    [
        new()
        {
            key = "Local",
            uniqueDataIdentifier = "0",
            dataContainerDefinitionHistory = [DataContainerDefinition.CreateDefault()],
        },
    ];
    public List<GeneratedDataContainerConfiguration> generatedDataContainers = [];
    /// <summary>
    /// May be null, in which case PatchedContainers drops it. Its identifier differs from that of
    /// the local container, which keeps their stored keys apart.
    /// </summary>
    public DataContainerConfiguration? internalDataContainer = new()
    {
        key = "Internal",
        uniqueDataIdentifier = "-1",
        savingMode = SavingMode.ManualOnly,
        serializeOnThread = false,
        dataContainerDefinitionHistory =
        [
            new()
            {
                providerTypeName = "Trelvane.Data.PlayerPrefsDataProvider",
                formatterTypeName = "Trelvane.Data.DictionaryContainerFormatter",
                serializationFormat = SerializationFormat.Json,
                enableProfileSupport = false,
            },
        ],
    };
    public bool reinitializeCoreOnProfileSwitch = true;
    public List<ProfileDefinition>? profiles;
    public bool saveAllDataOnDeinitialization;
    public List<FormerTypeNameDefinition>? formerTypeNameDefinitions;

    /// <summary>
    /// Filled once by GetAllDataContainers and not reset here.
    /// </summary>
    private List<DataContainerConfiguration>? allContainers;

    public override string Key => ConfigKey;

    /// <summary>The internal container first, then the configured and the generated ones, as they are now.</summary>
    public IEnumerable<DataContainerConfiguration> PatchedContainers =>
        new[] { internalDataContainer }.Concat(dataContainers).Concat(generatedDataContainers)
            .OfType<DataContainerConfiguration>();

    /// <summary>
    /// The containers at the first call: which there are, and what belongs to them, changes with a start only.
    /// </summary>
    public IReadOnlyList<DataContainerConfiguration> GetAllDataContainers() => allContainers ??= [.. PatchedContainers];

    /// <summary>Puts the present names of storages in the place of former ones.</summary>
    public bool UpgradeVersion()
    {
        // Only settings with version 0 or below are upgraded; a new node starts at 1 and is left
        // alone.
        if (version > 0) return false;
        var isChanged = false;
        // Takes the whole history, not just the current definition, because ContainerLoader also
        // creates containers from the older ones to look for data.
        foreach (var definition in dataContainers.SelectMany(container => container.dataContainerDefinitionHistory))
        {
            // Passes over empty names, names that still lead to a type, and names unknown even as
            // former ones. What remains is a former name of an existing type.
            if (definition.providerTypeName is not { Length: > 0 } name || ReflectionUtility.GetType(name) is not null
                || ReflectionUtility.GetTypeIncludingFormerNames(name) is not { } type) continue;
            definition.providerTypeName = type.FullName;
            isChanged = true;
        }
        // True only if at least one name was replaced.
        return isChanged;
    }
}
