/*
 * Connects the live properties with one container through its whole life. Initialize creates the
 * container, loads it through the loader and, on success, attaches the save triggers. Requests to
 * save go either straight to SaveContainer and SaveProperties or first through the batcher, which
 * calls the same two methods later; both ask ReasonNotToSave before they touch storage. A failed
 * load sets IsDataCorrupted, which also turns IsInitialized false and blocks saving and deleting
 * of single properties, while DeleteAllProperties still works. Reloads asked for by the provider
 * take the same path and can mark the container as well.
 */
using Trelvane.Data.Configuration;
using Trelvane.Motor;

namespace Trelvane.Data;

/// <summary>
/// Looks after one container: creates and loads it, and saves it on request and when its mode says so. A container that
/// could not be read is never written over.
/// </summary>
public sealed class DataContainerController
{
    private readonly DataContainerConfiguration configuration;
    private readonly Properties properties;
    private readonly ContainerLoader loader;
    private readonly SaveTriggers triggers;
    private readonly SaveRequestBatcher saveBatcher;

    private DataContainer? dataContainer;
    /// <summary>
    /// May differ from the configured mode: Follow can change it before initialization, and
    /// FinishInitialization then attaches the newer one.
    /// </summary>
    private SavingMode currentSavingMode;

    public DataContainerController(DataContainerConfiguration configuration, Properties properties,
        string profileIdentifier, IFrameBehaviourHostService host, Action saveMovedProperties)
    {
        this.configuration = configuration;
        this.properties = properties;
        currentSavingMode = configuration.savingMode;
        loader = new ContainerLoader(configuration, properties, profileIdentifier);
        // Triggers and batcher receive this controller before its constructor has ended, so their
        // own construction must only store it.
        triggers = new SaveTriggers(this, properties, host, saveMovedProperties);
        saveBatcher = new SaveRequestBatcher(this, host, configuration.saveBatchingDuration);
    }

    public event Action<DataContainerController>? InitializationSucceeded;
    public event Action<DataContainerController>? InitializationFailed;

    /// <summary>What is stored cannot be read.</summary>
    public event Action<DataContainerController>? DataFormatError;

    public event Action<DataContainerController, ContainersConflict>? DataConflict;
    public event Action? WillCheckDataConflict;
    public event Action? DataConflictChecked;

    public string Key => configuration.key ?? "";

    public IDataProvider? DataProvider => dataContainer?.Provider;

    public bool IsInitializing { get; private set; }

    /// <summary>
    /// Unreadable data makes this false even though the provider itself is initialized.
    /// </summary>
    public bool IsInitialized => dataContainer?.IsInitialized == true && !IsDataCorrupted;

    /// <summary>Whether the stored data could not be read; true until the game starts again.</summary>
    public bool IsDataCorrupted { get; private set; }

    /// <summary>The configured storage is not there, and the default one stands in for it.</summary>
    public bool IsFallbackProvider { get; private set; }

    public bool Owns(PropertyData data) => data.CurrentDataContainerKey == Key;

    public void Initialize(Action<bool>? callback = null)
    {
        // False here means that this call started nothing; it does not say that the container is
        // unusable.
        if (IsInitializing || IsInitialized)
        {
            callback?.Invoke(false);
            return;
        }
        Log.InfoFormat("Initialize Data Container Controller for Data Container '{0}'", Key);
        IsInitializing = true;
        // Another attempt after a failure reuses the container, so that CreateContainer does not
        // subscribe its handlers a second time.
        dataContainer ??= CreateContainer();
        // Load stands before succeeded so that it runs in either case: unreadable data is marked
        // as corrupted even when the provider reports failure.
        if (dataContainer is null) FinishInitialization(false, callback);
        else dataContainer.Initialize(succeeded => FinishInitialization(Load() && succeeded, callback));
    }

    public void Deinitialize()
    {
        // Open batched requests are not written here. A caller that needs them stored has to save
        // with immediate set beforehand, while the provider is still initialized.
        if (IsInitializing || !IsInitialized) return;
        triggers.Detach();
        saveBatcher.Deinitialize();
        dataContainer!.Provider.DataUpdated -= Reload;
        dataContainer.Provider.PropertyDataUpdated -= Reload;
        dataContainer.Provider.Deinitialize();
    }

