/*
 * Requests the system's tracking answer on construction and hands it over through the preferences:
 * Ask stores it there, and GetConsentStatus reads it back. Until a first answer is stored, the
 * status is Unknown.
 */
using System.Threading.Tasks;
using Wordtug.Services.Outside;

namespace Trelvane.Privacy.Data;

/// <summary>Asks the system at every start whether adverts may track the player, and remembers the answer.</summary>
public sealed class MotorAdvertisingIdentifierStatusData : IAdvertisingIdentifierStatusData
{
    private Task askingForAdvertisingIdentifier = Ask();

    private static string Key => ConsentStatusDataUtility.GetConsentStatusPrefKey(ConsentType.AdvertisingIdentifier);

    public Task WaitForInitialization() => askingForAdvertisingIdentifier;

    public ConsentStatus GetConsentStatus()
    {
        if (Preferences.Has(Key)) return (ConsentStatus)Preferences.GetInt(Key);
        // The request is over and yet no answer is stored, so a new one starts and replaces the
        // task that WaitForInitialization returns. A request still pending is left alone.
        if (askingForAdvertisingIdentifier.IsCompleted) askingForAdvertisingIdentifier = Ask();
        return ConsentStatus.Unknown;
    }

    public void SetConsentStatus(ConsentStatus consentStatus) =>
        Log.Warning("You can't set advertising identifier consent status. This action will have no effect!");

    private static Task Ask()
    {
        var asking = new TaskCompletionSource();
        // A refused request is stored as Denied, so that the task still completes.
        if (!OutsideWorld.Current.AdvertisingIdentifier.Request(answer => Keep(answer.IsTrackingEnabled)))
            Keep(isTrackingEnabled: false);
        return asking.Task;

        void Keep(bool isTrackingEnabled)
        {
            // Stored before the task completes, so whoever waited finds the answer.
            Preferences.Set(Key, (int)(isTrackingEnabled ? ConsentStatus.Granted : ConsentStatus.Denied));
            asking.TrySetResult();
        }
    }
}
