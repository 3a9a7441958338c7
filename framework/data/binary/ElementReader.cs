/*
 * Parses the stream in one forward pass into elements, which BinarySerializer then hands to
 * ObjectBuilder. The static Read makes one reader per input; its constructor takes in the table of
 * names and then that of types, and the elements after them point into both by index. The private
 * Read handles an element's head and passes containers to ReadGraph, which reads shape, then
 * content, and comes back to Read for each child. They all advance the same stream, so each number
 * must be consumed in the order of the format, even where its value is not needed.
 */
using System.Runtime.Serialization;

namespace Trelvane.Serialization;

/// <summary>
/// Reads the stream into elements. It may come from another player: only known types that fit their place are let in,
/// and no count is believed before the bytes for it are there.
/// </summary>
internal sealed class ElementReader
{
    private const int SmallestElement = 3;   // its code, name and type
    /// <summary>
    /// Both limits hold only where IsForOwnData is false.
    /// </summary>
    private const int LongestMessage = 128 * 1024, MostTypesInMessage = 64;

    // An array without items needs no bytes, however long its other sides are.
    private const int LongestSideOfEmptyArray = 1024;

    private readonly BinaryReader stream;
    private readonly StoredTypes known;
    private readonly string[] names;
    private readonly string[] typeNames;
    /// <summary>
    /// Runs parallel to typeNames and is filled by TypeAt; null means not resolved yet, or not
    /// resolvable.
    /// </summary>
    private readonly Type?[] types;
    /// <summary>
    /// ReadGraph enters each element with an id here, ReadReference looks it up, and the caller
    /// gets the same table along with the root.
    /// </summary>
    private readonly Dictionary<int, GraphElement> shared = [];
    private int depth;

    private ElementReader(BinaryReader stream, StoredTypes known)
    {
        this.stream = stream;
        this.known = known;
        names = ReadHeader();
        typeNames = ReadHeader();
        if (!known.IsForOwnData && typeNames.Length > MostTypesInMessage)
            throw new SerializationException($"The message names {typeNames.Length} types.");
        types = new Type?[typeNames.Length];
    }

    /// <summary>Gives the root element, and those that others refer to by their ids.</summary>
    public static (Element Root, IReadOnlyDictionary<int, GraphElement> Shared) Read(
        byte[] bytes, Type expected, StoredTypes known)
    {
        if (!known.IsForOwnData && bytes.Length > LongestMessage)
            throw new SerializationException($"The message is {bytes.Length} bytes long.");
        using var stream = new BinaryReader(new MemoryStream(bytes));
        var reader = new ElementReader(stream, known);
        return (reader.Read(expected), reader.shared);
    }

    private string[] ReadHeader()
    {
        // An entry takes at least the byte of its flag. A cleared flag gives an empty text, which
        // for a type means that the place in the graph tells it.
        var texts = new string[stream.ReadCount(bytesEach: 1)];
        for (var i = 0; i < texts.Length; i++)
            texts[i] = stream.ReadBoolean() ? stream.ReadString() : "";
        return texts;
    }

    private Element Read(Type? expected, StoredMembers? owner = null)
    {
        var code = (ElementCode)stream.ReadByte();
        var name = names[stream.ReadNumber()];
        // A member's place is the field of that name in its owner. If there is none, own data can
        // still be read as long as the element names its type.
        if (owner is not null) expected = owner.Find(name)?.FieldType;
        if (expected is null && !known.IsForOwnData)
            throw new SerializationException($"The message has no place for the member '{name}'.");
        // Null elements and references carry a type index too, though nothing uses it. Returning
        // before it is read would shift all that follows.
        var typeIndex = stream.ReadNumber();
        if (code == ElementCode.Null) return new NullElement(name);
        if (code == ElementCode.Reference) return ReadReference(name, expected);

        // Only an empty type name falls back to the expected type. A name that resolves to null
        // ends in the exception below.
        var type = typeNames[typeIndex].Length == 0 ? expected : TypeAt(typeIndex);
        if (type is null)
            throw new SerializationException($"Unable to resolve type of member '{name}'. It is possible that it was "
                + "removed. Removing members will break backwards compatibility with old data.");
        CheckFit(name, type, expected);
        if (code == ElementCode.Simple) return ReadSimple(name, type);

        // Counts the containers open at this moment, not those read so far: an object in a list in
        // an object makes 3, and its neighbours in that list go no deeper. The 101st level throws.
        if (++depth > Element.DeepestNesting) throw new SerializationException("The data is nested too deeply.");
        var element = ReadGraph(code, name, type);
        depth--;
        return element;
    }

