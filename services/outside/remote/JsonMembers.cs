using System.Text.Json;

namespace Wordtug.Services.Outside;

/// <summary>Reads a JSON object that came from outside as names with texts.</summary>
public static class JsonMembers
{
    /// <summary>
    /// The members in their order, repeated ones too; a value that is no text keeps its JSON form. None, and a warning,
    /// when it is no JSON object.
    /// </summary>
    /// <param name="source">What the warning calls the text.</param>
    public static IReadOnlyList<KeyValuePair<string, string>>? Read(string json, string source)
    {
        try
        {
            using var document = JsonDocument.Parse(
                json, new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
            return [.. document.RootElement.EnumerateObject().Select(one => KeyValuePair.Create(one.Name, Text(one)))];
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException)
        {
            EngineLog.Warning($"{source} is no JSON object: {fault.Message}");
            return null;
        }
    }

    /// <summary>Of a repeated name the first value counts.</summary>
    public static Dictionary<string, string> ToTable(this IEnumerable<KeyValuePair<string, string>> members) =>
        members.DistinctBy(member => member.Key).ToDictionary();

    private static string Text(JsonProperty member) =>
        member.Value.ValueKind is JsonValueKind.String or JsonValueKind.Null
            ? member.Value.GetString() ?? ""
            : member.Value.GetRawText();
}
