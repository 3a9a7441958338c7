/*
 * Carries texts between the formatter and the preferences, with a stored list of keys telling
 * which entries belong to this container. Loading reads the list and hands the texts to the
 * formatter; saving takes them from the formatter, writes them and then the list, and calls back
 * once the preferences are saved. The list is read at its first use and then kept in allKeys, so
 * the data and profile identifiers must be set before that.
 */
namespace Trelvane.Data;

/// <summary>
/// Keeps data in the player's preferences. With profiles, each key begins with the profile's identifier. A list of the
/// keys stands beside the data, since the preferences hold other things too.
/// </summary>
public class PlayerPrefsDataProvider : IDataProvider
{
    private const string ProfileStringSeparator = "#";
    /// <summary>
    /// Write joins the keys with it and ReadKeys splits them, so keys must not contain it: `a;b`
    /// would come back as two.
    /// </summary>
    private const char MetaSeparator = ';';

    /// <summary>
    /// Null means not read yet; an empty list means that nothing is stored.
    /// </summary>
    private List<string>? allKeys;

    // Nothing but the game writes to the preferences, so there is never anything to tell.
    event Action? IDataProvider.DataUpdated { add { } remove { } }
    event Action<string>? IDataProvider.PropertyDataUpdated { add { } remove { } }
    event Action? IDataProvider.WillCheckDataConflict { add { } remove { } }
    event Action? IDataProvider.DataConflictChecked { add { } remove { } }
    event Action<ProvidersConflict>? IDataProvider.DataUpdateConflict { add { } remove { } }

    public bool IsInitialized { get; private set; }

    public bool IsAvailable => true;

    public IDictionaryProviderFormatter Formatter { get; set; } = new DictionaryContainerFormatter();

    public string DataIdentifier { get; set; } = "";

    public string ProfileIdentifier { get; set; } = "";

    private List<string> AllKeys => allKeys ??= ReadKeys(ProfileIdentifier);

    public void Initialize(Action<bool> callback)
    {
        Log.InfoFormat("Initialize Dictionary Data Provider with identifier '{0}' and profile '{1}'",
            DataIdentifier, ProfileIdentifier);
        IsInitialized = true;
        callback(true);
    }

    public void Deinitialize() => IsInitialized = false;

    /// <summary>
    /// Reads the list of the profile asked about, and leaves the cached one of the current profile
    /// alone.
    /// </summary>
    public void IsProfileEmpty(string profileIdentifier, Action<bool, bool> callback) =>
        callback(true, ReadKeys(profileIdentifier).Count == 0);

    public void DeleteProfileData(string profileIdentifier, Action<bool> callback)
    {
        // The values go before the list, as only the list tells which they are.
        foreach (var key in ReadKeys(profileIdentifier)) Preferences.Delete(StoredKey(profileIdentifier, key));
        Preferences.Delete(KeyListOf(profileIdentifier));
        // Makes the next use read the list again.
        allKeys = null;
        callback(Preferences.Save());
    }

    public void LoadAll() => Formatter.SetAllData(AllKeys.ToDictionary(key => key, Read));

    public void Load(string key) => Formatter.SetData(key, Read(key));

    public void CanSave(Action<bool> callback) => callback(true);

    /// <summary>
    /// Entries that the formatter no longer has are deleted, which needs the old list, so it is
    /// replaced only afterwards. With `a` and `b` listed and `b` and `c` in the formatter, `a` is
    /// deleted and the list becomes `b`, `c`.
    /// </summary>
    public void SaveAll(bool forceSynchronous, Action<bool> callback)
    {
        var data = Formatter.GetAllData();
        foreach (var key in AllKeys.Where(key => !data.ContainsKey(key)))
            Preferences.Delete(StoredKey(ProfileIdentifier, key));
        allKeys = [.. data.Keys];
        Write(data.Keys, forceSynchronous, callback);
    }

    public void SaveProperties(IReadOnlyCollection<string> keys, bool forceSynchronous, Action<bool> callback)
    {
        // Except drops known keys and repeats, so the list stays free of duplicates, on which
        // ToDictionary in LoadAll would throw. ToList finishes the comparison before the list
        // grows.
        AllKeys.AddRange(keys.Except(AllKeys).ToList());
        Write(keys, forceSynchronous, callback);
    }

    public void DeleteAll(Action<bool> callback)
    {
        Formatter.SetAllData(new Dictionary<string, string>());   // or a later save would bring it back
        SaveAll(forceSynchronous: true, callback);
    }

    /// <summary>Where values are read from.</summary>
    protected virtual string GetString(string key) => Preferences.GetText(key);

    /// <summary>
    /// Every key must be in the formatter, or the lookup throws. All entries are set before the
    /// first await, thus before the caller goes on; only the saving may finish later. When forced,
    /// the callback too has run by the time the call returns.
    /// </summary>
    private async void Write(IEnumerable<string> keys, bool forceSynchronous, Action<bool> callback)
    {
        var data = Formatter.GetAllData();
        foreach (var key in keys) Preferences.Set(StoredKey(ProfileIdentifier, key), data[key]);
        if (AllKeys.Count == 0) Preferences.Delete(KeyListOf(ProfileIdentifier));
        else Preferences.Set(KeyListOf(ProfileIdentifier), string.Join(MetaSeparator, AllKeys));
        callback(forceSynchronous ? Preferences.Save() : await Preferences.SaveAsync());
    }

    private string Read(string key) => GetString(StoredKey(ProfileIdentifier, key));

    /// <summary>
    /// Splitting an empty text would give one empty key, so it is turned into an empty list
    /// instead.
    /// </summary>
    private List<string> ReadKeys(string profileIdentifier) =>
        GetString(KeyListOf(profileIdentifier)) is { Length: > 0 } keys ? [.. keys.Split(MetaSeparator)] : [];

    /// <summary>
    /// For the profile `p1` and the data identifier `main` this is `p1#dict_formatter_meta_main`;
    /// without a profile the part up to `#` is missing.
    /// </summary>
    private string KeyListOf(string profileIdentifier) =>
        StoredKey(profileIdentifier, $"dict_formatter_meta_{DataIdentifier}");

    private static string StoredKey(string profileIdentifier, string key) =>
        profileIdentifier.Length == 0 ? key : profileIdentifier + ProfileStringSeparator + key;
}
