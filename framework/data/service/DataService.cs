using Trelvane.Data.Configuration;
using Trelvane.FilteredLoggerConfigurator;
using Trelvane.Motor;
using Trelvane.Serialization;
using Trelvane.Utility;

namespace Trelvane.Data;

/// <inheritdoc cref="IDataService"/>
[FormerlyKnownAs("Trelvane.Data.Data")]
[RequiredServices(typeof(IFrameBehaviourHostService))]
[InitializeAfterServices(typeof(ILoggerConfiguratorService))]
public sealed class DataService : AsyncCoreService, IDataService
{
    private const string CurrentProfileIdentifierPropertyKey = "dataServiceCurrentProfileId";

    private readonly Properties properties = new();
    private readonly Dictionary<string, DataContainerController> controllers = [];
    private readonly Profiles profiles = new();
    private readonly ProfileStates profileStates;
    private readonly DataSaving saving;
    private readonly DataRemoval removal;
    private readonly DataConflictCollector conflicts;
    private readonly ContainerSwitch containerSwitch;
    private DataConfigNode node = new();
    private string loadedProfile = "";

    public DataService()
    {
        profileStates = new ProfileStates(profiles, controllers);
        containerSwitch = new ContainerSwitch(controllers, () => IsInitialized);
        removal = new DataRemoval(properties, controllers, () => node);
        conflicts = new DataConflictCollector(profiles, () => CurrentProfileKey);
        properties.PropertyCreated += data => PropertyCreated?.Invoke(data.Key);
        properties.PropertyRemoved += data => PropertyRemoved?.Invoke(data.Key);
        saving = new DataSaving(properties, controllers, () => IsInitialized);
        saving.WillSaveContainer += key => WillSaveContainer?.Invoke(key);
        saving.SavingContainerSucceeded += key => SavingContainerSucceeded?.Invoke(key);
        saving.SavingContainerFailed += key => SavingContainerFailed?.Invoke(key);
        saving.WillSaveProperty += key => WillSaveProperty?.Invoke(key);
        saving.SavingPropertySucceeded += key => SavingPropertySucceeded?.Invoke(key);
        saving.SavingPropertyFailed += key => SavingPropertyFailed?.Invoke(key);
        saving.DataSaveError += error => DataSaveError?.Invoke(error);
    }

    public event Action<string>? ContainerInitializationSucceeded;
    public event Action<string>? ContainerInitializationFailed;
    public event Action<string>? WillSaveContainer;
    public event Action<string>? SavingContainerSucceeded;
    public event Action<string>? SavingContainerFailed;
    public event Action<string>? PropertyCreated;
    public event Action<string>? PropertyRemoved;
    public event Action<string>? WillSaveProperty;
    public event Action<string>? SavingPropertySucceeded;
    public event Action<string>? SavingPropertyFailed;
    public event Action<string>? DataFormatError;
    public event Action<string>? DataSaveError;

    public event Action<IDataConflict>? DataConflict
    {
        add => conflicts.DataConflict += value;
        remove => conflicts.DataConflict -= value;
    }

    public event DataConflictDelegate? DataConflictLegacy
    {
        add => conflicts.DataConflictLegacy += value;
        remove => conflicts.DataConflictLegacy -= value;
    }

    public string? DefaultContainerKey => node.defaultDataContainerKey;

    public string? DefaultLocalContainerKey => node.defaultLocalDataContainerKey;

    public string? DefaultCloudContainerKey => node.defaultCloudDataContainerKey;

    public string? InternalContainerKey => node.internalDataContainer?.key;

    public string? CurrentProfileKey => profiles.GetProfileByIdentifier(CurrentProfileIdentifier)?.Key;

    /// <summary>The profile that the containers use from the next start of the framework on.</summary>
    public string CurrentProfileIdentifier
    {
        get => CurrentProfile.Value;
        set
        {
            CurrentProfile.Value = value;
            SaveProperty(CurrentProfileIdentifierPropertyKey);
        }
    }

    // Asked for anew each time, since clearing everything forgets the property.
    private SmartProperty<string> CurrentProfile =>
        properties.GetProperty(CurrentProfileIdentifierPropertyKey, "", InternalContainerKey);

    public bool IsContainerInitialized(string? containerKey) => Find(containerKey)?.IsInitialized == true;

    public bool IsContainerInitializing(string? containerKey) => Find(containerKey)?.IsInitializing == true;

