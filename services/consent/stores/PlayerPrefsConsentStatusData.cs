/*
 * Maps each consent type to one integer preference, and holds callers back by a frame-by-frame
 * check until the preferences are unsealed.
 */
using System.Collections;
using System.Threading.Tasks;
using static Trelvane.Privacy.Data.ConsentStatusDataUtility;

namespace Trelvane.Privacy.Data;

/// <summary>Keeps the answers as numbers in the preferences.</summary>
public sealed class PlayerPrefsConsentStatusData : IConsentStatusData
{
    /// <summary>Waits while the preferences cannot be read: the player may have answered long ago.</summary>
    public Task WaitForInitialization()
    {
        if (!Preferences.IsSealed) return Task.CompletedTask;
        // Each call made while sealed gets its own source and routine, so SetResult runs once for
        // each source.
        var initialization = new TaskCompletionSource();
        Stage.Current.Routines.Start(AwaitPreferences());
        return initialization.Task;

        IEnumerator AwaitPreferences()
        {
            while (Preferences.IsSealed) yield return null;
            initialization.SetResult();
        }
    }

    public ConsentStatus GetConsentStatus(ConsentType consentType) =>
        (ConsentStatus)Preferences.GetInt(GetConsentStatusPrefKey(consentType));

    public void SetConsentStatus(ConsentType consentType, ConsentStatus consentStatus) =>
        Preferences.Set(GetConsentStatusPrefKey(consentType), (int)consentStatus);

    /// <summary>
    /// Saving is done before this returns; the task only carries the result of Preferences.Save,
    /// and an exception would reach the caller directly.
    /// </summary>
    public Task<bool> SaveConsentStatuses() => Task.FromResult(Preferences.Save());
}
