namespace Trelvane.Data;

/// <summary>The storage behind one container: texts by key.</summary>
public interface IDataProvider
{
    /// <summary>All data changed from outside.</summary>
    event Action? DataUpdated;

    /// <summary>The data of this property changed from outside.</summary>
    event Action<string>? PropertyDataUpdated;

    event Action? WillCheckDataConflict;
    event Action? DataConflictChecked;

    /// <summary>There is a second copy of the data, and it differs.</summary>
    event Action<ProvidersConflict>? DataUpdateConflict;

    bool IsInitialized { get; }
    bool IsAvailable { get; }

    /// <summary>What stands between the container and this storage.</summary>
    IDictionaryProviderFormatter Formatter { get; set; }

    /// <summary>Tells the containers of one storage apart.</summary>
    string DataIdentifier { get; set; }

    /// <summary>Tells the players' profiles apart; empty without profiles.</summary>
    string ProfileIdentifier { get; set; }

    void Initialize(Action<bool> callback);

    void Deinitialize();

    /// <summary>Calls back with whether the check succeeded, and whether the profile has no data.</summary>
    void IsProfileEmpty(string profileIdentifier, Action<bool, bool> callback);

    void DeleteProfileData(string profileIdentifier, Action<bool> callback);

    void LoadAll();

    void Load(string key);

    void CanSave(Action<bool> callback);

    /// <summary>Stores all that the formatter holds, and nothing else.</summary>
    /// <param name="forceSynchronous">Has stored it when the call returns; otherwise the game may go on.</param>
    /// <param name="callback">Hears on the main thread whether it is safe.</param>
    void SaveAll(bool forceSynchronous, Action<bool> callback);

    void SaveProperties(IReadOnlyCollection<string> keys, bool forceSynchronous, Action<bool> callback);

    void DeleteAll(Action<bool> callback);
}
