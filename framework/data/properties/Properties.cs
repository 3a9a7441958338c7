using Trelvane.Data.Configuration;
using Trelvane.Serialization;

namespace Trelvane.Data;

/// <summary>
/// All properties by key. Whoever asks for a key gets the same observable value, also after its container has been
/// loaded again.
/// </summary>
public sealed class Properties
{
    private readonly Dictionary<string, PropertyData> properties = [];
    private DataConfigNode? dataConfigNode;

    public event Action<PropertyData>? PropertyCreated;

    public event Action<PropertyData>? PropertyRemoved;

    public IReadOnlyDictionary<string, PropertyData> PropertyData => properties;

    /// <summary>Properties that the code wants in another container than they were loaded from.</summary>
    public List<PropertyData> MovedProperties { get; } = [];

    public void Initialize(DataConfigNode dataConfiguration) => dataConfigNode = dataConfiguration;

    /// <summary>
    /// The property of a key. The default value and the container matter only at the first call; without a container it
    /// is the default one.
    /// </summary>
    public SmartProperty<T> GetProperty<T>(string key, T defaultValue = default!, string? containerKey = null)
    {
        containerKey ??= dataConfigNode?.defaultDataContainerKey;
        if (!properties.TryGetValue(key, out var data))
        {
            data = Create(key, defaultValue, containerKey);
        }
        else if (!string.IsNullOrEmpty(data.RequestDataContainerKey))
        {
            if (data.CurrentDataContainerKey != containerKey)
                Log.ErrorFormat("You are trying to access property '{0}' from two different data containers: '{1}' and "
                    + "'{2}'. This is not supported. Call either GetProperty or GetTemporaryProperty for one property "
                    + "key.",
                    key, data.CurrentDataContainerKey, containerKey);
        }
        else
        {
            Request(data, containerKey);
        }
        return ValueOf(data, defaultValue);
    }

    /// <summary>A property that is never saved, unless its key belongs to a container already.</summary>
    public SmartProperty<T> GetTemporaryProperty<T>(string key, T defaultValue = default!) => ValueOf(
        properties.GetValueOrDefault(key) ?? CreatePropertyData(key, null, defaultValue, 0), defaultValue);

    public PropertyData? GetPropertyData(string key) => properties.GetValueOrDefault(key);

    public bool ContainsPropertyKey(string key) => properties.ContainsKey(key);

    /// <summary>Forgets the property; what is stored of it stays.</summary>
    public bool RemoveProperty(string key)
    {
        if (!properties.Remove(key, out var removed)) return false;
        MovedProperties.Remove(removed);
        PropertyRemoved?.Invoke(removed);
        return true;
    }

    public bool WasPropertyMovedToOrFromContainer(string containerKey) => MovedProperties.Exists(data =>
        data.CurrentDataContainerKey == containerKey || data.LoadingDataContainerKey == containerKey);

    /// <summary>Takes in a loaded value. A value that somebody holds already is kept, and changes.</summary>
    public void SetPropertyData(PropertyData loaded)
    {
        Log.InfoFormat("Set Property data '{0}' in Data Container '{1}'", loaded.Key, loaded.CurrentDataContainerKey);
        if (properties.TryGetValue(loaded.Key, out var held) && held.Property.GetType() == loaded.Property.GetType())
        {
            held.Property.Value = loaded.Property.Value;
            held.LoadingDataContainerKey = loaded.LoadingDataContainerKey;
            return;
        }
        properties[loaded.Key] = loaded;
    }

    /// <summary>The first container whose configuration names the key, and its definition there.</summary>
    public (DataContainerConfiguration Container, PropertyDefinition Definition)? FindPropertyConfig(string key)
    {
        foreach (var container in dataConfigNode?.GetAllDataContainers() ?? [])
            if (container.FindProperty(key) is { } definition)
                return (container, definition);
        return null;
    }

    public DataContainerConfiguration? GetDataContainerConfig(string? containerKey) =>
        dataConfigNode?.GetAllDataContainers().FirstOrDefault(container => container.key == containerKey);

    private PropertyData Create<T>(string key, T defaultValue, string? containerKey)
    {
        var configured = FindPropertyConfig(key);
        if (configured is var (container, definition))
        {
            if (!string.IsNullOrEmpty(containerKey))
                Log.WarningFormat("Trying to get property '{0}' from container '{1}', but it is configured in Data "
                    + "Config with container '{2}'. Container '{2}' will be used for this property.",
                    key, containerKey, container.key);
            return CreatePropertyData(key, container.key, defaultValue, (uint)(definition.converters?.Count ?? 0));
        }
        if (GetDataContainerConfig(containerKey) is null)
        {
            Log.ErrorFormat("Attempting to GetProperty '{0}' from data container '{1}', but '{1}' is not valid data "
                + "container. Property will not be saved.", key, containerKey);
            containerKey = null;
        }
        else if (StoredTypes.Saved.FindUnknown(typeof(T)) is { } unknown)
        {
            // One value that cannot be written would cost the save of all others.
            Exceptions.Throw(new ArgumentException(
                $"The property '{key}' will not be saved: add {unknown} to the stored types first."));
            containerKey = null;
        }
        return CreatePropertyData(key, containerKey, defaultValue, 0);
    }

    private PropertyData CreatePropertyData<T>(string key, string? containerKey, T defaultValue, uint version)
    {
        Log.InfoFormat("Create Property data '{0}' with default value '{1}', Data Container '{2}', version '{3}'",
            key, defaultValue, containerKey, version);
        var data = new PropertyData
        {
            Key = key,
            Property = new SmartProperty<T>(defaultValue),
            Version = version,
            RequestDataContainerKey = containerKey,
            LoadingDataContainerKey = containerKey,
        };
        properties[key] = data;
        PropertyCreated?.Invoke(data);
        return data;
    }

    private void Request(PropertyData data, string? containerKey)
    {
        data.RequestDataContainerKey = containerKey;
        if (string.IsNullOrEmpty(data.LoadingDataContainerKey) || data.LoadingDataContainerKey == containerKey) return;
        Log.InfoFormat("Changing container for property '{0}' from '{1}' to '{2}' based on request change.",
            data.Key, data.LoadingDataContainerKey, containerKey);
        MovedProperties.Add(data);
    }

    private static SmartProperty<T> ValueOf<T>(PropertyData data, T defaultValue)
    {
        if (data.Property is SmartProperty<T> property) return property;
        Log.ErrorFormat("Property with Key '{0}' was already created with different type '{1}'.",
            data.Key, data.Property.GetType());
        return new SmartProperty<T>(defaultValue);   // belongs to nobody, so that the caller can go on
    }
}
