using Trelvane.Privacy;
using Trelvane.Privacy.Data;

namespace Wordtug.Services.Consent;

/// <summary>
/// Lets tests and tools, which have no player to ask, start as a player who accepted in an earlier run.
/// </summary>
public static class StandingConsent
{
    /// <summary>Call it before the services start. An answer that the profile holds already stays.</summary>
    public static void Give()
    {
        var store = new PlayerPrefsConsentStatusData();
        foreach (var type in (ConsentType[])[ConsentType.PrivacyPolicy, ConsentType.Analytics])
            if (store.GetConsentStatus(type) == ConsentStatus.Unknown)
                store.SetConsentStatus(type, ConsentStatus.Granted);
    }
}