    public bool IsContainerAvailable(string? containerKey) => Find(containerKey)?.IsFallbackProvider == false;

    public bool HasContainer(string? containerKey) => properties.GetDataContainerConfig(containerKey) is not null;

    public bool IsDataFormatCorrect(string? containerKey) => Find(containerKey)?.IsDataCorrupted != true;

    public IDataProvider? GetDataProvider(string containerKey) => Find(containerKey)?.DataProvider;

    public void InitializeDataContainer(string containerKey, Action<bool>? callback = null) =>
        containerSwitch.Initialize(containerKey, callback);

    public void DeinitializeDataContainer(string containerKey, Action<bool>? callback = null) =>
        containerSwitch.Deinitialize(containerKey, callback);

    public SmartProperty<T> GetProperty<T>(string key) => properties.GetProperty<T>(key);

    public SmartProperty<T> GetProperty<T>(string key, string? containerKey) =>
        properties.GetProperty<T>(key, containerKey: containerKey);

    public SmartProperty<T> GetProperty<T>(string key, T defaultValue) => properties.GetProperty(key, defaultValue);

    public SmartProperty<T> GetProperty<T>(string key, T defaultValue, string? containerKey) =>
        properties.GetProperty(key, defaultValue, containerKey);

    public SmartProperty<T> GetTemporaryProperty<T>(string key, T defaultValue = default!) =>
        properties.GetTemporaryProperty(key, defaultValue);

    public void SetPropertyValue<T>(string key, T value, string containerKey) =>
        GetProperty<T>(key, containerKey).Value = value;

    public bool ContainsPropertyKey(string key) => properties.ContainsPropertyKey(key);

    public Type? GetPropertyType(string key) => properties.GetPropertyData(key)?.Property.GetType();

    public Type? GetPropertyValueType(string key) => GetPropertyType(key)?.GenericTypeArguments[0];

    public bool RemoveProperty(string key) => properties.RemoveProperty(key);

    public void DeleteProperty(string key, Action<bool>? callback = null) => removal.DeleteProperty(key, callback);

    public void DeleteProperties(IReadOnlyCollection<string> keys, Action<bool>? callback = null) =>
        removal.DeleteProperties(keys, callback);

    public void CanSave(string containerKey, Action<string, bool> callback)
    {
        if (!IsInitialized)
            Log.WarningFormat("Cannot save data of data container '{0}' until all data containers are initialized",
                containerKey);
        if (IsInitialized && Find(containerKey) is { } controller)
            controller.CanSave(canSave => callback(containerKey, canSave));
        else
            callback(containerKey, false);
    }

    public void SaveAll(Action<bool>? callback = null) => saving.SaveAll(immediate: false, callback);

    public void SaveAllImmediately(Action<bool>? callback = null) => saving.SaveAll(immediate: true, callback);

    public void Save(string containerKey, Action<string, bool>? callback = null) =>
        saving.SaveContainer(containerKey, immediate: false, callback);

    public void SaveImmediately(string containerKey, Action<string, bool>? callback = null) =>
        saving.SaveContainer(containerKey, immediate: true, callback);

    public void SaveProperty(string propertyKey, Action<string, bool>? callback = null) =>
        saving.SaveProperty(propertyKey, immediate: false, callback);

    public void SavePropertyImmediately(string propertyKey, Action<string, bool>? callback = null) =>
        saving.SaveProperty(propertyKey, immediate: true, callback);

    public void ClearAll(Action<bool>? callback = null) => removal.ClearAll(callback);

    public void Clear(string containerKey, Action<bool>? callback = null) => removal.Clear(containerKey, callback);

    public void ClearAllAndQuit() => removal.ClearAllAndQuit();

    public void ClearAndQuit(string containerKey) => removal.ClearAndQuit(containerKey);

    public void ClearAllAndReinitialize(Action<bool>? callback = null) => removal.ClearAllAndReinitialize(callback);

    public void ClearAndReinitialize(string containerKey, Action<bool>? callback = null) =>
        removal.ClearAndReinitialize(containerKey, callback);

    public void SwitchProfile(string profileKey)
    {
        if (profiles.GetProfile(profileKey) is not { } profile)
        {
            Log.WarningFormat("Profile does not exist '{0}'", profileKey);
        }
        else if (CurrentProfileKey == profileKey)
        {
            Log.WarningFormat("Profile already set to '{0}'", profileKey);
        }
        else
        {
            SaveAllImmediately();
            CurrentProfileIdentifier = profile.UniqueIdentifier;
            if (node.reinitializeCoreOnProfileSwitch) DataRemoval.Restart();
        }
    }

