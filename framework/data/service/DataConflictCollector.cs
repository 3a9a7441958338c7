namespace Trelvane.Data;

/// <summary>
/// Waits until no container looks for a second copy any more, and then asks about all that were found together.
/// </summary>
internal sealed class DataConflictCollector(Profiles profiles)
{
    private readonly Semaphore dataConflictCheck = new();
    private readonly HashSet<string> keysToInitialize = [];
    private DataConflict? pending;

    public event Action<IDataConflict>? Found;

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
        var uninitialized = conflict.DataContainersConflicts.Where(entry => keysToInitialize.Contains(entry.Key))
            .SelectMany(entry => ((DataContainerConflict)entry.Value).Uninitialized).ToList();
        Steps.InTurn(uninitialized, (container, answer) => container.Initialize(answer), succeeded =>
        {
            if (!succeeded)
            {
                Log.Error("Failed to initialize container during conflict resolution.");
                conflict.ConflictResolutionFailed();
            }
            Found?.Invoke(conflict);
        });
    }
}
