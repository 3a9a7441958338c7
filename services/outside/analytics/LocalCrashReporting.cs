namespace Wordtug.Services.Outside;

/// <summary>Crash reports that stay on the machine, in the event log. The crash test only writes a line.</summary>
internal sealed class LocalCrashReporting : ICrashReporting
{
    private const string Kind = "crash";

    private readonly EventLog log = new();

    public void SetCollectionEnabled(bool isEnabled) => log.IsOn = isEnabled;

    public void SetCustomKey(string key, object value) => log.Write(Kind, "key", new { key, value });

    public void LogMessage(string message) => log.Write(Kind, "message", message);

    public void SetUserId(string id) => log.Write(Kind, "user", id);

    public void LogException(Exception exception) => log.Write(Kind, "exception", exception.ToString());

    public void CrashTest() => log.Write(Kind, "test");
}