    private ReferenceElement ReadReference(string name, Type? expected)
    {
        // References only point back, but a container still being read is found as well, so an
        // object can hold itself. The target was checked for its own place, hence the second check
        // for this one.
        if (!shared.TryGetValue(stream.ReadNumber(), out var target))
            throw new SerializationException($"The member '{name}' refers to an unknown object.");
        CheckFit(name, target.Type!, expected);
        return new ReferenceElement(name, target.Id);
    }

    private Element ReadSimple(string name, Type type)
    {
        if (!stream.ReadBoolean()) return new NullElement(name);
        try
        {
            // An int? is read as an int, while the element keeps the nullable type.
            var value = SimpleValues.Read(stream, Nullable.GetUnderlyingType(type) ?? type, known);
            return new SimpleElement(name, type, value);
        }
        catch (Exception exception) when (exception is not SerializationException)
        {
            throw new SerializationException($"Invalid type: {type}. See details in the inner exception.", exception);
        }
    }

    private GraphElement ReadGraph(ElementCode code, string name, Type type)
    {
        // Shared kinds have their id right after the head. Reference lies in the same range of
        // codes, but Read has dealt with it before.
        var id = code >= ElementCode.SharedObject ? ReadId(name) : 0;
        GraphElement element = code switch
        {
            ElementCode.Object or ElementCode.SharedObject => new ObjectElement(name, type),
            ElementCode.Collection or ElementCode.SharedCollection => ReadCollectionShape(name, type),
            ElementCode.Dictionary or ElementCode.SharedDictionary => ReadDictionaryShape(name, type),
            ElementCode.Array or ElementCode.SharedArray => ReadArrayShape(name, type),
            ElementCode.MultiArray or ElementCode.SharedMultiArray => ReadMultiArrayShape(name, type),
            _ => throw new SerializationException($"There is no element of kind {code}."),
        };
        if (id != 0) shared.Add(element.Id = id, element);   // before its content, which may refer to it
        // Arrays have no members in the stream; lists and maps have theirs before the items.
        if (element is ArrayElement array) ReadItems(array);
        else ReadContent(element, type);
        return element;
    }

    // Objects are numbered from 1. Freely chosen ids could all collide in the table of shared objects.
    private int ReadId(string name) =>
        stream.ReadNumber() is var id && (known.IsForOwnData || (id > 0 && id <= stream.BaseStream.Length))
            ? id
            : throw new SerializationException($"The member '{name}' has the id {id}, which no object can have.");

    private void ReadContent(GraphElement element, Type type)
    {
        // The null passed for each member is replaced in Read by the type of its field.
        var members = StoredMembers.Of(type);
        for (var left = stream.ReadCount(SmallestElement); left > 0; left--)
            element.Members.Add(Read(null, members));
        if (element is CollectionElement list)
            for (var left = stream.ReadCount(SmallestElement); left > 0; left--)
                list.Items.Add(Read(list.ItemType));
        else if (element is DictionaryElement map)
            for (var left = stream.ReadCount(2 * SmallestElement); left > 0; left--)
                map.Entries.Add((Read(map.KeyType), Read(map.ValueType)));
    }

    private CollectionElement ReadCollectionShape(string name, Type type)
    {
        var held = ObjectCapture.ArgumentsOf(type, typeof(ICollection<>))?[0];
        if (held is null && !known.IsForOwnData)   // its items could be of any type
            throw new SerializationException($"The member '{name}' is a {type}, which is no list.");
        // The stream may narrow the item type: a list of object that names string takes only
        // strings. With neither a named nor a declared type, each item has to name its own.
        var itemType = TypeAt(stream.ReadNumber()) ?? held;
        if (itemType is not null) CheckFit(name, itemType, held);
        return new CollectionElement(name, type, itemType);
    }

