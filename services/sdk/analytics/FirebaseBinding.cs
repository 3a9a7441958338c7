using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>The one way from the game and the SDK to analytics.</summary>
public static class FirebaseBinding
{
    private static IAnalytics? Analytics => AndroidUtils.IsHmsOnly ? null : OutsideWorld.Current.Analytics;

    public static void LogEvent(string name) => Analytics?.LogEvent(name);

    public static void LogEvent(string name, IReadOnlyDictionary<string, object?> parameters) =>
        Analytics?.LogEvent(name, AndroidUtils.CreateAndroidBundleFromDictionary(parameters));

    /// <summary>Only the first time on this device, whether analytics listened then or not.</summary>
    public static void LogEventOnce(string name)
    {
        var key = $"event_{name}_tracked";
        if (Preferences.GetInt(key) != 0) return;
        Preferences.Set(key, 1);
        LogEvent(name);
    }

    public static void SetProperty(string name, string value) => Analytics?.SetUserProperty(name, value);

    public static void SetConsent(bool granted) => Analytics?.SetConsent(granted);

    public static void RequestAppInstanceId() => OutsideWorld.Current.Analytics
        .RequestAppInstanceId(id => Seat<FirebaseManager>.Taken?.AppInstanceIdReceived(id));

    public static string? GetAppInstanceId() => FirebaseManager.AppInstanceId;

    /// <summary>Does nothing: remote parameters have <see cref="FirebaseRemoteConfig"/>.</summary>
    public static void InitializeConfig(int interval) { }

    /// <inheritdoc cref="InitializeConfig"/>
    public static void FetchConfig() { }

    /// <summary>Does nothing: this platform needs no permission for notifications.</summary>
    public static void ManualRegisterNotification() { }
}
