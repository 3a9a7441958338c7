using System.Collections;
using System.Runtime.Serialization;
using Trelvane.Serialization.Json;

namespace Trelvane;

/// <summary>Brings an object that is in use up to date with its patched configuration.</summary>
internal static class LiveUpdate
{
    /// <param name="node">The object that others hold.</param>
    /// <param name="tree">What it is made from, patched already.</param>
    /// <param name="patch">Says which fields to touch; the program may have changed others.</param>
    public static void Apply(object node, PropertyTree tree, PropertyTree patch)
    {
        if (JsonDeserializer.DeserializeFromPropertyTree(node.GetType(), tree) is not { } fresh) return;
        TakeOver(node, fresh, patch);
    }

    private static void TakeOver(object node, object fresh, PropertyTree patch)
    {
        if (node is IExternalUpdateController { WantsExternalUpdates: false }) return;
        var fields = JsonFields.Of(node.GetType());
        foreach (var key in patch.Properties.Keys.Concat(patch.PropertyTrees.Keys))
        {
            if (fields.Find(key) is not { } field)
            {
                Log.ErrorFormat("Could not find field `{0}` for object of type <{1}>", key, node.GetType().FullName);
                continue;
            }
            var (held, next) = (field.GetValue(node), field.GetValue(fresh));
            var isSameKind = held is not null && held.GetType() == next?.GetType();
            if (isSameKind && held is IList { IsFixedSize: false } list)
                Refill(list, (IList)next!);
            else if (isSameKind && held is IDictionary map)
                Refill(map, (IDictionary)next!);
            else if (isSameKind && patch.PropertyTrees.TryGetValue(key, out var below)
                && held is not (ValueType or Array or ICustomJsonSerialization))
                TakeOver(held!, next!, below);
            else
                field.SetValue(node, next);
        }
        (node as IDeserializationCallback)?.OnDeserialization(null);
        (node as IExternalUpdateNotifier)?.UpdatedExternally();
    }

    private static void Refill(IList held, IList next)
    {
        held.Clear();
        foreach (var element in next)
            held.Add(element);
    }

    private static void Refill(IDictionary held, IDictionary next)
    {
        held.Clear();
        foreach (DictionaryEntry entry in next)
            held.Add(entry.Key, entry.Value);
    }
}
