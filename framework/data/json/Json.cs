using System.Text;

namespace Trelvane.Serialization.Json;

/// <summary>All that the framework does with JSON: text, trees of text values, and objects.</summary>
public static class Json
{
    public static PropertyTree GetPropertyTreeFromJson(string? text) =>
        JsonParser.ParseJsonToPropertyTree(text, 0, out _);

    public static string GetJsonFromPropertyTree(PropertyTree tree, bool prettyPrint = false)
    {
        var json = JsonParser.GetJsonFromPropertyTree(tree);
        return prettyPrint ? JsonUtility.PrettyPrintJson(json) : json;
    }

    public static string SerializeToString(object? value, bool prettyPrint = false)
    {
        var json = JsonSerializer.Serialize(value);
        return prettyPrint ? JsonUtility.PrettyPrintJson(json) : json;
    }

    public static PropertyTree SerializeToPropertyTree(object value) =>
        GetPropertyTreeFromJson(JsonSerializer.Serialize(value));

    /// <summary>Turns an object into a tree of text values.</summary>
    public static PropertyTree SerializeToContainer(object value) => SerializeToPropertyTree(value);

    public static string GetJsonFromContainer(PropertyTree container) => GetJsonFromPropertyTree(container);

    public static object? DeserializeFromString(Type type, string? text) =>
        JsonDeserializer.DeserializeFromPropertyTree(type, GetPropertyTreeFromJson(text));

    /// <summary>Reads an object from JSON; an empty text gives a new object as its constructor makes it.</summary>
    public static T DeserializeFromString<T>(string? text) => (T)DeserializeFromString(typeof(T), text)!;

    public static T DeserializeFromPropertyTree<T>(PropertyTree tree) =>
        (T)JsonDeserializer.DeserializeFromPropertyTree(typeof(T), tree)!;

    public static object? DeserializeFromPropertyTree(Type type, PropertyTree tree) =>
        JsonDeserializer.DeserializeFromPropertyTree(type, tree);

    public static object? DeserializeFromContainer(Type type, PropertyTree container) =>
        DeserializeFromPropertyTree(type, container);

    public static T DeserializeFromContainer<T>(PropertyTree container) => DeserializeFromPropertyTree<T>(container);

    /// <summary>The text as it stands between the quotes of a JSON string.</summary>
    public static string Escape(string? text)
    {
        if (string.IsNullOrEmpty(text)) return "";
        var plain = 0;
        while (plain < text.Length && !NeedsEscape(text[plain])) plain++;
        if (plain == text.Length) return text;

        var escaped = new StringBuilder(text, 0, plain, text.Length + 16);
        foreach (var character in text.AsSpan(plain))
            Append(character, escaped);
        return escaped.ToString();
    }

    /// <summary>The text between quotes, otherwise unchanged.</summary>
    public static string Enquote(string text) => $"\"{text}\"";

    private static void Append(char character, StringBuilder escaped)
    {
        if (!NeedsEscape(character))
        {
            escaped.Append(character);
            return;
        }
        escaped.Append('\\');
        switch (character)
        {
            case '"' or '\\' or '/': escaped.Append(character); break;
            case '\b': escaped.Append('b'); break;
            case '\t': escaped.Append('t'); break;
            case '\n': escaped.Append('n'); break;
            case '\f': escaped.Append('f'); break;
            case '\r': escaped.Append('r'); break;
            default: escaped.Append('u').Append(((int)character).ToString("x4")); break;
        }
    }

    // Besides what the standard asks for: what other readers or a terminal would not show.
    private static bool NeedsEscape(char character) => character is '"' or '\\' or '/' or < ' '
        or (>= '\u007f' and <= '\u009f') or '\u00ad' or (>= '\u0600' and <= '\u0604') or '\u070f'
        or '\u17b4' or '\u17b5' or (>= '\u200c' and <= '\u200f') or (>= '\u2028' and <= '\u202f')
        or (>= '\u2060' and <= '\u206f') or '\ufeff' or >= '\ufff0';
}
