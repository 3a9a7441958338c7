namespace Trelvane.Data;

/// <summary>The container in use, and one over another copy of its data.</summary>
public sealed record ConflictingDataContainers(DataContainer CurrentDataContainer,
    DataContainer AlternativeDataContainer);

/// <summary>A container has two copies of its data, for one or more profiles by their identifiers.</summary>
public sealed record ContainersConflict(
    IReadOnlyDictionary<string, ConflictingDataContainers> Profiles, ConflictChoices Choices);
