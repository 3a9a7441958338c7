namespace Trelvane.Data;

/// <summary>
/// Keeps every value that outlives the program. Ask for a property by its key, then read, write and watch it; it is
/// saved when the game pauses or ends, and whenever somebody asks for it.
/// </summary>
[ServiceTypeKey("servicesFacade/servicesConfig/dataServiceType", "Trelvane.Data.DataService")]
[ServiceInitializationConfiguration(FailCoreInitializationOnServiceInitializationFail = true)]
public interface IDataService : IAsyncCoreService
{
    /// <summary>A container is ready. Like all events of containers, it carries the container's key.</summary>
    event Action<string>? ContainerInitializationSucceeded;
    event Action<string>? ContainerInitializationFailed;
    event Action<string>? WillSaveContainer;
    event Action<string>? SavingContainerSucceeded;
    event Action<string>? SavingContainerFailed;

    /// <summary>A property was created. Like all events of properties, it carries the property's key.</summary>
    event Action<string>? PropertyCreated;
    event Action<string>? PropertyRemoved;
    event Action<string>? WillSaveProperty;
    event Action<string>? SavingPropertySucceeded;
    event Action<string>? SavingPropertyFailed;

    /// <summary>There are two copies of the data, and the game must choose.</summary>
    event Action<IDataConflict>? DataConflict;

    /// <summary>Reports conflicts container by container, for games whose players have one profile.</summary>
    event DataConflictDelegate? DataConflictLegacy;

    /// <summary>What the container has stored cannot be read. It will not be saved, so that nothing is lost.</summary>
    event Action<string>? DataFormatError;

    /// <summary>A save failed, for the reason in the text.</summary>
    event Action<string>? DataSaveError;

    string? CurrentProfileKey { get; }
    string? DefaultContainerKey { get; }
    string? DefaultLocalContainerKey { get; }
    string? DefaultCloudContainerKey { get; }
    string? InternalContainerKey { get; }

    bool IsContainerInitialized(string? containerKey);

    bool IsContainerInitializing(string? containerKey);

    /// <summary>Whether the container is stored where it should be.</summary>
    bool IsContainerAvailable(string? containerKey);

    bool HasContainer(string? containerKey);

    /// <summary>False only when the container has data that cannot be read.</summary>
    bool IsDataFormatCorrect(string? containerKey);

    /// <summary>The storage behind the container; none before the container was first initialised.</summary>
    IDataProvider? GetDataProvider(string containerKey);

    void InitializeDataContainer(string containerKey, Action<bool>? callback = null);

    void DeinitializeDataContainer(string containerKey, Action<bool>? callback = null);

    /// <summary>
    /// The one property of that key. The default value counts only at the first call, and without a container it is the
    /// default one. A second string names the container: write "defaultValue:" before a default text.
    /// </summary>
    SmartProperty<T> GetProperty<T>(string key);

    SmartProperty<T> GetProperty<T>(string key, string? containerKey);

    SmartProperty<T> GetProperty<T>(string key, T defaultValue);

    SmartProperty<T> GetProperty<T>(string key, T defaultValue, string? containerKey);

    /// <summary>A property that is not saved.</summary>
    SmartProperty<T> GetTemporaryProperty<T>(string key, T defaultValue = default!);

    void SetPropertyValue<T>(string key, T value, string containerKey);

    /// <summary>Whether somebody asked for the property, or it was loaded.</summary>
    bool ContainsPropertyKey(string key);

    Type? GetPropertyType(string key);

    Type? GetPropertyValueType(string key);

    /// <summary>Forgets the property until the next start; what is stored of it stays.</summary>
    bool RemoveProperty(string key);

    void DeleteProperty(string key, Action<bool>? callback = null);

    /// <summary>Deletes all of them, or none when one is unknown.</summary>
    void DeleteProperties(IReadOnlyCollection<string> keys, Action<bool>? callback = null);

    void CanSave(string containerKey, Action<string, bool> callback);

    void SaveAll(Action<bool>? callback = null);

    /// <summary>Saves all containers before it returns.</summary>
    void SaveAllImmediately(Action<bool>? callback = null);

    void Save(string containerKey, Action<string, bool>? callback = null);

    void SaveImmediately(string containerKey, Action<string, bool>? callback = null);

    void SaveProperty(string propertyKey, Action<string, bool>? callback = null);

    void SavePropertyImmediately(string propertyKey, Action<string, bool>? callback = null);

    /// <summary>Deletes everything that is stored, and forgets the properties.</summary>
    void ClearAll(Action<bool>? callback = null);

    void Clear(string containerKey, Action<bool>? callback = null);

    /// <summary>Deletes everything and ends the program, so that the next start is a first one.</summary>
    void ClearAllAndQuit();

    /// <summary>Deletes what the container holds and ends the program.</summary>
    void ClearAndQuit(string containerKey);

    /// <summary>Deletes everything and starts the framework again.</summary>
    void ClearAllAndReinitialize(Action<bool>? callback = null);

    void ClearAndReinitialize(string containerKey, Action<bool>? callback = null);

    void SwitchProfile(string profileKey);

    void GetProfileState(string profileKey, Action<bool, ProfileState> callback);

    void GetProfileState(string profileKey, string containerKey, Action<bool, ProfileState> callback);

    void GetProfilesStates(Action<bool, IReadOnlyList<ProfileState>> callback);

    void ClearProfileData(string profileKey, Action<bool>? callback = null);

    void ClearProfileData(string profileKey, string containerKey, Action<bool>? callback = null);

    IReadOnlyList<string> GetProfilesKeys();

    IProfile? GetProfile(string profileKey);

    IReadOnlyList<IProfile> GetProfiles();
}