    private DictionaryElement ReadDictionaryShape(string name, Type type) =>
        ObjectCapture.ArgumentsOf(type, typeof(IDictionary<,>)) is [var key, var value]
            ? new DictionaryElement(name, type, ReadPartType(name, key), ReadPartType(name, value))
            : throw new SerializationException($"The member '{name}' is a {type}, which is no map.");

    private ArrayElement ReadArrayShape(string name, Type type)
    {
        var itemType = ReadItemType(name, type);
        var lowerBound = ReadLowerBound(name);
        return new ArrayElement(name, type, itemType, [stream.ReadCount(SmallestElement)], [lowerBound]);
    }

    private ArrayElement ReadMultiArrayShape(string name, Type type)
    {
        var itemType = ReadItemType(name, type);
        // Each dimension takes a length and a lower bound, so at least two bytes.
        var lengths = new int[stream.ReadCount(bytesEach: 2)];
        var lowerBounds = new int[lengths.Length];
        for (var i = 0; i < lengths.Length; i++)
            (lengths[i], lowerBounds[i]) = (stream.ReadNumber(), ReadLowerBound(name));
        var count = stream.ReadCount(SmallestElement);
        // The product is a double because an int would wrap: 65536 by 65536 gives 0 and would
        // match an empty array. Negative lengths go first, since -2 by -3 would pass for 6 items.
        if (lengths.Any(length => length < 0) || lengths.Aggregate(1.0, (product, length) => product * length) != count)
            throw new SerializationException($"The array '{name}' has not as many items as it has places.");
        // With no items, 0 by 1000 passes and 0 by 5000 does not.
        if (lengths.Any(length => length > Math.Max(count, LongestSideOfEmptyArray)))
            throw new SerializationException($"The array '{name}' is too long for an empty one.");
        return new ArrayElement(name, type, itemType, lengths, lowerBounds);
    }

    private void ReadItems(ArrayElement array)
    {
        // Cannot overflow for several dimensions, as ReadMultiArrayShape found the product equal
        // to the count.
        var count = array.Lengths.Aggregate(1, (product, length) => product * length);
        for (var i = 0; i < count; i++)
        {
            if (array.Lengths.Length > 1)   // they come in order, so where each belongs is known
                for (var left = stream.ReadCount(bytesEach: 1); left > 0; left--) stream.ReadNumber();
            array.Items.Add(Read(array.ItemType));
        }
    }

    private int ReadLowerBound(string name) => stream.ReadNumber() is var bound && (bound == 0 || known.IsForOwnData)
        ? bound
        : throw new SerializationException($"The array '{name}' does not begin at 0.");

    private Type ReadItemType(string name, Type array) => ReadPartType(name, array.GetElementType()
        ?? throw new SerializationException($"The member '{name}' is a {array}, which is no array."));

    /// <summary>The type of a container's items, keys or values, which it must be able to hold.</summary>
    private Type ReadPartType(string name, Type held)
    {
        // Unlike in ReadCollectionShape, an unresolved type throws here and does not fall back to
        // the declared one.
        var index = stream.ReadNumber();
        var type = TypeAt(index) ?? throw new SerializationException($"The type '{typeNames[index]}' is unknown.");
        CheckFit(name, type, held);
        return type;
    }

    // Only on use: the runtime never unloads a type that it has put together.
    private Type? TypeAt(int index) => types[index] ??= known.ConvertToType(typeNames[index]);

    /// <summary>
    /// Only own data gets here without an expected type, and then nothing is checked.
    /// </summary>
    private static void CheckFit(string name, Type type, Type? expected)
    {
        if (expected is not null && !type.IsAssignableTo(expected))
            throw new SerializationException($"The member '{name}' is a {type} where a {expected} is expected.");
    }
}
