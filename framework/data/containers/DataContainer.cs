/*
 * Turns property records into text in the configured format and back, while a provider moves that
 * text to and from storage. Create builds both from the type names in the definition, and hands
 * one formatter to provider and container, which pass the text to each other through it.
 * Subclasses decide how records are split into texts and use Serialize and TryDeserialize for the
 * conversion. Unreadable text comes back as null, whereas Serialize throws, so a subclass has to
 * catch that and report it to its callback. When the provider finds differing copies, the
 * container wraps them in containers and raises DataConflict.
 */
using System.Globalization;
using Trelvane.Data.Configuration;
using Trelvane.Serialization;
using Trelvane.Serialization.Json;
using Trelvane.Utility;

namespace Trelvane.Data;

/// <summary>Turns properties into text for its storage, and back.</summary>
public abstract class DataContainer : IReadonlyDataContainer
{
    protected const string ProviderSaveError = "Save failed becase of provider error.";

    private readonly DataContainerDefinition definition;

    /// <summary>
    /// The handler keeps this container reachable for as long as the provider lives.
    /// </summary>
    protected DataContainer(IDataProvider provider, DataContainerDefinition definition)
    {
        Provider = provider;
        this.definition = definition;
        provider.DataUpdateConflict += ReportConflict;
    }

    /// <summary>There is a second copy of the data, and it differs.</summary>
    public event Action<ContainersConflict>? DataConflict;

    public IDataProvider Provider { get; }

    public bool SerializeOnThread { get; set; }

    public bool IsInitialized => Provider.IsInitialized;

    public bool HasProfiles => definition.enableProfileSupport;

    /// <summary>
    /// Logs what cannot be read and keeps a copy of it, so that nothing is lost when it is written over.
    /// </summary>
    public bool KeepsUnreadableText { get; set; } = true;

    protected SerializationFormat Format => definition.serializationFormat;

    /// <summary>None when the configuration names no usable provider or formatter.</summary>
    public static DataContainer? Create(
        DataContainerDefinition definition, string dataIdentifier, string profileIdentifier)
    {
        if (ReflectionUtility.CreateInstance(definition.providerTypeName) is not IDataProvider provider)
        {
            Exceptions.Throw(new TypeLoadException($"Could not load provider type '{definition.providerTypeName}'. "
                + "Check configuration of Data Containers in Data Config to fix the issue."));
            return null;
        }
        provider.DataIdentifier = dataIdentifier;
        // Without profile support the caller's profile is ignored, so the data is the same
        // whichever profile is asked for.
        provider.ProfileIdentifier = definition.enableProfileSupport ? profileIdentifier : "";
        return Create(definition, provider);
    }

    public void Initialize(Action<bool> callback) => Provider.Initialize(callback);

    public T GetPropertyValue<T>(string key, T defaultValue = default!)
    {
        // The cast is exact for value types: a stored int read as long throws
        // InvalidCastException. The default is only for a key that cannot be loaded.
        if (TryLoad(key) is { } data) return (T)data.Property.Value!;
        Log.ErrorFormat("Property not found: {0}", key);
        return defaultValue;
    }

    /// <summary>Loads what is stored. False when some of it cannot be read.</summary>
    public abstract bool TryLoadAll(out Dictionary<string, PropertyData> properties);

    public abstract PropertyData? TryLoad(string key);

    /// <summary>Stores these properties and nothing else. Reports the error, if any.</summary>
    public abstract void SaveAll(
        Dictionary<string, PropertyData> properties, bool forceSynchronous, Action<string?> callback);

    /// <summary>Stores these properties and leaves the others as they are stored.</summary>
    public abstract void SaveProperties(
        IReadOnlyCollection<PropertyData> properties, bool forceSynchronous, Action<string?> callback);

    /// <summary>
    /// Deletes all of the keys, or none when one of them is not stored. At once: if the program ended meanwhile, its
    /// last save would bring them back.
    /// </summary>
    public abstract void DeleteProperties(IReadOnlyCollection<string> keys, Action<bool> callback);

    public abstract void DeleteAll(Action<bool> callback);

