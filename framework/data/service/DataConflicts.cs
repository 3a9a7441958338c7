namespace Trelvane.Data;

/// <summary>Shows both copies of one container, and takes the choice between them.</summary>
public delegate void DataConflictDelegate(string containerKey, IReadonlyDataContainer current,
    IReadonlyDataContainer alternative, Action useCurrentData, Action useAlternativeData);

/// <summary>Two copies of one container's data, of which the first choice made is final.</summary>
public interface IDataContainerConflict
{
    bool IsResolved { get; }

    void UseCurrentData();

    void UseAlternativeData();

    void ConflictResolutionFailed();

    /// <summary>A view of the data in use; without a profile, that of a game that has no profiles.</summary>
    IReadonlyDataContainer? GetCurrentReadOnlyDataContainer(string? profileKey = null);

    IReadonlyDataContainer? GetAlternativeReadOnlyDataContainer(string? profileKey = null);

    bool ProfileConflictExists(string? profileKey);
}

/// <summary>All containers that have two copies of their data, to be decided one by one or together.</summary>
public interface IDataConflict
{
    bool IsResolved { get; }

    IReadOnlyDictionary<string, IDataContainerConflict> DataContainersConflicts { get; }

    void UseCurrentData();

    void UseAlternativeData();

    void ConflictResolutionFailed();

    /// <summary>A view of the data in use; null when the container has only one copy.</summary>
    IReadonlyDataContainer? GetCurrentReadOnlyDataContainer(string containerKey, string? profileKey = null);

    IReadonlyDataContainer? GetAlternativeReadOnlyDataContainer(string containerKey, string? profileKey = null);
}

/// <inheritdoc cref="IDataContainerConflict"/>
internal sealed class DataContainerConflict(Profiles profiles, ContainersConflict conflict) : IDataContainerConflict
{
    public bool IsResolved { get; private set; }

    public IEnumerable<DataContainer> Uninitialized => conflict.Profiles.Values
        .SelectMany(copies => new[] { copies.AlternativeDataContainer, copies.CurrentDataContainer })
        .Where(container => !container.IsInitialized);

    public void UseCurrentData() => Resolve(conflict.Choices.UseCurrentData);

    public void UseAlternativeData() => Resolve(conflict.Choices.UseAlternativeData);

    public void ConflictResolutionFailed() => Resolve(conflict.Choices.ConflictResolutionFailed);

    public IReadonlyDataContainer? GetCurrentReadOnlyDataContainer(string? profileKey = null) =>
        Find(profileKey)?.CurrentDataContainer;

    public IReadonlyDataContainer? GetAlternativeReadOnlyDataContainer(string? profileKey = null) =>
        Find(profileKey)?.AlternativeDataContainer;

    public bool ProfileConflictExists(string? profileKey) => Find(profileKey) is not null;

    private void Resolve(Action choice)
    {
        if (IsResolved) return;
        IsResolved = true;
        choice();
    }

    private ConflictingDataContainers? Find(string? profileKey)
    {
        if (profileKey is null) return conflict.Profiles.GetValueOrDefault("");
        if (profiles.GetProfile(profileKey) is { } profile)
            return conflict.Profiles.GetValueOrDefault(profile.UniqueIdentifier);
        Log.ErrorFormat("Profile with id '{0}' not found. Unable to get container.", profileKey);
        return null;
    }
}

/// <inheritdoc cref="IDataConflict"/>
internal sealed class DataConflict : IDataConflict
{
    public bool IsResolved => DataContainersConflicts.Values.All(conflict => conflict.IsResolved);

    public Dictionary<string, IDataContainerConflict> DataContainersConflicts { get; } = [];

    IReadOnlyDictionary<string, IDataContainerConflict> IDataConflict.DataContainersConflicts =>
        DataContainersConflicts;

    public void UseCurrentData() => ForEach(conflict => conflict.UseCurrentData());

    public void UseAlternativeData() => ForEach(conflict => conflict.UseAlternativeData());

    public void ConflictResolutionFailed() => ForEach(conflict => conflict.ConflictResolutionFailed());

    public IReadonlyDataContainer? GetCurrentReadOnlyDataContainer(string containerKey, string? profileKey = null) =>
        DataContainersConflicts.GetValueOrDefault(containerKey)?.GetCurrentReadOnlyDataContainer(profileKey);

    public IReadonlyDataContainer? GetAlternativeReadOnlyDataContainer(
        string containerKey, string? profileKey = null) =>
        DataContainersConflicts.GetValueOrDefault(containerKey)?.GetAlternativeReadOnlyDataContainer(profileKey);

    private void ForEach(Action<IDataContainerConflict> choose)
    {
        foreach (var conflict in DataContainersConflicts.Values) choose(conflict);
    }
}
