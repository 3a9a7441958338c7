using System.Threading.Tasks;
using Trelvane.Utility;

namespace Trelvane.Privacy.Data;

/// <summary>
/// Sends the advertising identifier to the system's store and every other type to the configured one.
/// </summary>
internal sealed class ConsentStatusData(
    IConsentStatusData? consentStatusData = null,
    IAdvertisingIdentifierStatusData? advertisingIdentifierStatusData = null) : IConsentStatusData
{
    public static ConsentStatusData Create(string? typeName)
    {
        var configured = ReflectionUtility.CreateInstance(typeName) as IConsentStatusData;
        if (configured is null)
            Log.ErrorFormat("{0} could not create instance of '{1}'. Consent statuses won't be saved. Check '{2}'",
                nameof(ConsentStatusData), typeName, nameof(ConsentConfigNode));
        var systemType = ReflectionUtility.GetInheritingTypes(typeof(IAdvertisingIdentifierStatusData))
            .FirstOrDefault();
        var system = ReflectionUtility.CreateInstance(systemType) as IAdvertisingIdentifierStatusData;
        if (system is null)
            Log.WarningFormat("{0} could not find implementation of '{1}' for current platform. "
                + "Status of AdvertisingIdentifier consent will stay Unknown.",
                nameof(ConsentStatusData), nameof(IAdvertisingIdentifierStatusData));
        return new ConsentStatusData(configured, system);
    }

    public async Task WaitForInitialization()
    {
        if (advertisingIdentifierStatusData is not null) await advertisingIdentifierStatusData.WaitForInitialization();
        if (consentStatusData is not null) await consentStatusData.WaitForInitialization();
    }

    public ConsentStatus GetConsentStatus(ConsentType consentType) =>
        (consentType == ConsentType.AdvertisingIdentifier
            ? advertisingIdentifierStatusData?.GetConsentStatus()
            : consentStatusData?.GetConsentStatus(consentType)) ?? ConsentStatus.Unknown;

    public void SetConsentStatus(ConsentType consentType, ConsentStatus consentStatus)
    {
        if (consentType == ConsentType.AdvertisingIdentifier)
            advertisingIdentifierStatusData?.SetConsentStatus(consentStatus);
        else
            consentStatusData?.SetConsentStatus(consentType, consentStatus);
    }

    public Task<bool> SaveConsentStatuses() => consentStatusData?.SaveConsentStatuses() ?? Task.FromResult(false);
}
