namespace Wordtug.Services.Outside;

/// <summary>Finds out where an install came from. A real one must not start before the player consents.</summary>
public interface IAppsFlyerSdk
{
    string DeviceId { get; }

    void Initialize(string developerKey, string appId, IAppsFlyerListener listener);
    void SetCustomerUserId(string id);
    void Start();
    void StartAdRevenue(IReadOnlyList<string> sources);
    void UpdateUninstallToken(string token);
}

/// <summary>What that SDK reports, by its own names.</summary>
public interface IAppsFlyerListener
{
    void onConversionDataSuccess(string json);
    void onConversionDataFail(string error);
    void onAppOpenAttribution(string data);
    void onAppOpenAttributionFailure(string error);
    void onInviteLinkGenerated(string link);
    void onInviteLinkGeneratedFailure(string error);
    void onOpenStoreLinkGenerated(string link);
}
