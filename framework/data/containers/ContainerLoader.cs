using Trelvane.Data.Configuration;
using Trelvane.Utility;

namespace Trelvane.Data;

/// <summary>Finds a container's data wherever a version of the game left it, and puts it into the properties.</summary>
internal sealed class ContainerLoader(
    DataContainerConfiguration configuration, Properties properties, string profileIdentifier)
{
    /// <summary>
    /// Whether loaded values are being put into the properties; what is stored must not change meanwhile.
    /// </summary>
    public bool IsSettingProperties { get; private set; }

    private IEnumerable<DataContainerDefinition> OlderDefinitions =>
        configuration.dataContainerDefinitionHistory.AsEnumerable().Reverse().Skip(1);

    public DataContainer? Create(DataContainerDefinition definition) =>
        DataContainer.Create(definition, configuration.uniqueDataIdentifier ?? "", profileIdentifier);

    /// <summary>Loads a container; false when there is data that cannot be read, here or in any older place.</summary>
    public bool Load(DataContainer container)
    {
        var isReadable = container.TryLoadAll(out var records);
        if (isReadable && records.Count > 0)
        {
            SetProperties(records);
            return true;
        }
        if (FindElsewhere(isReadable) is not { } found) return isReadable;
        SetProperties(found);
        container.SaveAll(found, forceSynchronous: true, error =>
        {
            if (error is not null)
                Log.ErrorFormat("Data found for container '{0}' could not be saved: {1}", configuration.key, error);
        });
        return true;
    }

    /// <summary>Takes in one value that changed in the storage.</summary>
    public bool Load(DataContainer container, string key)
    {
        if (container.TryLoad(key) is not { } data) return false;
        SetProperties(new Dictionary<string, PropertyData> { [key] = data });
        return true;
    }

    /// <summary>Deletes what older versions left, or it would be found again after everything was deleted.</summary>
    public void DeleteOlderData()
    {
        foreach (var definition in OlderDefinitions) Create(definition)?.DeleteAll(_ => { });
    }

    private Dictionary<string, PropertyData>? FindElsewhere(bool isReadable)
    {
        // An empty container may have been emptied on purpose: then the backup is not asked.
        var backup = isReadable ? null : configuration.CurrentDataContainerDefinition?.OfBackup();
        foreach (var definition in backup is null ? OlderDefinitions : OlderDefinitions.Prepend(backup))
        {
            if (Create(definition) is not { } older) continue;
            older.KeepsUnreadableText = false;
            if (older.TryLoadAll(out var records) && records.Count > 0) return records;
        }
        return null;
    }

    private void SetProperties(Dictionary<string, PropertyData> records)
    {
        IsSettingProperties = true;
        try
        {
            foreach (var (key, data) in records) SetProperty(key, data);
        }
        finally
        {
            IsSettingProperties = false;
        }
    }

    private void SetProperty(string key, PropertyData data)
    {
        data.Key = key;
        data.LoadingDataContainerKey = configuration.key;
        if (properties.FindPropertyConfig(key) is var (owner, definition))
        {
            if (owner.key != configuration.key)
            {
                Log.InfoFormat("Changing dataContainerKey for Property '{0}' from '{1}' to '{2}' based on change in "
                    + "config.", key, configuration.key, owner.key);
                data.RequestDataContainerKey = data.LoadingDataContainerKey = owner.key;
            }
            Convert(data, definition.converters ?? []);
        }
        properties.SetPropertyData(data);
    }

    private static void Convert(PropertyData data, List<string> converters)
    {
        var value = data.Property;
        foreach (var name in converters.Skip((int)data.Version))
        {
            if (ReflectionUtility.CreateInstance(name) is not IPropertyConverter converter)
            {
                Log.ErrorFormat("Unable to create converter '{0}'. Data of property '{1}' will not be updated",
                    name, data.Key);
                return;
            }
            value = converter.Convert(value);
        }
        data.Property = value;
        data.Version = Math.Max(data.Version, (uint)converters.Count);
    }
}
