using System.Reflection;

namespace Trelvane.Serialization;

/// <summary>The instance fields of a class in the order in which saved data knows them.</summary>
internal static class StoredFields
{
    private const BindingFlags OwnFields =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>The class's own fields as they are declared, then those of each base class in turn.</summary>
    public static IEnumerable<FieldInfo> Declared(Type type)
    {
        for (var level = type; level is not null; level = level.BaseType)
            foreach (var field in level.GetFields(OwnFields).OrderBy(field => field.MetadataToken))
                yield return field;
    }
}
