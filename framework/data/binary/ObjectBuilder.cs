/*
 * Rebuilds live objects from elements. Build picks the result by the kind of element, and Create
 * makes an instance and fills it by calling Build again for its members and items. Instances with
 * an id are remembered for the builder's lifetime, so all references to one id give the same
 * object and cycles close.
 */
using System.Collections;
using System.Runtime.Serialization;

namespace Trelvane.Serialization;

/// <summary>Makes the objects that elements describe. Members that their class no longer has are passed over.</summary>
internal sealed class ObjectBuilder(IReadOnlyDictionary<int, GraphElement> shared)
{
    private readonly Dictionary<int, object> built = [];
    private int depth;

    public object? Build(Element element) => element switch
    {
        SimpleElement simple => simple.Value,
        ReferenceElement reference => Build(shared[reference.Id]),
        GraphElement graph => built.TryGetValue(graph.Id, out var known) ? known : Create(graph),
        _ => null,
    };

    private object Create(GraphElement element)
    {
        // References can lead on from object to object, further than the elements themselves are nested.
        if (++depth > 2 * Element.DeepestNesting) throw new SerializationException("The data is nested too deeply.");
        // Arrays need their lengths and lower bounds at creation. Other types need a parameterless
        // constructor, which may be private.
        var instance = element is ArrayElement shape
            ? Array.CreateInstance(shape.ItemType, shape.Lengths, shape.LowerBounds)
            : Activator.CreateInstance(element.Type!, nonPublic: true)!;
        if (element.Id != 0) built.Add(element.Id, instance);   // before its content, which may refer to it
        // Null members are not assigned, so such a field keeps what the constructor gave it. Find
        // also accepts former field names.
        foreach (var member in element.Members)
            if (member is not NullElement && StoredMembers.Of(element.Type!).Find(member.Name!) is { } field)
                field.SetValue(instance, Build(member));
        switch (element)
        {
            case ArrayElement array:
                Fill((Array)instance, array);
                break;
            case DictionaryElement map:
                foreach (var (key, value) in map.Entries) ((IDictionary)instance).Add(Build(key)!, Build(value));
                break;
            case CollectionElement list:
                Fill(instance, list);
                break;
        }
        depth--;
        return instance;
    }

    private void Fill(Array array, ArrayElement element)
    {
        // Starts at the lower bounds, not at zero, and steps in the order in which the items were
        // written.
        var indices = element.LowerBounds.ToArray();
        foreach (var item in element.Items)
        {
            array.SetValue(Build(item), indices);
            element.Advance(indices);
        }
    }

    private void Fill(object collection, CollectionElement element)
    {
        if (collection is IList list)
        {
            foreach (var item in element.Items) list.Add(Build(item));
            return;
        }
        // For collections such as HashSet<T>, which are no IList. First throws if there is no
        // public Add with one parameter.
        var add = collection.GetType().GetMethods()
            .First(method => method.Name == "Add" && method.GetParameters().Length == 1);
        foreach (var item in element.Items) add.Invoke(collection, [Build(item)]);
    }
}
