/*
 * Chooses the stored fields of a type by reflection, once per type, and keeps the result for later
 * calls. ObjectCapture writes the fields in order, while ObjectBuilder finds them by name, so
 * reordering fields does not break stored data.
 */
using System.Collections.Concurrent;
using System.Reflection;
using Trelvane.Utility;

namespace Trelvane.Serialization;

/// <summary>The fields of a class that the binary stream holds, in the order of writing.</summary>
internal sealed class StoredMembers
{
    private static readonly ConcurrentDictionary<Type, StoredMembers> known = new();

    private readonly Dictionary<string, FieldInfo> byName = [];

    private StoredMembers(Type type)
    {
        InOrder = [.. ReflectionUtility.GetAllFieldsForType(type).Where(field => TakesPart(field, type))];
        // Present names go in before former ones, and TryAdd keeps the first, so a former name
        // cannot take the place of a field that bears it now.
        foreach (var field in InOrder) byName.TryAdd(field.Name, field);
        foreach (var field in InOrder)
            foreach (var former in field.GetCustomAttributes<FormerlyKnownAsAttribute>())
                byName.TryAdd(former.PreviousName, field);
    }

    public IReadOnlyList<FieldInfo> InOrder { get; }

    public static StoredMembers Of(Type type) => known.GetOrAdd(type, static type => new StoredMembers(type));

    public FieldInfo? Find(string name) => byName.GetValueOrDefault(name);

    private static bool TakesPart(FieldInfo field, Type type) =>
        (field.IsPublic || (field.IsDefined(typeof(StoredAttribute)) && !IsHidden(field, type)))
        && !field.IsDefined(typeof(NonSerializedAttribute));

    /// <summary>
    /// A private field inherited from a base class is left out even if it is marked as stored.
    /// </summary>
    private static bool IsHidden(FieldInfo field, Type type) => field.IsPrivate && field.DeclaringType != type;
}
