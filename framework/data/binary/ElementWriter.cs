/*
 * Turns a tree of captured elements into one byte array: a table of names, a table of type names,
 * then the body. The static Write walks the tree first and gathers the body in memory, because the
 * two tables are complete only when the last element has been visited. Each element becomes a
 * code, a name index, a type index, an id if it is shared, and then content that depends on its
 * kind. The tables and the body belong to one instance, so every call makes a new writer.
 */
namespace Trelvane.Serialization;

/// <summary>Writes captured elements as a stream that lists each name and type once, at its head.</summary>
internal sealed class ElementWriter
{
    private readonly StoredTypes types;
    private readonly BinaryWriter body = new(new MemoryStream());
    /// <summary>
    /// Text to index. Entries are only added, so a text's place in the header is also its index in
    /// the body.
    /// </summary>
    private readonly OrderedDictionary<string, int> names = [], typeNames = [];

    private ElementWriter(StoredTypes types) => this.types = types;

    public static byte[] Write(Element root, StoredTypes types)
    {
        var writer = new ElementWriter(types);
        writer.Write(root);
        using var stream = new MemoryStream();
        using var head = new BinaryWriter(stream);
        WriteHeader(head, writer.names);
        WriteHeader(head, writer.typeNames);
        // Writing left the position at the end, and CopyTo starts at the current position, so
        // without this nothing of the body would be copied.
        writer.body.BaseStream.Position = 0;
        writer.body.BaseStream.CopyTo(stream);
        return stream.ToArray();
    }

    /// <summary>
    /// Writes the count, then a flag per text, and the text itself only when it is not empty. For
    /// "Root" and "" that is count 2, true, "Root", false.
    /// </summary>
    private static void WriteHeader(BinaryWriter head, OrderedDictionary<string, int> texts)
    {
        head.WriteNumber(texts.Count);
        foreach (var text in texts.Keys)
        {
            head.Write(text.Length > 0);
            if (text.Length > 0) head.Write(text);
        }
    }

    private void Write(Element element)
    {
        body.Write((byte)CodeOf(element));
        WriteIndex(names, element.Name ?? "");
        WriteType(element.Type);
        // CodeOf looks at the same flag, so the code already tells whether an id follows. Capture
        // must be finished by now, since a later reference can still mark an earlier element as
        // shared.
        if (element is GraphElement { IsShared: true } shared) body.WriteNumber(shared.Id);
        // A null element matches no case: its code, name and type are all there is.
        switch (element)
        {
            case SimpleElement simple:
                body.Write(true);
                SimpleValues.Write(body, simple.Value, types);
                break;
            case ReferenceElement reference:
                body.WriteNumber(reference.Id);
                break;
            case ObjectElement complex:
                WriteAll(complex.Members);
                break;
            case CollectionElement list:
                // The item type can be null, when the collection implements no ICollection<T>; it
                // is then written as the empty text.
                WriteType(list.ItemType);
                WriteAll(list.Members);
                WriteAll(list.Items);
                break;
            case DictionaryElement map:
                WriteMap(map);
                break;
            case ArrayElement array:
                WriteArray(array);
                break;
        }
    }

    private void WriteMap(DictionaryElement map)
    {
        WriteType(map.KeyType);
        WriteType(map.ValueType);
        WriteAll(map.Members);
        // Counts pairs, not elements: 2 entries are followed by 4 elements, key and value in turn.
        body.WriteNumber(map.Entries.Count);
        foreach (var (key, value) in map.Entries)
        {
            Write(key);
            Write(value);
        }
    }

    private void WriteArray(ArrayElement array)
    {
        WriteType(array.ItemType);
        // With one dimension the length is not written by itself, as the item count gives it. An
        // int[3] becomes lower bound 0, count 3 and the items.
        if (array.Lengths.Length == 1)
        {
            body.WriteNumber(array.LowerBounds[0]);
            WriteAll(array.Items);
            return;
        }
        body.WriteNumber(array.Lengths.Length);
        foreach (var (length, lowerBound) in array.Lengths.Zip(array.LowerBounds))
        {
            body.WriteNumber(length);
            body.WriteNumber(lowerBound);
        }
        body.WriteNumber(array.Items.Count);
        // A copy, because Advance changes the indices in place. It must step in the order of
        // capture, where the last index moves fastest, or items would be written with the wrong
        // position.
        var indices = array.LowerBounds.ToArray();
        foreach (var item in array.Items)
        {
            body.WriteNumber(indices.Length);
            foreach (var index in indices) body.WriteNumber(index);
            Write(item);
            array.Advance(indices);
        }
    }

    private void WriteAll(List<Element> elements)
    {
        body.WriteNumber(elements.Count);
        foreach (var element in elements) Write(element);
    }

    /// <summary>
    /// Null means that the value has just the type its holder declares, or that there is no type to
    /// name; both are written as the empty text.
    /// </summary>
    private void WriteType(Type? type) => WriteIndex(typeNames, type is null ? "" : types.ConvertToTypeName(type));

    private void WriteIndex(OrderedDictionary<string, int> texts, string text)
    {
        // The count is taken before the text is added, so the first text gets 0 and the next new
        // one 1; a repeated text gets its old index again.
        if (!texts.TryGetValue(text, out var index)) texts.Add(text, index = texts.Count);
        body.WriteNumber(index);
    }

    /// <summary>
    /// Collections, dictionaries and arrays are graph elements too, so the general graph case comes
    /// after them and is left with plain objects.
    /// </summary>
    private static ElementCode CodeOf(Element element) => element switch
    {
        NullElement => ElementCode.Null,
        SimpleElement => ElementCode.Simple,
        ReferenceElement => ElementCode.Reference,
        CollectionElement list => list.IsShared ? ElementCode.SharedCollection : ElementCode.Collection,
        DictionaryElement map => map.IsShared ? ElementCode.SharedDictionary : ElementCode.Dictionary,
        ArrayElement { Lengths.Length: 1 } array => array.IsShared ? ElementCode.SharedArray : ElementCode.Array,
        ArrayElement array => array.IsShared ? ElementCode.SharedMultiArray : ElementCode.MultiArray,
        GraphElement complex => complex.IsShared ? ElementCode.SharedObject : ElementCode.Object,
        _ => throw new ArgumentException($"Member cannot be filled. Member: {element.Name}"),
    };
}
