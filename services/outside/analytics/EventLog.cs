using System.Text.Json;
using System.Text.Json.Serialization;

namespace Wordtug.Services.Outside;

/// <summary>Lines of JSON in the profile's folder. One that is not switched on writes nothing.</summary>
public sealed class EventLog
{
    public const string FileName = "events.jsonl", OlderFileName = "events.old.jsonl";

    private const int MostBytes = 1 << 20;

    private readonly JsonSerializerOptions format = new()
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    public bool IsOn { get; set; }

    /// <summary>Makes a line for nobody, on any thread that has the time: the first one takes several frames.</summary>
    public static void Rehearse() =>
        new EventLog().Line("", "", new Dictionary<string, object> { [""] = new object[] { 1, 1L, 1f, 1.0, true } });

    public void Write(string kind, string name, object? value = null)
    {
        if (!IsOn) return;
        var line = Line(kind, name, value);
        var file = new FileInfo(Path.Combine(Profile.Folder, FileName));
        try
        {
            if (file.Exists && file.Length + line.Length > MostBytes)
                File.Move(file.FullName, Path.Combine(Profile.Folder, OlderFileName), overwrite: true);
            File.AppendAllText(file.FullName, line);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"'{name}' is not in the event log: {failure.Message}");
        }
    }

    private string Line(string kind, string name, object? value) =>
        JsonSerializer.Serialize(new { time = DeviceClock.UtcNow, kind, name, value }, format) + '\n';
}
