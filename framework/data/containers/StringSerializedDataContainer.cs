/*
 * Stores all properties in a single text, so changing or deleting one means writing all of them. A
 * cache holds the newest full set; SaveProperties and DeleteProperties copy it, change the copy
 * and hand it to SaveAll. Because serialization may run on another thread, saves can overtake each
 * other, and numbers decide which one may still reach storage.
 */
using Trelvane.Data.Configuration;
using Trelvane.Serialization;

namespace Trelvane.Data;

/// <summary>Keeps one text for all properties together.</summary>
public sealed class StringSerializedDataContainer(
    IDataProvider provider, IStringContainerFormatter formatter, DataContainerDefinition definition)
    : DataContainer(provider, definition)
{
    /// <summary>
    /// Null means not loaded yet or unreadable, while an empty dictionary means that nothing is
    /// stored.
    /// </summary>
    private Dictionary<string, PropertyData>? cache;   // what is stored, or on its way there
    /// <summary>
    /// The number given to the latest save or deletion, and the highest one that has reached the
    /// provider.
    /// </summary>
    private int newestSave, newestStored;

    public override bool TryLoadAll(out Dictionary<string, PropertyData> properties)
    {
        Provider.LoadAll();
        var text = formatter.PullData();
        cache = text.Length == 0 ? [] : TryDeserialize<Dictionary<string, PropertyData>>(text);
        properties = cache ?? [];
        return cache is not null;
    }

    public override PropertyData? TryLoad(string key) => Load()?.GetValueOrDefault(key);

    /// <summary>
    /// The result comes only through the callback, as nothing can be awaited. The dictionary
    /// becomes the cache without being copied, so the caller must not change it afterwards.
    /// </summary>
    public override async void SaveAll(
        Dictionary<string, PropertyData> properties, bool forceSynchronous, Action<string?> callback)
    {
        var number = ++newestSave;
        var previous = cache;
        // Set before serialization, so that a save made meanwhile builds on these values. If A is
        // still on its way when B is saved, the second text holds both.
        cache = properties;
        string text;
        try
        {
            text = MayUseThread(forceSynchronous)
                ? await BinarySerializer.SerializeToStringAsync(properties)
                : Serialize(properties);
        }
        catch (Exception exception)
        {
            // Restores the old set only if no later save has replaced the cache, whose values
            // would otherwise be lost.
            if (cache == properties) cache = previous;
            Log.ErrorFormat("Unable to serialize data. {0}", exception);
            callback(exception.ToString());
            return;
        }
        if (number < newestStored)   // a later save was faster, and holds all that this one does
        {
            callback(null);
            return;
        }
        newestStored = number;
        formatter.PushData(text, Provider.DataIdentifier);
        Provider.SaveAll(forceSynchronous, succeeded => callback(succeeded ? null : ProviderSaveError));
    }

    public override void SaveProperties(
        IReadOnlyCollection<PropertyData> properties, bool forceSynchronous, Action<string?> callback)
    {
        // Refuses to go on, since writing only the given properties would replace the unreadable
        // text.
        if (Load() is not { } stored)
        {
            callback("The stored data cannot be read.");
            return;
        }
        // Works on a copy, so that SaveAll can still return to the old cache if serialization
        // fails.
        var all = new Dictionary<string, PropertyData>(stored);
        foreach (var data in properties) all[data.Key] = data;
        SaveAll(all, forceSynchronous, callback);
    }

    public override void DeleteProperties(IReadOnlyCollection<string> keys, Action<bool> callback)
    {
        var left = new Dictionary<string, PropertyData>(Load() ?? []);
        if (keys.All(left.Remove)) SaveAll(left, forceSynchronous: true, error => callback(error is null));
        else callback(false);
    }

    public override void DeleteAll(Action<bool> callback)
    {
        // If save 3 is still being serialized, the deletion takes number 4, and save 3 then ends
        // without writing.
        newestStored = ++newestSave;   // a save still on its way must not bring anything back
        cache = [];
        Provider.DeleteAll(callback);
    }

    private Dictionary<string, PropertyData>? Load()
    {
        // Unreadable data leaves the cache null, so the next call reads the storage again.
        if (cache is null) TryLoadAll(out _);
        return cache;
    }
}
