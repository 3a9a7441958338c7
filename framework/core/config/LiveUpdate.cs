using System.Collections;
using System.Globalization;
using Trelvane.Serialization.Json;
using Trelvane.Utility;

namespace Trelvane;

/// <summary>
/// Brings an object that is in use up to date with its patched configuration. Only what the patch names is touched, and
/// in place: others hold its lists and their elements, and the program may have changed the rest.
/// </summary>
/// <param name="tree">What the object is made from, patched already.</param>
/// <param name="patch">The same level of the patch.</param>
internal sealed class LiveUpdate(PropertyTree tree, PropertyTree patch)
{
    // A mistyped index must not take all memory.
    private const int WidestGap = 1000;

    private IEnumerable<string> Keys => patch.Properties.Keys.Concat(patch.PropertyTrees.Keys);

    public static void Apply(object node, PropertyTree tree, PropertyTree patch)
    {
        // A value that fits no field fails here, before the node is touched.
        if (JsonDeserializer.DeserializeFromPropertyTree(node.GetType(), tree) is { } fresh)
            new LiveUpdate(tree, patch).Update(node, fresh);
    }

    /// <summary>The place in a list that a key names; -1 for any other key.</summary>
    public static int IndexOf(string key) =>
        int.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out var index) ? index : -1;

    private void Update(object held, object fresh)
    {
        if (held is IExternalUpdateController { WantsExternalUpdates: false }) return;
        var type = held.GetType();
        if (held is Array array) UpdateArray(array, ReflectionUtility.GetArrayTypeElementType(type));
        else if (ReflectionUtility.IsListOrArray(type))
            UpdateList((IList)held, ReflectionUtility.GetArrayTypeElementType(type));
        else if (ReflectionUtility.IsDictionary(type)) UpdateMap((IDictionary)held, type.GetGenericArguments());
        else UpdateFields(held, fresh);
        (held as IExternalUpdateNotifier)?.UpdatedExternally();
    }

    private void UpdateArray(Array array, Type elementType)
    {
        if (Keys.Any(key => Has(key) && IndexOf(key) >= array.Length))
            Log.Error("Dynamic expansion of arrays is not supported through reflection. Array will not be updated!");
        else
            UpdateElements(array, elementType);
    }

    private void UpdateList(IList list, Type elementType)
    {
        var count = tree.Properties.Keys.Concat(tree.PropertyTrees.Keys).Select(IndexOf).DefaultIfEmpty(-1).Max() + 1L;
        if (count > list.Count + WidestGap) throw new ArgumentException($"A list cannot grow to {count} elements.");
        while (list.Count < count) list.Add(ReflectionUtility.GetDefaultValue(elementType));
        if (HasTakenAway(list))
            while (list.Count > count) list.RemoveAt(list.Count - 1);
        UpdateElements(list, elementType);
    }

    private void UpdateElements(IList list, Type elementType)
    {
        foreach (var key in Keys.Where(Has))
        {
            var index = IndexOf(key);
            if (index < 0) throw new ArgumentException($"'{key}' is no place in a list.");
            list[index] = Updated(key, list[index], Read(key, elementType));
        }
    }

    private void UpdateMap(IDictionary map, Type[] types)
    {
        foreach (var key in Keys)
        {
            var entry = JsonDeserializer.ReadKey(types[0], key);
            if (Has(key)) map[entry] = Updated(key, map[entry], Read(key, types[1]));
            else map.Remove(entry);
        }
    }

    private void UpdateFields(object held, object fresh)
    {
        var fields = JsonFields.Of(held.GetType());
        foreach (var key in Keys)
            if (fields.Find(key) is { } field)
                field.SetValue(held, Updated(key, field.GetValue(held), field.GetValue(fresh)));
            else if (key != JsonSerializer.EncodedTypeKey)
                Log.ErrorFormat("Could not find field `{0}` for object of type <{1}>", key, held.GetType().FullName);
    }

    /// <summary>The held value brought up to date, or the fresh one where that cannot be done in place.</summary>
    private object? Updated(string key, object? held, object? fresh)
    {
        if (held is null or ValueType or ICustomJsonSerialization or PropertyTree or Array { Rank: > 1 }
            || held.GetType() != fresh?.GetType()
            || !tree.PropertyTrees.TryGetValue(key, out var own)
            || !patch.PropertyTrees.TryGetValue(key, out var below)) return fresh;
        var inner = new LiveUpdate(own, below);
        if (held is Array array && inner.HasTakenAway(array)) return fresh;
        inner.Update(held, fresh);
        return held;
    }

    private object? Read(string key, Type type) => tree.PropertyTrees.TryGetValue(key, out var nested)
        ? JsonDeserializer.DeserializeFromPropertyTree(type, nested)
        : JsonDeserializer.Convert(type, tree.Properties[key], key);

    private bool HasTakenAway(IList list) =>
        Keys.Any(key => !Has(key) && IndexOf(key) is >= 0 and var index && index < list.Count);

    // A null in the patch has taken its key out of the tree.
    private bool Has(string key) => tree.Properties.ContainsKey(key) || tree.PropertyTrees.ContainsKey(key);
}
