using System.Threading.Tasks;

namespace Trelvane.Privacy.Data;

/// <summary>A store for the player's answers, one single type at a time.</summary>
public interface IConsentStatusData
{
    Task WaitForInitialization();

    ConsentStatus GetConsentStatus(ConsentType consentType);

    void SetConsentStatus(ConsentType consentType, ConsentStatus consentStatus);

    Task<bool> SaveConsentStatuses();
}

/// <summary>The system's own setting of whether adverts may track the player.</summary>
public interface IAdvertisingIdentifierStatusData
{
    Task WaitForInitialization();

    ConsentStatus GetConsentStatus();

    void SetConsentStatus(ConsentStatus consentStatus);
}
