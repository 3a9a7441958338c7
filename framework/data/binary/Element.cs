namespace Trelvane.Serialization;

/// <summary>What kind of element follows in the stream; the numbers are part of the stored format.</summary>
internal enum ElementCode : byte
{
    Collection = 1,
    Object = 2,
    Dictionary = 3,
    MultiArray = 4,
    Null = 5,
    Simple = 6,
    Array = 7,
    SharedObject = 8,
    Reference = 9,
    SharedCollection = 10,
    SharedDictionary = 11,
    SharedArray = 12,
    SharedMultiArray = 13,
}

/// <summary>One value of an object graph between objects and bytes.</summary>
/// <param name="name">The field that holds it, none inside lists and maps.</param>
/// <param name="type">Its type; while writing, none where the reader can infer it.</param>
internal abstract class Element(string? name, Type? type)
{
    // Far deeper than what is stored, and harmless for the stack.
    public const int DeepestNesting = 100;

    public string? Name => name;

    public Type? Type => type;
}

internal sealed class NullElement(string? name) : Element(name, null);

internal sealed class SimpleElement(string? name, Type? type, object value) : Element(name, type)
{
    public object Value => value;
}

/// <summary>An object that stands earlier in the stream.</summary>
internal sealed class ReferenceElement(string? name, int id) : Element(name, null)
{
    public int Id => id;
}

/// <summary>An object that may be met again.</summary>
internal abstract class GraphElement(string? name, Type? type) : Element(name, type)
{
    public int Id { get; set; }

    public bool IsShared { get; set; }

    public List<Element> Members { get; } = [];
}

internal sealed class ObjectElement(string? name, Type? type) : GraphElement(name, type);

internal sealed class CollectionElement(string? name, Type? type, Type? itemType) : GraphElement(name, type)
{
    public Type? ItemType => itemType;

    public List<Element> Items { get; } = [];
}

internal sealed class DictionaryElement(string? name, Type? type, Type keyType, Type valueType)
    : GraphElement(name, type)
{
    public Type KeyType => keyType;

    public Type ValueType => valueType;

    public List<(Element Key, Element Value)> Entries { get; } = [];
}

internal sealed class ArrayElement(string? name, Type? type, Type itemType, int[] lengths, int[] lowerBounds)
    : GraphElement(name, type)
{
    public Type ItemType => itemType;

    public int[] Lengths => lengths;

    public int[] LowerBounds => lowerBounds;

    public List<Element> Items { get; } = [];

    /// <summary>Moves the indices on to the next item; the last one runs fastest.</summary>
    public void Advance(int[] indices)
    {
        for (var i = indices.Length - 1; i >= 0; i--)
        {
            if (++indices[i] < lowerBounds[i] + lengths[i]) return;
            indices[i] = lowerBounds[i];
        }
    }
}