    /// <summary>Changes the saving mode.</summary>
    public void Follow(SavingMode savingMode)
    {
        if (savingMode == currentSavingMode) return;
        currentSavingMode = savingMode;
        // Before initialization only the mode is remembered, because there are no loaded
        // properties to watch yet.
        if (IsInitialized) triggers.Attach(savingMode);
    }

    public void IsProfileEmpty(string profileIdentifier, Action<bool, bool> callback)
    {
        // Without profile support, or before the container exists, no provider is asked and the
        // answer comes at once.
        if (dataContainer is { HasProfiles: true })
        {
            dataContainer.Provider.IsProfileEmpty(profileIdentifier, callback);
            return;
        }
        Log.InfoFormat("Is Profile Empty Profile support disabled for container '{0}'.", Key);
        callback(true, true);
    }

    public void ClearProfileData(string profileIdentifier, Action<bool> callback)
    {
        // Where there are no profiles there is nothing to delete, and that counts as success.
        if (dataContainer is { HasProfiles: true })
            dataContainer.Provider.DeleteProfileData(profileIdentifier, callback);
        else
            callback(true);
    }

    /// <summary>
    /// Only the provider is asked. The state of this controller is judged by ReasonNotToSave when a
    /// save is really made.
    /// </summary>
    public void CanSave(Action<bool> callback)
    {
        if (dataContainer is null) callback(false);
        else dataContainer.Provider.CanSave(callback);
    }

    /// <summary>Saves the whole container. Reports the error, if any.</summary>
    public void FilterAndSaveProperties(bool immediate, Action<string?> callback)
    {
        // With batching, immediate also flushes the requests that are already waiting; without it,
        // the flag only makes this one save synchronous.
        if (configuration.enableSaveBatching) saveBatcher.SaveContainer(immediate, callback);
        else SaveContainer(immediate, callback);
    }

    public void SaveProperty(PropertyData data, bool immediate, Action<string?> callback)
    {
        if (configuration.enableSaveBatching)
        {
            saveBatcher.SaveProperty(data, immediate, callback);
            return;
        }
        Log.InfoFormat("Saving property '{0}' from data container '{1}'", data.Key, Key);
        SaveProperties([data], immediate, callback);
    }

    public void SaveContainer(bool forceSynchronous, Action<string?> callback)
    {
        Log.InfoFormat("Saving data container '{0}'", Key);
        // Properties owned by another container are left out, and SaveAll stores nothing but what
        // it is given. A property that moved from here to another container therefore disappears
        // from this storage with the next full save.
        if (ReasonNotToSave() is { } reason) callback(reason);
        else dataContainer!.SaveAll(
            properties.PropertyData.Values.Where(Owns).ToDictionary(data => data.Key), forceSynchronous, callback);
    }

    /// <summary>
    /// Ownership is not checked here, so callers must pass only records that belong to this
    /// container.
    /// </summary>
    public void SaveProperties(
        IReadOnlyCollection<PropertyData> records, bool forceSynchronous, Action<string?> callback)
    {
        if (ReasonNotToSave() is { } reason) callback(reason);
        else dataContainer!.SaveProperties(records, forceSynchronous, callback);
    }

    public void DeleteProperties(IReadOnlyCollection<string> keys, Action<bool> callback)
    {
        // ReasonNotToSave would refuse this case too, but its message speaks of saving; this one
        // names the keys that were to be deleted.
        if (loader.IsSettingProperties)
        {
            Log.WarningFormat("Deleting property '{0}' is not possible while properties are being set up.",
                string.Join(", ", keys));
            callback(false);
        }
        else if (ReasonNotToSave() is null) dataContainer!.DeleteProperties(keys, callback);
        else callback(false);
    }

    /// <summary>Deletes everything, also what cannot be read.</summary>
    public void DeleteAllProperties(Action<bool> callback)
    {
        if (loader.IsSettingProperties)
            Log.Warning("Deleting properties is not possible while properties are being set up.");
        // ReasonNotToSave is left out deliberately, as it would refuse corrupted data, and this is
        // the way to get rid of it. IsDataCorrupted stays set afterwards, so saving remains
        // blocked.
        if (dataContainer is null || loader.IsSettingProperties)
        {
            callback(false);
            return;
        }
        // The copy is needed because RemoveProperty changes the collection that is being walked
        // through.
        foreach (var data in properties.PropertyData.Values.Where(Owns).ToArray())
        {
            Log.InfoFormat("Remove property '{0}' of container '{1}'.", data.Key, Key);
            properties.RemoveProperty(data.Key);
        }
        loader.DeleteOlderData();
        dataContainer.DeleteAll(callback);
    }

