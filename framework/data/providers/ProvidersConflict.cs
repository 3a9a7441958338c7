namespace Trelvane.Data;

/// <summary>The copy of the data in use, and another one that differs.</summary>
public sealed record ConflictingDataProviders(IDataProvider CurrentDataProvider, IDataProvider AlternativeDataProvider);

/// <summary>What can be done about two copies. Each may be called once.</summary>
public sealed record ConflictChoices(Action UseCurrentData, Action UseAlternativeData, Action ConflictResolutionFailed);

/// <summary>A storage found two copies of its data, for one or more profiles by their identifiers.</summary>
public sealed record ProvidersConflict(
    IReadOnlyDictionary<string, ConflictingDataProviders> Profiles, ConflictChoices Choices);
