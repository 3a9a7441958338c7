using System.Collections;
using System.Reflection;
using System.Text.Json;
using Trelvane;

namespace Wordtug.Tests.Content;

public sealed class NodesTests
{
    // Reads its own form: the texts by language and key.
    private const string OwnForm = "languageTranslationsCollection";

    private static IEnumerable<TestCaseData> Nodes =>
        from assembly in new[] { "Wordtug.Framework", "Wordtug.Services", "Wordtug.Game" }
        from type in Assembly.Load(assembly).GetTypes()
        where type.IsSubclassOf(typeof(ConfigNode)) && !type.IsAbstract
        let key = ((ConfigNode)Activator.CreateInstance(type)!).Key
        select new TestCaseData(type, key).SetArgDisplayNames(key);

    // A misspelt name would silently leave the default in its place.
    [TestCaseSource(nameof(Nodes))]
    public void A_node_names_only_what_its_class_reads(Type type, string key)
    {
        var config = JsonDocument.Parse(Resources.Text("Core/config")!).RootElement;
        if (config.TryGetProperty(key, out var node)) Assert.That(Unread(node, type, key), Is.Empty);
    }

    private static IEnumerable<string> Unread(JsonElement value, Type type, string path)
    {
        if (value.ValueKind == JsonValueKind.Array)
            return value.EnumerateArray().SelectMany(element => Unread(element, ElementOf(type), path)).Distinct();
        if (value.ValueKind != JsonValueKind.Object) return [];
        if (type.IsAssignableTo(typeof(IDictionary)))
            return value.EnumerateObject()
                .SelectMany(entry => Unread(entry.Value, ElementOf(type), $"{path}/{entry.Name}"));
        return value.EnumerateObject().Where(member => member.Name != OwnForm).SelectMany(member =>
            type.GetField(member.Name) is { } field
                ? Unread(member.Value, field.FieldType, $"{path}/{member.Name}")
                : [$"{path}/{member.Name}"]);
    }

    private static Type ElementOf(Type type) => type.GetElementType() ?? type.GetGenericArguments()[^1];
}