    private DataContainer? CreateContainer()
    {
        if (configuration.CurrentDataContainerDefinition is not { } definition)
        {
            Log.ErrorFormat("The data container '{0}' has no definition of how it is stored.", Key);
            return null;
        }
        var container = loader.Create(definition);
        // Only an unavailable provider leads to the default storage. If no container could be made
        // at all, the comparison with false does not hold and null is returned below.
        if (container?.Provider.IsAvailable == false)
        {
            Log.ErrorFormat("Data provider '{0}' is unavailable. Data dataContainerKey '{1}' will use default data "
                + "dataContainerKey", definition.providerTypeName, Key);
            IsFallbackProvider = true;
            container = loader.Create(DataContainerDefinition.CreateDefault());
        }
        if (container is null) return null;
        container.SerializeOnThread = configuration.serializeOnThread;
        // Handlers are added after the choice of storage, so they sit on the container that is
        // really used and not on a rejected one.
        container.DataConflict += conflict => DataConflict?.Invoke(this, conflict);
        container.Provider.WillCheckDataConflict += () => WillCheckDataConflict?.Invoke();
        container.Provider.DataConflictChecked += () => DataConflictChecked?.Invoke();
        return container;
    }

    private void FinishInitialization(bool succeeded, Action<bool>? callback)
    {
        // Cleared before the events and the callback, so that their handlers see a finished
        // initialization and may call back into this controller.
        IsInitializing = false;
        if (succeeded)
        {
            // Added only after success, so a container that failed to load does not react to
            // updates from its provider.
            dataContainer!.Provider.DataUpdated += Reload;
            dataContainer.Provider.PropertyDataUpdated += Reload;
            triggers.Attach(currentSavingMode);   // after the load, or loaded values would not be watched
        }
        Log.InfoFormat("Data container controller '{0}' initialization {1}", Key, succeeded ? "succeeded" : "failed");
        (succeeded ? InitializationSucceeded : InitializationFailed)?.Invoke(this);
        callback?.Invoke(succeeded);
    }

    /// <summary>
    /// ReportCorruption runs only when the load failed and returns false itself, so the result is
    /// that of the loader.
    /// </summary>
    private bool Load() => loader.Load(dataContainer!) || ReportCorruption($"data from container '{Key}'");

    private void Reload()
    {
        if (!loader.Load(dataContainer!)) ReportCorruption($"data from container '{Key}' on data update");
    }

    /// <summary>
    /// Reads the one named property again, yet a failure marks the whole container as corrupted.
    /// </summary>
    private void Reload(string key)
    {
        if (!loader.Load(dataContainer!, key)) ReportCorruption($"data of property '{key}' from container '{Key}'");
    }

    private bool ReportCorruption(string what)
    {
        // Set before the event is raised, so that a handler already finds saving blocked and can
        // decide to call DeleteAllProperties.
        IsDataCorrupted = true;
        Log.ErrorFormat("Unable to load {0}. Marking container as corrupted.", what);
        DataFormatError?.Invoke(this);
        return false;
    }

    /// <summary>
    /// Returns null when saving is allowed, which also proves that dataContainer exists. Corruption
    /// is tested first because it makes IsInitialized false as well, and the message would
    /// otherwise blame a missing initialization.
    /// </summary>
    private string? ReasonNotToSave()
    {
        var reason = IsDataCorrupted ? $"Trying to save properties of data container '{Key}'. "
                + "Saving is not possible after data has been corrupted."
            : !IsInitialized ? $"Trying to save data container '{Key}' before it is initialized."
            : loader.IsSettingProperties ? $"Trying to save properties of data container '{Key}'. "
                + "Saving is not possible while properties are being set up."
            : null;
        if (IsDataCorrupted) Log.Error(reason);
        else if (reason is not null) Log.Warning(reason);
        return reason;
    }
}
