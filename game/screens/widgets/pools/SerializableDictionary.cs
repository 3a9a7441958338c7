namespace SerializableDictionaries;

/// <summary>A dictionary that can be stored as two lists, one of its keys and one of its values.</summary>
public class SerializableDictionary<K, V> : Dictionary<K, V?>, IFilled where K : notnull
{
    public List<K> _keys = [];
    public List<V?> _values = [];

    /// <summary>Fills the lists, before they are stored.</summary>
    public void OnBeforeSerialize() => (_keys, _values) = ([.. Keys], [.. Values]);

    /// <summary>
    /// Takes over the lists that were read. A key without a value gets the default one; a repeated key goes to the
    /// default key, and is dropped where that is taken or missing.
    /// </summary>
    public void OnAfterDeserialize()
    {
        Clear();
        while (_values.Count < _keys.Count) _values.Add(default);
        foreach (var (key, value) in _keys.Zip(_values))
            if (!TryAdd(key, value) && default(K) is { } spare) TryAdd(spare, value);
    }

    void IFilled.OnFilled(IReadOnlySet<string> given) => OnAfterDeserialize();
}

public sealed class IntFloatDictionary : SerializableDictionary<int, float>;

public sealed class IntSpriteDictionary : SerializableDictionary<int, Picture>;

public sealed class StringsDictionary : SerializableDictionary<string, string>;