    public void GetProfileState(string profileKey, Action<bool, ProfileState> callback) =>
        profileStates.GetState(profileKey, callback);

    public void GetProfileState(string profileKey, string containerKey, Action<bool, ProfileState> callback) =>
        profileStates.GetState(profileKey, containerKey, callback);

    public void GetProfilesStates(Action<bool, IReadOnlyList<ProfileState>> callback) =>
        profileStates.GetStates(callback);

    public void ClearProfileData(
        string profileKey, Action<bool>? callback = null) => profileStates.Clear(profileKey, callback);

    public void ClearProfileData(string profileKey, string containerKey, Action<bool>? callback = null) =>
        profileStates.Clear(profileKey, containerKey, callback);

    public IReadOnlyList<string> GetProfilesKeys() => profiles.GetProfilesKeys();

    public IProfile? GetProfile(string profileKey) => profiles.GetProfile(profileKey);

    public IReadOnlyList<IProfile> GetProfiles() => profiles.GetProfiles();

    protected override void Initialize(Action<bool> finished)
    {
        node = Core.Config.GetDeserializedPropertyTree<DataConfigNode>(DataConfigNode.ConfigKey);
        node.UpdatedExternally += UpdateControllers;
        foreach (var former in node.formerTypeNameDefinitions ?? []) AddFormerTypeName(former);
        properties.Initialize(node);
        profiles.Initialize(node.profiles);

        // The internal container says which profile the others belong to.
        if (node.internalDataContainer is { } internalContainer) CreateController(internalContainer, "");
        var profile = profiles.GetProfileByIdentifier(CurrentProfileIdentifier)?.UniqueIdentifier ?? "";
        if (profile != loadedProfile) ForgetProperties();
        loadedProfile = profile;
        foreach (var container in node.GetAllDataContainers())
            if (container != node.internalDataContainer)
                CreateController(container, profile);
        finished(true);
    }

    protected override void Deinitialize(Action finished)
    {
        node.UpdatedExternally -= UpdateControllers;
        // At once: when the program ends, there is no later frame in which a save could finish.
        if (node.saveAllDataOnDeinitialization) SaveAllImmediately(_ => Stop());
        else Stop();

        void Stop()
        {
            foreach (var controller in controllers.Values) controller.Deinitialize();
            finished();
        }
    }

    private void CreateController(DataContainerConfiguration container, string profile)
    {
        var controller = new DataContainerController(
            container, properties, profile, Core.FrameBehaviourHost, () => saving.SaveMoved(immediate: true, null));
        controllers[controller.Key] = controller;
        controller.InitializationSucceeded += _ => ContainerInitializationSucceeded?.Invoke(controller.Key);
        controller.InitializationFailed += _ => ContainerInitializationFailed?.Invoke(controller.Key);
        controller.DataFormatError += _ => DataFormatError?.Invoke(controller.Key);
        conflicts.Follow(controller, container.initializeConflictingContainers);
        if (container.initializeAutomatically) controller.Initialize();
    }

    private void UpdateControllers()
    {
        foreach (var container in node.PatchedContainers) Find(container.key)?.Follow(container.savingMode);
    }

    // Values of one profile must not show up in another.
    private void ForgetProperties()
    {
        foreach (var data in properties.PropertyData.Values.ToArray())
            if (data.CurrentDataContainerKey is { } container && container != InternalContainerKey)
                properties.RemoveProperty(data.Key);
    }

    private static void AddFormerTypeName(FormerTypeNameDefinition definition)
    {
        if (ReflectionUtility.GetTypeIncludingFormerNames(definition.typeName) is { } type)
        {
            ReflectionUtility.AddFormerTypeName(type, definition.formerTypeName);
            StoredTypes.Saved.AddFormerName(type, definition.formerTypeName);
        }
        else
        {
            Log.WarningFormat("Data Service unable to load type '{0}' from former type name definition. "
                + "Check 'Data Config Node'.", definition.typeName);
        }
    }

    private DataContainerController? Find(string? containerKey) =>
        containerKey is null ? null : controllers.GetValueOrDefault(containerKey);
}