    /// <summary>Whether the text may be made on another thread.</summary>
    protected bool MayUseThread(bool forceSynchronous)
    {
        // A save that has to finish before it returns cannot wait for another thread. Testing this
        // first also spares it the JSON warning below.
        if (!SerializeOnThread || forceSynchronous) return false;
        if (Format == SerializationFormat.Json)
            Log.Warning("Serialization on thread is not supported by JSON serializer.");
        return Format == SerializationFormat.Binary;
    }

    /// <summary>
    /// An unknown format throws here, which the saving methods of the subclasses catch and report
    /// as a failed save.
    /// </summary>
    protected string Serialize(object data) => Format switch
    {
        SerializationFormat.Binary => BinarySerializer.SerializeToString(data),
        SerializationFormat.Json => Json.SerializeToString(data),
        _ => throw new ArgumentOutOfRangeException($"There is no format {Format}."),
    };

    /// <summary>
    /// T has to be PropertyData or a dictionary of them by key, because IsWhole rejects any other
    /// type.
    /// </summary>
    protected T? TryDeserialize<T>(string text) where T : class
    {
        // Having no text is not an error: null comes back without a log entry or a dump.
        if (text.Length == 0) return null;
        try
        {
            var read = Format == SerializationFormat.Json
                ? Json.DeserializeFromString<T>(text)
                : BinarySerializer.Deserialize<T>(text);
            // Thrown inside the try on purpose of the shared catch: text that parses but lacks a
            // value is logged, dumped and answered with null just like text that does not parse.
            return IsWhole(read) ? read : throw new InvalidDataException("A stored record has no value.");
        }
        catch (Exception exception)
        {
            if (KeepsUnreadableText)
            {
                Log.Error(exception);
                Dump(text);
            }
            return null;
        }
    }

    internal static DataContainer? Create(DataContainerDefinition definition, IDataProvider provider)
    {
        // The interface of the formatter picks the container: one text for everything, or one text
        // per property.
        switch (ReflectionUtility.CreateInstance(definition.formatterTypeName))
        {
            case IStringContainerFormatter formatter:
                provider.Formatter = formatter;
                return new StringSerializedDataContainer(provider, formatter, definition);
            case IDictionaryContainerFormatter formatter:
                provider.Formatter = formatter;
                return new DictionaryDataContainer(provider, formatter, definition);
            default:
                Log.ErrorFormat("Invalid formatter type. '{0}' is no formatter for data containers.",
                    definition.formatterTypeName);
                return null;
        }
    }

    /// <summary>
    /// Null counts as broken and an empty dictionary as whole. One record without a Property
    /// rejects its entire dictionary, so a partly read set is not passed on as complete.
    /// </summary>
    private static bool IsWhole(object? read) => read is Dictionary<string, PropertyData> records
        ? records.Values.All(IsWhole)
        : read is PropertyData { Property: not null };

    private void Dump(string text)
    {
        // Hyphens stand where a time usually has colons, which Windows does not allow in file
        // names.
        var time = DeviceClock.LocalNow.ToString("yyyy-MM-ddTHH-mm-ss", CultureInfo.InvariantCulture);
        var path = Path.Combine(Profile.Folder, "DataContainerDump", $"{GetType().Name}_{time}.txt");
        try
        {
            // A dump that fails for lack of space or rights is only logged, so that TryDeserialize
            // can still answer with null.
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
            Log.ErrorFormat("Saved invalid data dump at '{0}'", path);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.ErrorFormat("Unable to save data dump. Exception:\n{0}", exception);
        }
    }

    private void ReportConflict(ProvidersConflict conflict)
    {
        // Without a listener, no containers are created for the copies.
        if (DataConflict is not { } report) return;
        Dictionary<string, ConflictingDataContainers> profiles = [];
        // The provider in use keeps this container and what it has loaded; other providers get new
        // containers, which are not initialized here. A profile for which either container cannot
        // be made is left out, and the rest are still reported.
        foreach (var (profile, (current, alternative)) in conflict.Profiles)
            if ((current == Provider ? this : Create(definition, current)) is { } currentContainer
                && Create(definition, alternative) is { } alternativeContainer)
                profiles.Add(profile, new ConflictingDataContainers(currentContainer, alternativeContainer));
        report(new ContainersConflict(profiles, conflict.Choices));
    }
}
