/*
 * Describes through reflection what a blueprint may set on a type, and reads and writes it on an
 * object. Of builds the table for a type and keeps it in known; each entry wraps either a field or
 * a property. Get and Set go through whichever of the two is there.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Wordtug.Engine;

/// <summary>A public field or property of a component or record that a blueprint can fill.</summary>
internal sealed class Member
{
    private static readonly ConcurrentDictionary<Type, Dictionary<string, Member>> known = [];

    private readonly FieldInfo? stored;
    private readonly PropertyInfo? computed;

    private Member(FieldInfo field, NullabilityInfoContext nullability)
    {
        stored = field;
        // Only a field declared as never null counts. Value types, nullable fields and fields
        // compiled without nullable annotations are not required.
        IsRequired = !field.FieldType.IsValueType
            && nullability.Create(field).WriteState == NullabilityState.NotNull;
    }

    private Member(PropertyInfo property) => computed = property;

    public string Name => stored?.Name ?? computed!.Name;

    public Type Type => stored?.FieldType ?? computed!.PropertyType;

    public bool IsField => stored is not null;

    /// <summary>Whether the member is a reference field declared as never null.</summary>
    public bool IsRequired { get; }

    /// <summary>All members of a type by name, on any thread; "color" finds "Color" too.</summary>
    public static IReadOnlyDictionary<string, Member> Of(Type type)
    {
        if (known.TryGetValue(type, out var members)) return members;
        members = new Dictionary<string, Member>(StringComparer.OrdinalIgnoreCase);
        const BindingFlags Public = BindingFlags.Instance | BindingFlags.Public;
        foreach (var property in type.GetProperties(Public))
            if (property.SetMethod is { IsPublic: true } && property.GetMethod is not null
                && property.GetIndexParameters().Length == 0)
                members.TryAdd(property.Name, new Member(property));
        var nullability = new NullabilityInfoContext();
        // Fields are written over what is there, not with TryAdd: the table ignores case, so a
        // field color replaces a property Color.
        foreach (var field in type.GetFields(Public))
            if (!field.IsInitOnly && !field.IsDefined(typeof(NonSerializedAttribute)))
                members[field.Name] = new Member(field, nullability);
        // Two threads may each build this table; it is stored only when full, and the later one
        // stays.
        return known[type] = members;
    }

    public object? Get(object owner) => stored is null ? computed!.GetValue(owner) : stored.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (stored is null) computed!.SetValue(owner, value);
        else stored.SetValue(owner, value);
    }
}
