/*
 * Walks an object graph by reflection and copies it into elements. Capture handles null, simple
 * values and objects already met, and otherwise lets Begin choose the kind of element and Fill add
 * the content, which calls Capture again. An object met twice is stored once; its later places
 * hold references to its id. The ids, the objects met and the depth belong to one instance, so the
 * static Capture makes a new one for each root.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using System.Runtime.Serialization;
using Trelvane.Utility;

namespace Trelvane.Serialization;

/// <summary>
/// Captures an object graph as elements, so that later changes of the objects do not reach what is written.
/// </summary>
internal sealed class ObjectCapture
{
    private readonly Dictionary<object, GraphElement> met = new(new SameObject());
    private int depth;

    /// <summary>
    /// Nothing is expected of the root, so its type is always named.
    /// </summary>
    public static Element Capture(object root) => new ObjectCapture().Capture("Root", root, null);

    /// <summary>The type arguments with which a container implements a generic interface, if it does.</summary>
    public static Type[]? ArgumentsOf(Type container, Type definition) => container.GetInterfaces()
        .FirstOrDefault(type => type.IsGenericType && type.GetGenericTypeDefinition() == definition)
        ?.GetGenericArguments();

    private Element Capture(string? name, object? value, Type? expected)
    {
        if (value is null) return new NullElement(name);
        // The runtime class of a Type object is not typeof(Type) itself, and SimpleValues.Read
        // compares with typeof(Type).
        var type = value is Type ? typeof(Type) : value.GetType();
        // The type is named only where the holder's declaration does not give it: a List<int> in a
        // field of type object is named, in a field of type List<int> it is not.
        var named = type == expected ? null : type;
        // Comes before the search among the objects met, so strings and byte arrays get no id and
        // are stored again at each place.
        if (SimpleValues.Contains(type)) return new SimpleElement(name, named, value);
        if (met.TryGetValue(value, out var first))
        {
            first.IsShared = true;
            return new ReferenceElement(name, first.Id);
        }
        if (++depth > Element.DeepestNesting)
            throw new SerializationException($"{type} is nested too deeply to be stored.");
        var element = Begin(name, value, named);
        // Ids start at 1, as ObjectBuilder takes 0 for no id. The element is registered before it
        // is filled: an object whose field holds itself gets id 1, and the field becomes a
        // reference to 1 instead of endless recursion.
        element.Id = met.Count + 1;
        met.Add(value, element);
        Fill(element, value);
        depth--;
        return element;
    }

    /// <summary>
    /// Arrays and dictionaries are enumerable as well, so they are tested first. A dictionary
    /// without the generic interface, such as Hashtable, is captured as a collection.
    /// </summary>
    private static GraphElement Begin(string? name, object value, Type? named) => value switch
    {
        Array array => new ArrayElement(name, named, array.GetType().GetElementType()!,
            [.. Enumerable.Range(0, array.Rank).Select(array.GetLength)],
            [.. Enumerable.Range(0, array.Rank).Select(array.GetLowerBound)]),
        IDictionary when ArgumentsOf(value.GetType(), typeof(IDictionary<,>)) is [var key, var item] =>
            new DictionaryElement(name, named, key, item),
        IEnumerable => new CollectionElement(name, named, ArgumentsOf(value.GetType(), typeof(ICollection<>))?[0]),
        _ => new ObjectElement(name, named),
    };

    private void Fill(GraphElement element, object value)
    {
        // Arrays have items only. Other containers go on to their stored fields and then to their
        // entries or items.
        if (element is ArrayElement array)
        {
            foreach (var item in (Array)value)
                array.Items.Add(Capture(null, item, array.ItemType));
            return;
        }
        foreach (var field in StoredMembers.Of(value.GetType()).InOrder)
            element.Members.Add(Capture(field.Name, field.GetValue(value), field.FieldType));
        if (element is DictionaryElement map)
            foreach (DictionaryEntry entry in (IDictionary)value)
                map.Entries.Add((Capture(null, entry.Key, map.KeyType), Capture(null, entry.Value, map.ValueType)));
        else if (element is CollectionElement list)
            foreach (var item in (IEnumerable)value)
                list.Items.Add(Capture(null, item, list.ItemType));
    }

    /// <summary>
    /// Classes are the same by identity, even where they define equality; value records by their fields.
    /// </summary>
    private sealed class SameObject : IEqualityComparer<object>
    {
        public new bool Equals(object? one, object? other)
        {
            if (ReferenceEquals(one, other)) return true;
            if (one is not ValueType || other is null || one.GetType() != other.GetType()) return false;
            // Must be object.Equals: plain Equals would call this method. Fields that are classes
            // are therefore compared by their own equality.
            foreach (var field in ReflectionUtility.GetAllFieldsForType(one.GetType()))
                if (!object.Equals(field.GetValue(one), field.GetValue(other)))
                    return false;
            return true;
        }

        public int GetHashCode([DisallowNull] object value)
        {
            // Follows Equals: identity for classes, even if they override GetHashCode, and the
            // same fields for value types, so that equal values get equal hashes.
            if (value is not ValueType) return RuntimeHelpers.GetHashCode(value);
            var hash = new HashCode();
            foreach (var field in ReflectionUtility.GetAllFieldsForType(value.GetType()))
                hash.Add(field.GetValue(value));
            return hash.ToHashCode();
        }
    }
}
