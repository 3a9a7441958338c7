/*
 * Turns text into a boxed value of a given type; within the class, null means that the type or the
 * text did not fit. TryRead asks the plain, asset and FromText readers in turn, then splits lists
 * and calls itself for each part. BlueprintBuilder uses HasOwnText and ElementOf to decide whether
 * a text must wait for the whole tree, and ToList to build lists from records and references.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Wordtug.Engine;

/// <summary>Turns the text of an attribute into a value of a member's type.</summary>
internal static class ValueReader
{
    private static readonly CultureInfo invariant = CultureInfo.InvariantCulture;
    /// <summary>
    /// Null is kept for types without the method, so they are not searched again.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, MethodInfo?> ownReaders = [];

    /// <summary>
    /// Reads plain values and assets. References to items are found later, in <see cref="References"/>.
    /// </summary>
    public static bool TryRead(Type type, string text, SceneItem owner, out object? value)
    {
        // An int? is read as an int, since a boxed int fits both.
        type = Nullable.GetUnderlyingType(type) ?? type;
        value = ReadPlain(type, text) ?? ReadAsset(type, text) ?? ReadOwn(type, text, owner);
        if (value is null && ElementOf(type) is { } element)
            value = ReadList(type, element, text, owner);
        return value is not null;
    }

    /// <summary>Whether the type has a FromText method for a short form of its own, which may name items.</summary>
    public static bool HasOwnText(Type type) => OwnReader(type) is not null;

    /// <summary>The type of a list's or array's members; none for other types.</summary>
    public static Type? ElementOf(Type type)
    {
        if (type.IsArray) return type.GetElementType();
        return type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)
            ? type.GetGenericArguments()[0] : null;
    }

    public static object ToList(Type type, Type element, List<object?> members)
    {
        var array = Array.CreateInstance(element, members.Count);
        for (var i = 0; i < members.Count; i++)
            array.SetValue(members[i], i);
        // The variable is of type Array, so it is passed as the one constructor argument of the
        // list. As an object[] it would be spread into several arguments.
        return type.IsArray ? array : Activator.CreateInstance(type, array)!;
    }

    private static object? ReadPlain(Type type, string text)
    {
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return bool.TryParse(text, out var flag) ? flag : null;
        // Enum.TryParse also takes numbers, so a number passes even where no member has that
        // value.
        if (type.IsEnum) return Enum.TryParse(type, text, ignoreCase: true, out var member) ? member : null;
        if (type == typeof(int))
            return int.TryParse(text, NumberStyles.Integer, invariant, out var whole) ? whole : null;
        if (type == typeof(float)) return TryFloat(text, out var number) ? number : null;
        // The palette is asked first, so its names win over what Color.TryParse would read.
        if (type == typeof(Color))
            return Palette.TryFind(text, out var color) || Color.TryParse(text, out color) ? color : null;
        if (type == typeof(Vector2))
            return Numbers(text) is [var x, var y] ? new Vector2(x, y) : null;
        if (type == typeof(Vector3))
            return Numbers(text) is [var x, var y, var z] ? new Vector3(x, y, z) : null;
        return null;
    }

    private static object? ReadAsset(Type type, string text)
    {
        if (type == typeof(Picture)) return Resources.Picture(text);
        if (type == typeof(Clip)) return Resources.Clip(text);
        if (type == typeof(Font)) return Resources.Font(text);
        return type == typeof(Material) ? new Material(text) : null;
    }

    private static object? ReadOwn(Type type, string text, SceneItem owner) =>
        OwnReader(type)?.Invoke(null, [text, owner]);

    private static MethodInfo? OwnReader(Type type) => ownReaders.GetOrAdd(type, static type =>
        type.GetMethod("FromText", BindingFlags.Public | BindingFlags.Static, [typeof(string), typeof(SceneItem)]));

    private static object? ReadList(Type type, Type element, string text, SceneItem owner)
    {
        var members = new List<object?>();
        // The comma parts members before they are read, so vectors in a list need blanks inside:
        // "1 2, 3 4" gives two of them, while "1,2" fails. Empty parts are dropped, and text
        // without any part gives an empty list, not null.
        foreach (var part in text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            // One unreadable part rejects the whole list.
            if (!TryRead(element, part, owner, out var member)) return null;
            members.Add(member);
        }
        return ToList(type, element, members);
    }

    private static float[]? Numbers(string text)
    {
        // "4, 5" and "4 5" both give two numbers. The caller checks the count through its list
        // pattern.
        var parts = text.Split([',', ' '], StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!TryFloat(parts[i], out numbers[i])) return null;
        return numbers;
    }

    private static bool TryFloat(string text, out float number) =>
        float.TryParse(text, NumberStyles.Float, invariant, out number);
}
