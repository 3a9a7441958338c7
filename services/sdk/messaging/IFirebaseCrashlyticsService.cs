namespace Trelvane.Native;

/// <summary>Crash reports, and what is noted for them beforehand.</summary>
[ServiceIdentifyingType]
public interface IFirebaseCrashlyticsService : IAsyncCoreService
{
    void SetCustomKey(string key, string value);
    void SetCustomKey(string key, int value);
    void SetCustomKey(string key, float value);
    void SetCustomKey(string key, bool value);
    void LogMessage(string message);
    void SetUserId(string id);
    void LogException(Exception exception);
    void SetCrashlyticsCollectionEnabled(bool isEnabled);

    /// <summary>Tries out whether a crash is reported.</summary>
    void CrashlyticsCrash();
}
