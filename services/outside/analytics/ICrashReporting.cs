namespace Wordtug.Services.Outside;

/// <summary>Collects what helps to understand a crash, while collection is enabled.</summary>
public interface ICrashReporting
{
    void SetCollectionEnabled(bool isEnabled);

    /// <param name="value">A text, a truth value or a number.</param>
    void SetCustomKey(string key, object value);

    void LogMessage(string message);
    void SetUserId(string id);
    void LogException(Exception exception);
    void CrashTest();
}
