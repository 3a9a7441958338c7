using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>Reads the data that comes with a message.</summary>
internal static class MessageData
{
    /// <summary>The members of a JSON object, each noted in the log; empty when the text is none.</summary>
    public static Dictionary<string, string> Read(string json, string kind)
    {
        var data = (JsonMembers.Read(json, kind) ?? []).ToTable();
        foreach (var (key, value) in data)
            EngineLog.Info($"{kind} {key} = {value}");
        return data;
    }
}
