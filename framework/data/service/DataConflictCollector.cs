namespace Trelvane.Data;

/// <summary>
/// Waits until no container looks for a second copy any more, and then asks about all that were found together.
/// </summary>
internal sealed class DataConflictCollector(Profiles profiles, Func<string?> currentProfileKey)
{
    private readonly Semaphore dataConflictCheck = new();
    private readonly HashSet<string> keysToInitialize = [];
    private DataConflict? pending;

    public event Action<IDataConflict>? DataConflict;

    public event DataConflictDelegate? DataConflictLegacy;

    public void Follow(DataContainerController controller, bool initializesCopies)
    {
        if (initializesCopies) keysToInitialize.Add(controller.Key);
        controller.WillCheckDataConflict += dataConflictCheck.Raise;
        controller.DataConflict += Collect;
        controller.DataConflictChecked += () =>
        {
            dataConflictCheck.Release();
            if (dataConflictCheck.IsUnlocked) Signal();
        };
    }

    private void Collect(DataContainerController controller, ContainersConflict conflict)
    {
        pending ??= new DataConflict();
        pending.DataContainersConflicts[controller.Key] = new DataContainerConflict(profiles, conflict);
    }

    private void Signal()
    {
        if (pending is not { } conflict) return;
        pending = null;
        var uninitialized = FindUninitialized(conflict, keysToInitialize.Contains);
        DataContainerUtility.InitializeContainersSequentially(uninitialized, succeeded =>
        {
            if (!succeeded)
            {
                Log.Error("Failed to initialize container during conflict resolution.");
                conflict.ConflictResolutionFailed();
            }
            if (DataConflictLegacy is { } ask) Signal(conflict, ask);
            DataConflict?.Invoke(conflict);
        });
    }

    private void Signal(DataConflict conflict, DataConflictDelegate ask)
    {
        Log.Info("SignalDataConflictLegacy");
        var profile = currentProfileKey();
        if (conflict.DataContainersConflicts.Values.Any(container => !container.ProfileConflictExists(profile)))
        {
            Log.Error("Unable to resolve conflict. DataConflictLegacy does not support projects with multiple "
                + "profiles. Use DataConflict instead.");
            return;
        }
        var uninitialized = FindUninitialized(conflict, _ => true);
        Log.InfoFormat("SignalDataConflictLegacy initialize '{0}' before signaling DataConflictLegacy.",
            uninitialized.Count);
        DataContainerUtility.InitializeContainersSequentially(uninitialized, succeeded =>
        {
            Log.InfoFormat("SignalDataConflictLegacy initialize result is '{0}'.", succeeded);
            if (!succeeded) conflict.ConflictResolutionFailed();
            foreach (var (key, container) in conflict.DataContainersConflicts)
                ask(key, container.GetCurrentReadOnlyDataContainer(profile)!,
                    container.GetAlternativeReadOnlyDataContainer(profile)!,
                    container.UseCurrentData, container.UseAlternativeData);
        });
    }

    private static List<DataContainer> FindUninitialized(DataConflict conflict, Func<string, bool> isWanted) =>
        [.. conflict.DataContainersConflicts.Where(entry => isWanted(entry.Key))
            .SelectMany(entry => ((DataContainerConflict)entry.Value).Uninitialized)];
}
