using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Trelvane.Utility;

// What a type is made of.
public static partial class ReflectionUtility
{
    private const BindingFlags OwnFields =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// The class's own instance fields as they are declared, then those of each base class in turn. Saved data relies
    /// on this order.
    /// </summary>
    public static IEnumerable<FieldInfo> GetAllFieldsForType(Type type)
    {
        for (var level = type; level is not null; level = level.BaseType)
            foreach (var field in level.GetFields(OwnFields).OrderBy(field => field.MetadataToken))
                yield return field;
    }

    public static bool IsListOrArray(Type type) =>
        type.IsArray || (type.IsGenericType && type.IsAssignableTo(typeof(IList)));

    public static bool IsDictionary(Type type) => type.IsGenericType && type.IsAssignableTo(typeof(IDictionary));

    /// <summary>The type of the elements of an array or a list.</summary>
    public static Type GetArrayTypeElementType(Type type) => IsListOrArray(type)
        ? type.GetElementType() ?? type.GetGenericArguments()[0]
        : throw new ArgumentException("Give type is not an array type");

    /// <summary>The field in which an entry of a dictionary holds its value, and so the type of the values.</summary>
    public static FieldInfo GetDictionaryValueFieldInfo(Type type) =>
        IsDictionary(type) && type.GetGenericArguments() is [_, _] arguments
            ? GetAllFieldsForType(typeof(KeyValuePair<,>).MakeGenericType(arguments)).Last()
            : throw new ArgumentException("Give type is not an dictionary type");

    /// <summary>What a field of this type holds before anything is put into it.</summary>
    public static object? GetDefaultValue(Type type)
    {
        if (!type.IsValueType || type == typeof(void) || Nullable.GetUnderlyingType(type) is not null) return null;
        if (type is { ContainsGenericParameters: false, IsNotPublic: false })
            return RuntimeHelpers.GetUninitializedObject(type);
        var fault = type.ContainsGenericParameters ? "contains generic parameters" : "is not a publicly-visible type";
        throw new ArgumentException(
            $"The supplied value type <{type}> {fault}, so the default value cannot be retrieved");
    }

    /// <summary>A type's name with only the simple name of each module, also inside its type arguments.</summary>
    public static string StripAssemblyFullyQualifiedTypeName(string typeName) => ModuleDetails().Replace(typeName, "");

    [GeneratedRegex(@", (Version|Culture|PublicKeyToken)=[^,\]]*")]
    private static partial Regex ModuleDetails();
}
