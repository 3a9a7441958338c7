/*
 * Stores each property as a text of its own under its key. The formatter holds the current texts:
 * loading lets the provider fill it and then reads from it, and saving puts texts into it before
 * the provider is told to write. All serialization is done on the calling thread and finished
 * before the formatter is changed, so a property that cannot be serialized leaves the held texts
 * as they were.
 */
using Trelvane.Data.Configuration;

namespace Trelvane.Data;

/// <summary>Keeps one text for each property.</summary>
public sealed class DictionaryDataContainer(
    IDataProvider provider, IDictionaryContainerFormatter formatter, DataContainerDefinition definition)
    : DataContainer(provider, definition)
{
    public override bool TryLoadAll(out Dictionary<string, PropertyData> properties)
    {
        Provider.LoadAll();
        properties = [];
        foreach (var (key, text) in formatter.GetAllData())
            if (TryDeserialize<PropertyData>(text) is { } data)
                properties.Add(key, data);
        // Texts that are empty or unreadable were skipped above, so the counts differ. With five
        // texts and one of them broken, four properties are handed out and the result is false.
        return properties.Count == formatter.GetAllData().Count;
    }

    public override PropertyData? TryLoad(string key)
    {
        Provider.Load(key);
        // A missing key becomes an empty text, which TryDeserialize answers with null without
        // logging an error.
        return TryDeserialize<PropertyData>(formatter.GetAllData().GetValueOrDefault(key, ""));
    }

    public override void SaveAll(
        Dictionary<string, PropertyData> properties, bool forceSynchronous, Action<string?> callback)
    {
        if (!TrySerialize(properties.Values, out var texts, out var error))
        {
            callback(error);
            return;
        }
        // Replaces the whole set, so keys that are not among the given properties are gone from
        // storage after the save.
        formatter.SetAllData(texts);
        Provider.SaveAll(forceSynchronous, succeeded => callback(succeeded ? null : ProviderSaveError));
    }

    public override void SaveProperties(
        IReadOnlyCollection<PropertyData> properties, bool forceSynchronous, Action<string?> callback)
    {
        if (!TrySerialize(properties, out var texts, out var error))
        {
            callback(error);
            return;
        }
        // Replaces only these texts. The provider gets just the keys, so the texts must be in the
        // formatter before it is called.
        foreach (var (key, text) in texts) formatter.SetData(key, text);
        Provider.SaveProperties(
            texts.Keys, forceSynchronous, succeeded => callback(succeeded ? null : ProviderSaveError));
    }

    public override void DeleteProperties(IReadOnlyCollection<string> keys, Action<bool> callback)
    {
        // Removal is tried on a copy, because All stops at the first missing key and the texts
        // held by the formatter must then be unchanged. A key listed twice also fails, since its
        // second removal finds nothing.
        var left = new Dictionary<string, string>(formatter.GetAllData());
        if (!keys.All(left.Remove))
        {
            callback(false);
            return;
        }
        formatter.SetAllData(left);
        Provider.SaveAll(forceSynchronous: true, callback);
    }

    public override void DeleteAll(Action<bool> callback) => Provider.DeleteAll(callback);

    /// <summary>
    /// Stops at the first failure; texts is then incomplete and must not be used.
    /// </summary>
    private bool TrySerialize(
        IEnumerable<PropertyData> properties, out Dictionary<string, string> texts, out string? error)
    {
        texts = [];
        error = null;
        foreach (var data in properties)
            try
            {
                // Add inside the try makes two properties with the same key a failed save instead
                // of letting one silently replace the other.
                texts.Add(data.Key, Serialize(data));
            }
            catch (Exception exception)
            {
                Log.Error(exception);
                Log.ErrorFormat("Unable to serialize property '{0}'. Data save will fail.", data.Key);
                error = exception.ToString();
                return false;
            }
        return true;
    }
}
