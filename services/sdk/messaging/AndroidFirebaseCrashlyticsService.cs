/*
 * Passes calls straight on to the platform's crash reporting. Starting and stopping only log the
 * step and report back at once, so the other methods do not depend on Initialize having run.
 */
using Pellucor.Quickvale;
using Trelvane;
using Trelvane.Native;
using Wordtug.Services.Outside;

namespace PLSDK.FirebaseCrashlytics.Android;

/// <summary>Offers the device's crash reporting as a service of the framework.</summary>
[RequiredServices]
public sealed class AndroidFirebaseCrashlyticsService : AsyncCoreService, IFirebaseCrashlyticsService
{
    /// <summary>
    /// Looked up again at each use and not kept, so there is no reference to set up or release.
    /// </summary>
    private static ICrashReporting Reporting => OutsideWorld.Current.Crashes;

    public void SetCustomKey(string key, string value) => Reporting.SetCustomKey(key, value);

    public void SetCustomKey(string key, int value) => Reporting.SetCustomKey(key, value);

    public void SetCustomKey(string key, float value) => Reporting.SetCustomKey(key, value);

    public void SetCustomKey(string key, bool value) => Reporting.SetCustomKey(key, value);

    public void LogMessage(string message) => Reporting.LogMessage(message);

    public void SetUserId(string id) => Reporting.SetUserId(id);

    public void LogException(Exception exception) => Reporting.LogException(exception);

    public void SetCrashlyticsCollectionEnabled(bool isEnabled) => Reporting.SetCollectionEnabled(isEnabled);

    public void CrashlyticsCrash() => Reporting.CrashTest();

    protected override void Initialize(Action<bool> finished)
    {
        SdkLog.Step(this);
        // Reports success before Initialize returns, as there is nothing to wait for.
        finished(true);
    }

    /// <summary>
    /// Resets nothing: custom keys, the user id and the collection switch stay as they were last
    /// set.
    /// </summary>
    protected override void Deinitialize(Action finished)
    {
        SdkLog.Step(this);
        finished();
    }
}
