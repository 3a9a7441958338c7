namespace Wordtug.Services.Outside;

/// <summary>Analytics that stay on the machine, in the event log. There is no app-instance id.</summary>
internal sealed class LocalAnalytics : IAnalytics
{
    private readonly EventLog log = new();

    public void SetConsent(bool isGranted) => log.IsOn = isGranted;

    public void LogEvent(string name, IReadOnlyDictionary<string, object>? parameters = null) =>
        log.Write("event", name, parameters);

    public void SetUserProperty(string name, string value) => log.Write("property", name, value);

    public void RequestAppInstanceId(Action<string> received) { }
}
