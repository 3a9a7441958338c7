using System.Threading.Tasks;
using static Trelvane.Privacy.Data.ConsentStatusDataUtility;

namespace Trelvane.Privacy.Data;

/// <summary>Keeps the answers as numbers in the preferences.</summary>
public sealed class PlayerPrefsConsentStatusData : IConsentStatusData
{
    public Task WaitForInitialization() => Task.CompletedTask;

    public ConsentStatus GetConsentStatus(ConsentType consentType) =>
        (ConsentStatus)Preferences.GetInt(GetConsentStatusPrefKey(consentType));

    public void SetConsentStatus(ConsentType consentType, ConsentStatus consentStatus) =>
        Preferences.Set(GetConsentStatusPrefKey(consentType), (int)consentStatus);

    public Task<bool> SaveConsentStatuses() => Task.FromResult(Preferences.Save());
}
