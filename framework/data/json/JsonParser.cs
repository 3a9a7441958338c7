using System.Text;

namespace Trelvane.Serialization.Json;

/// <summary>Turns JSON text into a tree of text values, and such a tree back into compact JSON text.</summary>
public static class JsonParser
{
    /// <summary>Reads the container whose content begins at the start index, and says where it ended.</summary>
    public static PropertyTree ParseJsonToPropertyTree(string? text, int startIndex, out int endIndex)
    {
        endIndex = startIndex;
        return string.IsNullOrEmpty(text)
            ? new PropertyTree()
            : new JsonLevelReader(text, depth: 0).Read(startIndex, out endIndex);
    }

    public static string GetJsonFromPropertyTree(PropertyTree tree)
    {
        var json = new StringBuilder();
        Write(tree, json);
        return json.ToString();
    }

    private static void Write(PropertyTree tree, StringBuilder json)
    {
        json.Append(tree.HasSequentialLayout ? '[' : '{');
        var isFirst = true;
        foreach (var (key, property) in tree.Properties)
        {
            BeginEntry(key);
            json.Append(property is JsonProperty { EnquoteValue: false }
                ? property.Value
                : Json.Enquote(Json.Escape(property.Value)));
        }
        foreach (var (key, nested) in tree.PropertyTrees)
        {
            BeginEntry(key);
            Write(nested, json);
        }
        json.Append(tree.HasSequentialLayout ? ']' : '}');

        void BeginEntry(string key)
        {
            if (!isFirst) json.Append(',');
            isFirst = false;
            if (!tree.HasSequentialLayout) json.Append(Json.Enquote(Json.Escape(key))).Append(':');
        }
    }
}
